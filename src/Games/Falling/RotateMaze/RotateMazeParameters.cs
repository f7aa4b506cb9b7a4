namespace Games.RotateMaze;

/// <summary>
/// The sizes of things in a maze of so many rings. The more rings share the screen, the more of its corridor the ball fills,
/// so that it stays large enough to follow.
/// </summary>
/// <param name="LineWidth">Of rings and walls, as they are drawn and as the ball meets them.</param>
public sealed record RotateMazeParameters(
    float LineWidth = 8,
    float BallRadius = 13,
    float SavePointSize = 28,
    float GoalSize = 41
)
{
    public static RotateMazeParameters For(int rings) =>
        rings switch
        {
            <= 3 => new(),
            4 => new(LineWidth: 7, BallRadius: 14.5f, SavePointSize: 32, GoalSize: 44),
            _ => new(LineWidth: 6, BallRadius: 15.5f, SavePointSize: 36, GoalSize: 48),
        };
}
