using System.Numerics;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Games.Foldpaper;
using Games.Kit;

namespace Brelvox.Questions.Pictures;

public enum FoldChoice
{
    /// <summary>One plain sheet, folded along three lines.</summary>
    Lines,

    /// <summary>One body with three flaps that have nothing in common.</summary>
    Flaps,

    /// <summary>Flaps that differ in one place, or are each other's mirror image.</summary>
    LookAlikes,
}

/// <param name="Columns">A flap is cut as so many strips that stand side by side on the fold line.</param>
/// <param name="IsSlanted">The fold line runs diagonally.</param>
public sealed record FoldpaperRecipe(FoldChoice Choice, int Columns = 0, bool IsSlanted = false);

/// <summary>Makes three sheets and folds them all; the lot names the one that is shown open.</summary>
public sealed class FoldpaperMaker() : BoardMaker<FoldpaperRecipe>(new FoldpaperRules())
{
    private const int Pictures = 3,
        Width = 4,
        Tallest = 3;

    /// <summary>Square, oblong, house, roof and octagon, each by points on its edge between which it may be folded.</summary>
    private static readonly Vector2[][] PlainSheets = Array.ConvertAll(
        [
            "0,0 2,0 4,0 4,2 4,4 2,4 0,4 0,2",
            "0,0 2,0 4,0 6,0 6,2 6,4 4,4 2,4 0,4 0,2",
            "0,0 2,0 4,0 4,3 2,5 0,3",
            "0,0 3,0 6,0 4.5,3 3,3 1.5,3",
            "1,0 3,0 4,1 4,3 3,4 1,4 0,3 0,1",
        ],
        (string outline) => Sheet.Parse($"{outline} | {outline}").Body
    );

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<FoldpaperRecipe>> Stretches { get; } =
    [
        new(1, 7, 1, 1, new(FoldChoice.Lines)),
        new(8, 22, 1, 1, new(FoldChoice.Flaps, 2)),
        new(23, 40, 1, 1, new(FoldChoice.LookAlikes, 2)),
        new(41, 48, 1, 1, new(FoldChoice.Flaps, 2, IsSlanted: true)),
        new(49, 66, 1, 1, new(FoldChoice.LookAlikes, 3)),
        new(67, 86, 1, 1, new(FoldChoice.LookAlikes, 3, IsSlanted: true)),
        new(87, 100, 1, 1, new(FoldChoice.LookAlikes, 4, IsSlanted: true)),
    ];

    protected override JsonMap? Draw(FoldpaperRecipe recipe, Random random)
    {
        var sheets = recipe.Choice == FoldChoice.Lines ? Creased(random) : Cut(recipe, random);
        if (sheets.Count < Pictures)
            return null;
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(90 * random.Next(4) + (recipe.IsSlanted ? 45 : 0)));
        Vector2[] Turned(Vector2[] outline) => Array.ConvertAll(outline, corner => Vector2.Transform(corner, turn));
        var lineup = Lineup.Of(random, sheets.Select(sheet => new Sheet(Turned(sheet.Body), Turned(sheet.Flap))));

        var art = new JsonMap { [FoldPaperPuzzle.PaperKey] = $"{lineup.True}" };
        foreach (var (name, sheet) in FoldPaperPuzzle.PictureNames.Zip(lineup.Fakes.Prepend(lineup.True)))
            art[name] = $"{sheet.WithFlapTurned(sheet.Fold)}";
        var question = new JsonMap { [Recipes.DraftKey] = art };
        var angles = Turns.ToAngles(lineup.True.Fold);
        foreach (var (axis, key) in FoldPaperPuzzle.AngleKeys.Index())
            question[key] = Math.Round(angles[axis], 2) + 0.0;
        return question;
    }

    private static List<Sheet> Creased(Random random)
    {
        var edge = random.OneOf(PlainSheets);
        Vector2[] Walk(int first, int steps) => [.. Enumerable.Range(first, steps + 1).Select(i => edge[i % edge.Length])];
        var sheets =
            from first in Enumerable.Range(0, edge.Length)
            from steps in Enumerable.Range(2, edge.Length - 3)
            let flap = Straightened(Walk(first, steps))
            let body = Straightened([.. Walk(first + steps, edge.Length - steps).Reverse()])
            let sheet = new Sheet(body, flap)
            where sheet.FlapArea >= 1.9f && sheet.FlapArea <= new Sheet(flap, body).FlapArea
            select sheet;
        // Two folds along one line would differ only in the half that moves.
        return [.. sheets.Shuffled(random).DistinctBy(sheet => sheet.Flap[0] + sheet.Flap[^1]).Take(Pictures)];
    }

    private static List<Sheet> Cut(FoldpaperRecipe recipe, Random random)
    {
        (int Left, int Right) Strip()
        {
            var left = random.Next(1, Tallest + 1);
            return (left, random.Next(2) == 0 ? left : random.Next(1, Tallest + 1));
        }
        (int Left, int Right)[] Strips() => [.. Enumerable.Range(0, recipe.Columns).Select(_ => Strip())];

        var first = Strips();
        var second = Strips();
        var third = Strips();
        if (recipe.Choice == FoldChoice.LookAlikes)
        {
            var changed = random.Next(recipe.Columns);
            second = [.. first.Select((strip, i) => i == changed ? second[i] : strip)];
            third = [.. (random.Next(2) == 0 ? first : second).Reverse().Select(strip => (strip.Right, strip.Left))];
        }
        (int Left, int Right)[][] flaps = [first, second, third];
        if (flaps.Any(one => flaps.Any(other => one != other && Difference(one, other) < 2)))
            return [];
        var body = Skyline([(random.Next(2, Tallest + 2), random.Next(Tallest, Tallest + 2))], way: -1);
        return [.. flaps.Select(strips => new Sheet(body, Skyline(strips, way: 1)))];
    }

    private static int Difference((int Left, int Right)[] one, (int Left, int Right)[] other) =>
        one.Zip(other, (a, b) => Math.Abs(a.Left - b.Left) + Math.Abs(a.Right - b.Right)).Sum();

    /// <param name="way">1 above the fold line, -1 below it.</param>
    private static Vector2[] Skyline((int Left, int Right)[] strips, int way)
    {
        var step = (float)Width / strips.Length;
        var tops = strips.SelectMany(
            (strip, i) => new Vector2[] { new(i * step, way * strip.Left), new((i + 1) * step, way * strip.Right) }
        );
        return Straightened([Vector2.Zero, .. tops.Distinct(), new Vector2(Width, 0)]);
    }

    /// <summary>Without the points at which the outline does not bend.</summary>
    private static Vector2[] Straightened(Vector2[] outline)
    {
        bool Bends(int i) =>
            Vector2.Distance(Vector2.Normalize(outline[i] - outline[i - 1]), Vector2.Normalize(outline[i + 1] - outline[i]))
            > 0.01f;
        return [.. outline.Where((_, i) => i == 0 || i == outline.Length - 1 || Bends(i))];
    }
}
