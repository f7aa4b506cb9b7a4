/*
 * Gives the digging maker the plain rules and the recipes for its questions. Mines grow from 5 to
 * 8 columns, and from the fourth recipe on something has to fall. Finds stays at 0 throughout, so
 * the player has only the pickaxes held at the start.
 */
using Games.DigMaze;

namespace Brelvox.Questions.Falling;

public sealed class DigMazeMaker() : DigMaker(new DigMazeRules())
{
    protected override IReadOnlyList<Stretch<MineRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(5, Depth: 2, Pickaxes: 1, Blocks: 0, Falls: false)),
        new(2, 4, 3, 5, new(5, Depth: 3, Pickaxes: 1, Blocks: 0, Falls: false)),
        new(5, 7, 3, 7, new(5, Depth: 3, Pickaxes: 2, Blocks: 2, Falls: false)),
        new(8, 14, 4, 7, new(5, Depth: 4, Pickaxes: 2, Blocks: 0, Falls: true)),
        new(15, 29, 6, 10, new(5, Depth: 4, Pickaxes: 2, Blocks: 1, Falls: true)),
        new(30, 49, 7, 12, new(6, Depth: 5, Pickaxes: 3, Blocks: 2, Falls: true)),
        new(50, 69, 9, 15, new(7, Depth: 6, Pickaxes: 3, Blocks: 3, Falls: true)),
        new(70, 87, 10, 18, new(7, Depth: 6, Pickaxes: 4, Blocks: 4, Falls: true)),
        new(88, 100, 11, 22, new(8, Depth: 7, Pickaxes: 4, Blocks: 5, Falls: true)),
    ];
}
