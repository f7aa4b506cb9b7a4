/*
 * Makes the extended gravity mazes with the sketching and writing of GravityMaker, adding its own
 * rules, recipes and notion of a twist.
 */
using Core;
using Games.ExGravityMaze;
using Games.GravityMaze;

namespace Brelvox.Questions.Falling;

/// <summary>A twist is a push; on the boards without rocks, a reversal.</summary>
public sealed class ExGravityMazeMaker() : GravityMaker(new ExGravityMazeRules())
{
    protected override int MostChanges => 600;

    protected override IReadOnlyList<Stretch<GravityRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(6, 3, 0, 1, 1)),
        new(2, 3, 3, 4, new(6, 3, 1, 0, 1)),
        new(4, 6, 4, 5, new(6, 3, 2, 1, 1)),
        new(7, 14, 5, 7, new(6, 3, 3, 2, 1)),
        new(15, 29, 7, 9, new(6, 3, 3, 3, 2)),
        new(30, 46, 9, 12, new(7, 3, 4, 4, 2)),
        new(47, 64, 12, 15, new(7, 4, 6, 5, 3)),
        new(65, 82, 15, 18, new(8, 4, 7, 6, 3)),
        new(83, 100, 18, 23, new(8, 5, 10, 7, 4)),
    ];

    /// <summary>
    /// A reversal is judged only by the absence of rocks, even if it moves some; other ways count
    /// when the rocks' positions differ afterwards. The second recipe has no rocks, so its twist
    /// must be a reversal.
    /// </summary>
    protected override bool IsTwist(GravityBoard before, Direction way, GravityBoard after) =>
        way == GravityBoard.Reverse ? before.Rocks is [] : !before.Rocks.SequenceEqual(after.Rocks);
}
