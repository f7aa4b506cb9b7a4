namespace Games.RotateMaze;

/// <summary>Turns the wheel this way and that, and lets the ball roll where it will.</summary>
internal sealed class BlindTurner : BlindChild
{
    private const int FramesPerTurn = 15;

    /// <summary>Degrees a frame: as fast as a finger goes round the wheel.</summary>
    private const float FastestTurn = 6;

    private readonly RingMaze maze;
    private RollingBall ball;
    private float turn;

    public BlindTurner(RingMaze maze)
    {
        this.maze = maze;
        Seconds = FramesPerTurn * GameTime.FrameStep;
    }

    public override bool IsSolved => maze.TouchesGoal(ball.Position);

    public override string Press(Random random)
    {
        var speed = FastestTurn * (2 * random.NextSingle() - 1);
        for (var frame = 0; frame < FramesPerTurn && !IsSolved; frame++)
            ball = ball.NextFrame(maze, turn += speed);
        return $"{speed}";
    }

    public override void BeginAnew() => (ball, turn) = (default, 0);
}
