/*
 * Holds the recipes and random starting sketches for mazes in which a move can carry the walker
 * further than one step. Sketch scatters the marks, Write turns the single sketch into the
 * question's "maze", and IsTwist compares two boards to spot a drift.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.LotusMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Twists">Drifts. With more of them than leaves, a leaf has to be boarded again where it was left.</param>
public sealed record LotusMazeRecipe(int Columns, int Rows, int Floors, int Leaves, int Twists) : MazeRecipe(Twists);

public sealed class LotusMazeMaker() : MazeMaker<LotusMazeRecipe, LotusMazeBoard>(new LotusMazeRules())
{
    public override int ThinkingSeconds => 10;

    protected override int Choice => 1;

    protected override int MostTries => 512;

    protected override int MostChanges => 1200;

    protected override int SearchLimit => 600;

    /// <summary>
    /// The last three recipes ask for one drift more than they have leaves (4 with 3, 5 with 4, 6
    /// with 5), so these are the ones where a leaf must serve again.
    /// </summary>
    protected override IReadOnlyList<Stretch<LotusMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(4, 3, 1, 1, 1)),
        new(2, 5, 3, 5, new(4, 3, 2, 1, 1)),
        new(6, 14, 4, 6, new(4, 4, 3, 2, 2)),
        new(15, 27, 6, 8, new(5, 4, 4, 3, 2)),
        new(28, 43, 8, 10, new(5, 4, 4, 3, 3)),
        new(44, 61, 10, 13, new(6, 5, 7, 3, 4)),
        new(62, 81, 13, 16, new(6, 5, 7, 4, 5)),
        new(82, 100, 16, 20, new(7, 6, 10, 5, 6)),
    ];

    protected override MazeSketch[] Sketch(LotusMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("f", recipe.Floors, random)
                .Scatter("o", recipe.Leaves, random),
        ];

    protected override JsonMap Write(MazeSketch[] floors) => new() { ["maze"] = floors[0].Rows(plain: "r") };

    /// <summary>
    /// A plain step ends on the neighbouring cell in the pressed direction. Ending anywhere else
    /// means that the walker was carried, and the move counts as a drift.
    /// </summary>
    protected override bool IsTwist(LotusMazeBoard before, Direction way, LotusMazeBoard after) =>
        after.NowPos != before.Grid.Next(before.NowPos, way);
}
