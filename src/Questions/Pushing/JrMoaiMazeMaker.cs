/*
 * Takes its sketching and twist test from MoaiMazeMaker, and sets its own rules, Choice and table
 * of boards three or four cells wide.
 */
using Games.JrMoaiMaze;

namespace Brelvox.Questions.Pushing;

public sealed class JrMoaiMazeMaker() : MoaiMazeMaker(new JrMoaiMazeRules())
{
    protected override int Choice => 3;

    protected override IReadOnlyList<Stretch<MoaiMazeRecipe>> Stretches { get; } =
    [
        new(1, 2, 2, 3, new(3, 1, 3, 1)),
        new(3, 8, 3, 4, new(3, 2, 2, 1)),
        new(9, 14, 4, 6, new(3, 2, 3, 2)),
        new(15, 20, 6, 7, new(4, 3, 5, 2)),
        new(21, 24, 7, 9, new(4, 4, 5, 3)),
    ];
}
