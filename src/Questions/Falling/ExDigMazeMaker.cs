/*
 * Gives the digging maker the extended rules and recipes with pickaxes lying in the mine. From the
 * second recipe on Finds is above 0, so Draw keeps only mines whose found way takes at least one.
 * Finds climbs to 5 while the pickaxes at the start stay at 1 or 2.
 */
using Games.ExDigMaze;

namespace Brelvox.Questions.Falling;

public sealed class ExDigMazeMaker() : DigMaker(new ExDigMazeRules())
{
    protected override IReadOnlyList<Stretch<MineRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(5, Depth: 3, Pickaxes: 1, Blocks: 0, Falls: false)) { FirstMove = "Down" },
        new(2, 7, 2, 6, new(5, Depth: 3, Pickaxes: 1, Blocks: 0, Falls: false, Finds: 1)),
        new(8, 14, 4, 7, new(5, Depth: 4, Pickaxes: 1, Blocks: 0, Falls: true, Finds: 1)),
        new(15, 29, 6, 10, new(5, Depth: 4, Pickaxes: 1, Blocks: 1, Falls: true, Finds: 2)),
        new(30, 49, 8, 13, new(6, Depth: 5, Pickaxes: 2, Blocks: 2, Falls: true, Finds: 2)),
        new(50, 69, 10, 16, new(7, Depth: 6, Pickaxes: 2, Blocks: 3, Falls: true, Finds: 3)),
        new(70, 87, 11, 20, new(7, Depth: 6, Pickaxes: 2, Blocks: 4, Falls: true, Finds: 4)),
        new(88, 100, 12, 24, new(8, Depth: 7, Pickaxes: 2, Blocks: 5, Falls: true, Finds: 5)),
    ];
}
