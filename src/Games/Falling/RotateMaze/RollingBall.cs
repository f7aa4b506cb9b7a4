namespace Games.RotateMaze;

/// <summary>
/// The ball in the maze's frame. Turning the maze only turns gravity, so no drag is fast enough to push the ball through a wall.
/// It is stepped by frames, and the same turns always give the same roll.
/// </summary>
/// <param name="Knock">Where it ran into something during the last frame.</param>
public readonly record struct RollingBall(Vector2 Position, Vector2 Velocity = default, Vector2? Knock = null)
{
    public const float Radius = 13;

    /// <summary>The least distance between its centre and the middle of a barrier.</summary>
    public const float Reach = Radius + Barrier.Width / 2;

    private const int StepsPerFrame = 4;
    private const float Step = GameTime.FrameStep / StepsPerFrame;
    private const float Gravity = 600,
        Damping = 1.6f,
        Bounciness = 0.25f;

    /// <summary>A slower touch is rolling: it neither bounces nor sounds.</summary>
    private const float KnockSpeed = 40;

    /// <param name="turn">Of the maze: degrees, counter-clockwise.</param>
    public RollingBall NextFrame(RingMaze maze, float turn)
    {
        var gravity = Polar.Point(180 + turn, Gravity);
        var (position, velocity) = (Position, Velocity);
        Vector2? knock = null;
        for (var i = 0; i < StepsPerFrame; i++)
        {
            velocity += (gravity - velocity * Damping) * Step;
            position += velocity * Step;
            foreach (var barrier in maze.Near(position))
            {
                var nearest = barrier.Nearest(position);
                if (Vector2.DistanceSquared(position, nearest) is >= Reach * Reach or 0)
                    continue;
                var normal = Vector2.Normalize(position - nearest);
                position = nearest + normal * Reach;
                var impact = MathF.Max(0, -Vector2.Dot(velocity, normal));
                velocity += normal * impact * (impact > KnockSpeed ? 1 + Bounciness : 1);
                if (impact > KnockSpeed)
                    knock ??= nearest;
            }
        }
        return new RollingBall(position, velocity, knock);
    }

    public RollingBall After(int frames, RingMaze maze, float turn)
    {
        var ball = this;
        for (var i = 0; i < frames; i++)
            ball = ball.NextFrame(maze, turn);
        return ball;
    }
}
