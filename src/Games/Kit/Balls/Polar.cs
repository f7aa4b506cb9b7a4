namespace Games.Kit;

/// <summary>Points by angle and distance: degrees, clockwise from the top.</summary>
public static class Polar
{
    public static Vector2 Point(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new Vector2(sin, cos) * radius;
    }

    public static float AngleOf(Vector2 point) => Wrap(float.RadiansToDegrees(MathF.Atan2(point.X, point.Y)));

    /// <summary>Of the way from a to b, as a node is turned: anticlockwise from the x axis, -180 to 180. It is 0 for one point.</summary>
    public static float AngleBetweenTwoVectors(Vector2 a, Vector2 b) => (b - a).Degrees();

    /// <summary>From 0 up to 360.</summary>
    public static float Wrap(float angle) => (angle % 360 + 360) % 360;

    /// <summary>The short way round: 0 to 180.</summary>
    public static float Between(float one, float other) => MathF.Abs(Wrap(one - other + 180) - 180);
}
