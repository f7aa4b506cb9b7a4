namespace Games.Kit;

/// <summary>What a ball can't pass: a line with round ends, as thick as its course says.</summary>
public abstract record BallBarrier
{
    /// <summary>Along its middle, close enough to be drawn.</summary>
    public abstract Vector2[] Points();

    /// <summary>The point of its middle line that lies nearest.</summary>
    public abstract Vector2 Nearest(Vector2 point);
}

/// <summary>A piece of a ring, clockwise from one angle to the other.</summary>
public sealed record RingArc(float Radius, float From, float To) : BallBarrier
{
    /// <summary>Between two points, where the radius is 1. A smaller ring looks round with fewer.</summary>
    private const float DegreesApart = 60;

    public Vector2 Start { get; } = Polar.Point(From, Radius);

    public Vector2 End { get; } = Polar.Point(To, Radius);

    public override Vector2[] Points()
    {
        var steps = 1 + (int)((To - From) * MathF.Sqrt(Radius) / DegreesApart);
        return [.. Enumerable.Range(0, steps + 1).Select(i => Polar.Point(float.Lerp(From, To, (float)i / steps), Radius))];
    }

    public override Vector2 Nearest(Vector2 point)
    {
        if (point != Vector2.Zero && Polar.Wrap(Polar.AngleOf(point) - From) <= To - From)
            return Vector2.Normalize(point) * Radius;
        return Vector2.DistanceSquared(point, Start) < Vector2.DistanceSquared(point, End) ? Start : End;
    }
}

/// <summary>A bar across a corridor, between two distances from the centre.</summary>
public sealed record RadialWall(float Angle, float Inner, float Outer) : BallBarrier
{
    private readonly Vector2 outwards = Polar.Point(Angle, 1);

    public override Vector2[] Points() => [outwards * Inner, outwards * Outer];

    public override Vector2 Nearest(Vector2 point) => outwards * Math.Clamp(Vector2.Dot(point, outwards), Inner, Outer);
}
