/*
 * Makes boards with a cube figure to be turned until it fits a hole. Draw grows one figure, takes
 * the hole from the outline of one of its turns, and writes the figure in a turn drawn anew. As
 * hole and figure have the same source, some turn always yields the hole's outline.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Solids;
using Games.RotateProjection;

namespace Brelvox.Questions.Views;

/// <param name="Level">Picks speed and colour.</param>
public sealed record RotateProjectionRecipe(int FewestCubes, int MostCubes, Cube Room, int Level);

public sealed class RotateProjectionMaker() : BoardMaker<RotateProjectionRecipe>(new RotateProjectionRules())
{
    private const int SmallestHole = 3;

    protected override int MostTries => 8_000;

    // The last move is the decision.
    protected override IReadOnlyList<Stretch<RotateProjectionRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(4, 5, new(2, 2, 2), 1)) { FirstMove = nameof(Move.YMinus) },
        new(2, 9, 2, 2, new(4, 5, new(3, 2, 2), 1)),
        new(10, 19, 2, 2, new(5, 6, new(3, 2, 2), 10)),
        new(20, 39, 3, 3, new(5, 7, new(3, 3, 2), 30)),
        new(40, 59, 3, 3, new(7, 9, new(3, 3, 3), 50)),
        new(60, 79, 3, 4, new(9, 11, new(3, 3, 3), 70)),
        new(80, 100, 4, 4, new(11, 13, new(4, 3, 3), 90)),
    ];

    protected override JsonMap? Draw(RotateProjectionRecipe recipe, Random random)
    {
        var figure = RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        // A larger outline would often have room for the smallest one too.
        var outlines = CubeTurn.All.Select(turn => FlatFigure.Of(figure.Turned(turn), LookFrom.Left).AtCorner()).ToArray();
        random.Shuffle(outlines);
        // Of two outlines taken by lot the one with fewer cells wins, so small holes come up more
        // often without the smallest being certain.
        var hole = outlines.Take(2).MinBy(outline => outline.Cells.Count)!;
        // A full rectangle is refused as well as a tiny hole: 4 cells in 2 by 2 fail, while an L
        // of 3 cells in 2 by 2 passes.
        if (hole.Cells.Count < SmallestHole || hole.Cells.Count == hole.Width * hole.Height)
            return null;
        var start = figure.Turned(random.OneOf(CubeTurn.All));
        // Rows are written from the highest down, hence the Reverse; AtCorner lets both ranges
        // start at 0.
        var rows = Enumerable
            .Range(0, hole.Height)
            .Reverse()
            .Select(
                object? (row) =>
                    string.Join(',', Enumerable.Range(0, hole.Width).Select(column => hole.Cells.Contains((column, row)) ? 1 : 0))
            );
        return new JsonMap
        {
            ["level"] = recipe.Level,
            [Recipes.DraftKey] = new JsonMap { ["cubes"] = RandomFigures.Triples(start), ["hole"] = rows.ToList() },
        };
    }
}
