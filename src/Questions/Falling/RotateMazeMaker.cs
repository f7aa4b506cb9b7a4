using Games.RotateMaze;

namespace Brelvox.Questions.Falling;

public sealed class RotateMazeMaker() : RingMazeMaker(new RotateMazeRules())
{
    public override int ThinkingSeconds => 12;

    /// <summary>No more than five rings: beyond them the ball gets too small to follow.</summary>
    protected override IReadOnlyList<Stretch<RotateMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 0)),
        new(2, 3, 2, 2, new(2, 10)),
        new(4, 9, 3, 3, new(3, 10)),
        new(10, 19, 3, 3, new(3, 22)),
        new(20, 34, 4, 4, new(4, 22)),
        new(35, 49, 6, 6, new(4, 27)),
        new(50, 64, 5, 5, new(5, 22)),
        new(65, 84, 7, 7, new(5, 22)),
        new(85, 100, 7, 13, new(5, 25)),
    ];
}
