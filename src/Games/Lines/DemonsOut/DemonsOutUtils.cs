namespace Games.DemonsOut;

/// <summary>The geometry of straight fences.</summary>
public static class DemonsOutUtils
{
    public const float Tolerance = 0.001f;

    /// <returns>Null when they don't meet. Parallel fences never do, not even where they overlap.</returns>
    public static Vector2? FindIntersection((Vector2 From, Vector2 To) lineA, (Vector2 From, Vector2 To) lineB)
    {
        var (wayA, wayB) = (lineA.To - lineA.From, lineB.To - lineB.From);
        var slant = Cross(wayA, wayB);
        if (FastApproximately(slant, 0, Tolerance))
            return null;
        var alongA = Cross(lineB.From - lineA.From, wayB) / slant;
        var alongB = Cross(lineB.From - lineA.From, wayA) / slant;
        return alongA is >= 0 and <= 1 && alongB is >= 0 and <= 1 ? lineA.From + wayA * alongA : null;
    }

    /// <summary>The point lies in the box of the other two, borders included.</summary>
    public static bool IsInsideLine(Vector2 one, Vector2 other, Vector2 point) =>
        Vector2.Clamp(point, Vector2.Min(one, other), Vector2.Max(one, other)) == point;

    public static bool IsCollinear(Vector2 one, Vector2 other, Vector2 point) =>
        FastApproximately(Cross(other - one, point - one), 0, Tolerance);

    public static bool FastApproximately(float a, float b, float threshold) => MathF.Abs(a - b) <= threshold;

    /// <summary>Above 0 when the second way turns to the left of the first.</summary>
    public static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
