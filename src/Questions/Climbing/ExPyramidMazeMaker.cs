/*
 * Sets recipes and search limits for pyramid mazes with a hammer, and counts blows as twists only
 * when the plain PyramidMazeBoard has no solution for the same question: a solution with 2 blows
 * then gives 2, else 0.
 */
using Brelvox.Engine.Storage;
using Games.ExPyramidMaze;
using Games.Kit;
using Games.PyramidMaze;

namespace Brelvox.Questions.Climbing;

/// <summary>A recipe's twists are blows of the hammer.</summary>
public sealed class ExPyramidMazeMaker() : PyramidMazeMaker(new ExPyramidMazeRules())
{
    public override int ThinkingSeconds => 9;

    protected override int SearchLimit => 1000;

    protected override int MostChanges => 700;

    protected override int MostTries => 320;

    /// <summary>
    /// The stretches join without a gap, so that each number from 1 to 100 has one recipe.
    /// </summary>
    protected override IReadOnlyList<Stretch<PyramidMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 4, 5, new(2, 3, 1)),
        new(2, 8, 5, 7, new(3, 3, 1)),
        new(9, 14, 7, 9, new(3, 3, 2)),
        new(15, 34, 9, 12, new(4, 3, 1)),
        new(35, 59, 11, 15, new(5, 2, 2)),
        new(60, 84, 14, 18, new(6, 2, 2)),
        new(85, 100, 17, 22, new(7, 1, 3)),
    ];

    /// <summary>Blows that can be done without do not count.</summary>
    protected override int Twists(JsonMap question, Solution solution) =>
        new PyramidMazeBoard(question).Solve() is null ? solution.Moves.Count(move => move == ExPyramidMazeBoard.Break) : 0;
}
