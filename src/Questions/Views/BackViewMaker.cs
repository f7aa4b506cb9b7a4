using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using Games.BackView;
using Games.Kit;

namespace Brelvox.Questions.Views;

/// <summary>What a child may get wrong about the view from behind.</summary>
public enum BackViewSlip
{
    /// <summary>Left and right stay as they were.</summary>
    Sides,

    /// <summary>What was in front stays in front.</summary>
    Order,

    /// <summary>Top and bottom change places.</summary>
    Height,

    /// <summary>One animal or thing still looks the old way.</summary>
    OneFacing,

    /// <summary>Two neighbouring layers keep their order.</summary>
    OnePair,
}

/// <param name="Facing">So many of the parts look to one side.</param>
/// <param name="Slips">Two of them are drawn for each question.</param>
public sealed record BackViewRecipe(int Parts, int Facing, params BackViewSlip[] Slips)
{
    /// <summary>Where the second part lies from the first; without it, each lies anywhere over an earlier one.</summary>
    public Vector2? Step { get; init; }
}

public sealed class BackViewMaker() : BoardMaker<BackViewRecipe>(new BackViewRules())
{
    private const int PlacingTries = 30;

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 20_000;

    protected override int Choice => 3;

    protected override IReadOnlyList<Stretch<BackViewRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(2, 0, BackViewSlip.Order, BackViewSlip.Height) { Step = new Vector2(0, 1) }),
        new(3, 4, 1, 1, new(2, 0, BackViewSlip.Sides, BackViewSlip.Height) { Step = new Vector2(2.1f, 0.8f) }),
        new(5, 12, 1, 1, new(2, 0, BackViewSlip.Sides, BackViewSlip.Order)),
        new(13, 15, 1, 1, new(2, 1, BackViewSlip.OneFacing, BackViewSlip.Order) { Step = new Vector2(0, 1) }),
        new(16, 34, 1, 1, new(3, 1, BackViewSlip.Sides, BackViewSlip.Order)),
        new(35, 54, 1, 1, new(4, 2, BackViewSlip.Sides, BackViewSlip.Order, BackViewSlip.OneFacing)),
        new(55, 79, 1, 1, new(5, 3, BackViewSlip.Order, BackViewSlip.OneFacing, BackViewSlip.OnePair)),
        new(80, 100, 1, 1, new(6, 4, BackViewSlip.OneFacing, BackViewSlip.OnePair, BackViewSlip.OnePair)),
    ];

    protected override JsonMap? Draw(BackViewRecipe recipe, Random random)
    {
        if (Figure(recipe, random) is not { } model)
            return null;
        var slips = Some(recipe.Slips, 2, random).Select(slip => Slip(slip, model, random)).ToArray();
        // Of the four views that two slips make, any wrong one is left out, so the right one is not the one in the middle.
        var wrong = Some([slips[0](model), slips[1](model), slips[1](slips[0](model))], 2, random);
        var puzzle = new JsonMap { [BackViewPuzzle.ModelKey] = model.Write() };
        foreach (var (suffix, view) in BackViewPuzzle.Suffixes.Zip([model, .. wrong]))
            puzzle[suffix] = view.Write();
        return new JsonMap { [Recipes.DraftKey] = puzzle };
    }

    private static T[] Some<T>(IEnumerable<T> all, int count, Random random) => [.. all.Shuffled(random).Take(count)];

    private static PaperFigure? Figure(BackViewRecipe recipe, Random random)
    {
        string[] shapes =
        [
            .. Some(PaperPart.FacingShapes, recipe.Facing, random),
            .. Some(PaperPart.EvenShapes, recipe.Parts - recipe.Facing, random),
        ];
        random.Shuffle(shapes);
        var colours = Some(Enumerable.Range(0, PaperPart.Colours.Length), recipe.Parts, random);
        var parts = new List<PaperPart>();
        foreach (var (shape, colour) in shapes.Zip(colours))
        {
            var size = random.Next(17, 21) / 10f;
            if ((parts.Count == 0 ? Vector2.Zero : recipe.Step ?? Beside(parts, random)) is not { } place)
                return null;
            var part = new PaperPart(shape, colour, place, size, IsFlipped: false);
            parts.Add(random.Next(2) == 0 ? part : part.Flipped);
        }
        var middle = Area.Around(parts.Select(part => part.At)).Centre;
        var centred = parts.Select(part => part with { At = Vector2.Round((part.At - middle) * 10) / 10 });
        var figure = new PaperFigure(Some(centred, recipe.Parts, random));
        if (random.Next(2) == 0)
            figure = figure.Mirrored;
        return figure.Reach.X <= PaperFigure.Span / 2 && figure.Reach.Y <= PaperFigure.Span / 2 ? figure : null;
    }

    /// <summary>Well over one part, and clear of the others. The figure grows wider than high, like a card.</summary>
    private static Vector2? Beside(List<PaperPart> parts, Random random)
    {
        const float Near = 0.95f,
            Clear = 1.3f;
        var room = new Vector2(2.5f, parts.Count < 4 ? 1.2f : 2);
        for (var i = 0; i < PlacingTries; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var place = random.OneOf(parts).At + new Vector2(cos, sin) * Near;
            var ways = parts.ConvertAll(part => Vector2.Abs(part.At - place));
            if (ways.Count(way => way.Length() < Clear) == 1 && ways.TrueForAll(way => way.X <= room.X && way.Y <= room.Y))
                return place;
        }
        return null;
    }

    private static Func<PaperFigure, PaperFigure> Slip(BackViewSlip slip, PaperFigure model, Random random)
    {
        var facing = Some(model.Parts.Where(part => part.Faces), 1, random).FirstOrDefault()?.Colour;
        var moved = random.OneOf(model.Parts);
        var neighbour = model.Parts.Where(part => part != moved).MinBy(part => Vector2.Distance(part.At, moved.At))!;
        return slip switch
        {
            BackViewSlip.Sides => figure => figure.Mirrored,
            BackViewSlip.Order => figure => figure.Reversed,
            BackViewSlip.Height => figure => Each(figure, part => part with { At = part.At with { Y = -part.At.Y } }),
            BackViewSlip.OneFacing => figure => Each(figure, part => part.Colour == facing ? part.Flipped : part),
            _ => figure => Swapped(figure, moved.Colour, neighbour.Colour),
        };
    }

    private static PaperFigure Each(PaperFigure figure, Func<PaperPart, PaperPart> change) =>
        new([.. figure.Parts.Select(change)]);

    /// <summary>The parts of these two colours change layers.</summary>
    private static PaperFigure Swapped(PaperFigure figure, int one, int other)
    {
        PaperPart Of(int colour) => figure.Parts.First(part => part.Colour == colour);
        return Each(
            figure,
            part =>
                part.Colour == one ? Of(other)
                : part.Colour == other ? Of(one)
                : part
        );
    }
}
