/*
 * Makes questions in which a part drops onto a figure and the resulting whole has to be found
 * among three. PlainStack builds the figure, and Draw looks for a parent part that lands well on
 * it. Variations or new positions of that parent are dropped in the same way to give the
 * candidates. Landed is the one gate for them all: it drops the part and returns the whole only if
 * it fits the board and can be read from the fixed view.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.CubeCombination;
using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <param name="Side">Of the board; nothing is higher than that.</param>
/// <param name="Close">The candidates' parts differ by a step or a cube; otherwise they land anywhere.</param>
public sealed record CubeCombinationRecipe(int Side, int FigureCubes, int FigureHeight, int PartCubes, Cube PartRoom, bool Close);

public sealed class CubeCombinationMaker() : BoardMaker<CubeCombinationRecipe>(new CubeCombinationRules())
{
    private const int TriesPerCube = 8,
        TriesPerPart = 40;

    private static readonly Cube Up = new(0, 1, 0);
    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeCombinationPuzzle.View);

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 6_000;

    protected override int Choice => 2;

    protected override IReadOnlyList<Stretch<CubeCombinationRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(3, 3, 1, 1, new(1, 1, 1), false)),
        new(4, 9, 1, 1, new(3, 4, 1, 2, new(2, 2, 2), false)),
        new(10, 19, 1, 1, new(3, 5, 2, 3, new(3, 2, 2), false)),
        new(20, 39, 1, 1, new(3, 7, 2, 3, new(3, 2, 3), true)),
        new(40, 59, 1, 1, new(4, 9, 2, 4, new(3, 2, 3), true)),
        new(60, 79, 1, 1, new(5, 11, 2, 4, new(3, 2, 3), true)),
        new(80, 100, 1, 1, new(5, 13, 2, 5, new(4, 2, 4), true)),
    ];

    protected override JsonMap? Draw(CubeCombinationRecipe recipe, Random random)
    {
        var figure = PlainStack(recipe, random);
        // The draws are lazy and stop at the first part that lands. The parent is kept as it was
        // before the drop, since each candidate is dropped afresh.
        var parent = Enumerable
            .Range(0, TriesPerPart)
            .Select(_ => Anywhere(RandomFigures.Grow(random, recipe.PartCubes, recipe.PartRoom), recipe.Side, random))
            .FirstOrDefault(part => Landed(figure, part, recipe.Side) is not null);
        if (parent is null)
            return null;
        CubeFigure? Candidate() =>
            (recipe.Close ? Varied(parent, recipe.Side, random) : Anywhere(parent, recipe.Side, random)) is { } part
                ? Landed(figure, part, recipe.Side)
                : null;
        if (Lineup.Draw(random, 3, Candidate, whole => whole.Key) is not { } lineup)
            return null;
        // The figure is tested first, so 2 marks just the cubes the true part adds. The fakes are
        // written as wholes, with 1 for every cube.
        return new JsonMap
        {
            ["cubes"] = Layers(
                recipe.Side,
                cube =>
                    figure.Has(cube) ? 1
                    : lineup.True.Has(cube) ? 2
                    : 0
            ),
            ["fakecubes1"] = Layers(recipe.Side, cube => lineup.Fakes[0].Has(cube) ? 1 : 0),
            ["fakecubes2"] = Layers(recipe.Side, cube => lineup.Fakes[1].Has(cube) ? 1 : 0),
        };
    }

    /// <summary>Grows from the back of the board, and takes no cube that would hide another.</summary>
    private static CubeFigure PlainStack(CubeCombinationRecipe recipe, Random random)
    {
        // The larger of two draws leans towards high coordinates: on a side of 3, the values 0, 1
        // and 2 come up with chances of 1, 3 and 5 in nine.
        int Rearwards() => Math.Max(random.Next(recipe.Side), random.Next(recipe.Side));
        var stack = new CubeFigure([new Cube(Rearwards(), 0, Rearwards())]);
        var wanted = recipe.FigureCubes + random.Next(2);
        // The tries are bounded, so a figure may stay smaller than wanted.
        for (var tries = 0; tries < wanted * TriesPerCube && stack.Cubes.Count < wanted; tries++)
        {
            var (x, z) = (Rearwards(), Rearwards());
            // The number of cubes already in the column is the next free height, which keeps
            // columns without gaps. The test below then demands a touching cube and the allowed
            // height.
            var next = new Cube(x, stack.Cubes.Count(cube => cube.X == x && cube.Z == z), z);
            if (next.Y >= recipe.FigureHeight || !Cube.Ways.Any(way => stack.Has(next + way)))
                continue;
            if (new CubeFigure([.. stack.Cubes, next]) is var grown && ShowsEveryTop(grown))
                stack = grown;
        }
        return stack;
    }

    /// <summary>
    /// A top may be covered by the next cube up; any other top must be in the viewer's sight.
    /// </summary>
    private static bool ShowsEveryTop(CubeFigure stack) =>
        stack.Cubes.All(cube => stack.Has(cube + Up) || stack.ShowsFace(cube, Up, ToViewer));

    /// <summary>
    /// Keeps the part inside the board: one 2 wide on a side of 3 is shifted by 0 or 1. It must not
    /// be wider than the board. Its height is left to Landed.
    /// </summary>
    private static CubeFigure Anywhere(CubeFigure part, int side, Random random) =>
        part.AtCorner().Moved(new Cube(random.Next(side - part.Size.X + 1), 0, random.Next(side - part.Size.Z + 1)));

    /// <summary>
    /// Makes a near miss by shifting the whole part one step or moving a single cube. The shift may
    /// leave the board, which Landed then refuses.
    /// </summary>
    private static CubeFigure? Varied(CubeFigure part, int side, Random random) =>
        random.Next(2) == 0
            ? part.Moved(random.OneOf(Cube.Ways))
            : RandomFigures.WithOneMoved(random, part, new Cube(side, 2, side));

    /// <returns>Null when it is no plain figure of one piece on the board.</returns>
    private static CubeFigure? Landed(CubeFigure figure, CubeFigure part, int side)
    {
        var landed = RandomFigures.DroppedOn(figure, part);
        var whole = new CubeFigure([.. figure.Cubes, .. landed.Cubes]);
        // Coordinates run from 0 to side minus 1, and the height has the same upper limit.
        var isOnBoard = whole.Min is { X: >= 0, Z: >= 0 } && Math.Max(whole.Max.Y, Math.Max(whole.Max.X, whole.Max.Z)) < side;
        // The part must also reach above the floor, so one lying wholly beside the figure at
        // ground level is refused.
        var isPlain = isOnBoard && landed.Max.Y > 0 && whole.IsConnected() && whole.CanBeMadeOut(ToViewer);
        return isPlain && CubeCombinationRules.CanBeRead(figure, landed) ? whole : null;
    }

    /// <summary>
    /// Layers go from the bottom up. Within one, rows run from the highest Z down to 0 and cells by
    /// rising X, so on a side of 3 the first row is Z 2.
    /// </summary>
    private static List<object?> Layers(int side, Func<Cube, int> cell)
    {
        var all = Enumerable.Range(0, side);
        object? Row(int y, int z) => string.Join(',', all.Select(x => cell(new Cube(x, y, z))));
        return [.. all.Select(y => all.Reverse().Select(z => Row(y, z)).ToList())];
    }
}
