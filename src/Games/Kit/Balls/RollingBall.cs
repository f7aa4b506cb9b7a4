namespace Games.Kit;

/// <summary>What a <see cref="RollingBall"/> moves in, in a frame of its own in which no barrier ever moves.</summary>
public interface IBallCourse
{
    /// <summary>The least distance between the ball's centre and the middle of a barrier: half of each one's width.</summary>
    float Reach { get; }

    /// <summary>At least all that a ball there can touch.</summary>
    BallBarrier[] Near(Vector2 point);
}

/// <summary>
/// A ball in its course's frame. Turning the course only turns gravity, so no drag is fast enough to push the ball through a wall.
/// It is stepped by frames, and the same turns always give the same roll.
/// </summary>
/// <param name="Knock">Where it ran into something during the last frame or drag.</param>
public readonly record struct RollingBall(Vector2 Position, Vector2 Velocity = default, Vector2? Knock = null)
{
    private const int StepsPerFrame = 4;
    private const float Step = GameTime.FrameStep / StepsPerFrame;
    private const float Gravity = 600,
        Damping = 1.6f,
        Bounciness = 0.25f;

    /// <summary>A slower touch is rolling: it neither bounces nor sounds.</summary>
    private const float KnockSpeed = 40;

    /// <summary>A dragged ball goes in strides of this share of its reach, and at most this many in a frame.</summary>
    private const float Stride = 0.2f;
    private const int StridesPerFrame = 40;

    /// <param name="turn">Of the course: degrees, counter-clockwise.</param>
    public RollingBall NextFrame(IBallCourse course, float turn)
    {
        var gravity = Polar.Point(180 + turn, Gravity);
        var (position, velocity) = (Position, Velocity);
        Vector2? knock = null;
        for (var i = 0; i < StepsPerFrame; i++)
        {
            velocity += (gravity - velocity * Damping) * Step;
            position += velocity * Step;
            foreach (var barrier in course.Near(position))
            {
                if (Touch(barrier, position, course.Reach) is not var (nearest, normal))
                    continue;
                position = nearest + normal * course.Reach;
                var impact = MathF.Max(0, -Vector2.Dot(velocity, normal));
                velocity += normal * impact * (impact > KnockSpeed ? 1 + Bounciness : 1);
                if (impact > KnockSpeed)
                    knock ??= nearest;
            }
        }
        return new RollingBall(position, velocity, knock);
    }

    public RollingBall After(int frames, IBallCourse course, float turn)
    {
        var ball = this;
        for (var i = 0; i < frames; i++)
            ball = ball.NextFrame(course, turn);
        return ball;
    }

    /// <summary>
    /// Pulled towards a finger for one frame, without gravity: it slides along what is in its way, and passes no gap narrower than itself.
    /// Round the end of a wall it needs a few frames, or it would seem to leap through.
    /// </summary>
    public RollingBall DraggedTo(Vector2 finger, IBallCourse course)
    {
        var stride = course.Reach * Stride;
        var position = Position;
        Vector2? knock = null;
        for (var i = 0; i < StridesPerFrame && position != finger; i++)
        {
            var way = finger - position;
            var next = way.Length() <= stride ? finger : position + Vector2.Normalize(way) * stride;
            foreach (var barrier in course.Near(next))
            {
                if (Touch(barrier, next, course.Reach) is not var (nearest, normal))
                    continue;
                next = nearest + normal * course.Reach;
                knock ??= nearest;
            }
            if (IsWedged(next, course) || (knock is not null && !IsSeen(Position, next, course)))
                break;
            position = next;
        }
        return new RollingBall(position, Knock: knock);
    }

    /// <summary>One barrier has pushed it into another.</summary>
    private static bool IsWedged(Vector2 position, IBallCourse course)
    {
        const float Squeeze = 0.99f;
        return course.Near(position).Any(barrier => Touch(barrier, position, course.Reach * Squeeze) is not null);
    }

    /// <summary>The straight way between two frames' places keeps clear of all barriers.</summary>
    private static bool IsSeen(Vector2 from, Vector2 to, IBallCourse course)
    {
        const float Clearance = 0.5f;
        var steps = 1 + (int)(Vector2.Distance(from, to) / (course.Reach * Clearance));
        return Enumerable
            .Range(1, steps)
            .Select(i => Vector2.Lerp(from, to, (float)i / steps))
            .All(point => course.Near(point).All(barrier => Touch(barrier, point, course.Reach * Clearance) is null));
    }

    private static (Vector2 Nearest, Vector2 Normal)? Touch(BallBarrier barrier, Vector2 position, float reach)
    {
        var nearest = barrier.Nearest(position);
        var squared = Vector2.DistanceSquared(position, nearest);
        return squared >= reach * reach || squared == 0 ? null : (nearest, Vector2.Normalize(position - nearest));
    }
}
