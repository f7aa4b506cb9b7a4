/*
 * Measures, smooths and samples open lines given as arrays of points, and turns them into text and
 * back. Nothing is kept between calls, and no method writes to the array it is given.
 */
using System.Globalization;

namespace Games.Kit.Paths;

/// <summary>Lines that keep to no grid. As text they read "0,0 1.5,2".</summary>
public static class Polyline
{
    /// <summary>From a point to the nearest place between two others.</summary>
    public static float Distance(Vector2 point, Vector2 from, Vector2 to)
    {
        // Equal ends would divide zero by zero, so they count as 0.
        var along = from == to ? 0 : Vector2.Dot(point - from, to - from) / Vector2.DistanceSquared(from, to);
        // From 0,0 to 4,0 the point 6,3 gives 1.5, held to 1, so the distance is taken to the end
        // 4,0.
        return Vector2.Distance(point, Vector2.Lerp(from, to, Math.Clamp(along, 0, 1)));
    }

    public static float Distance(Vector2 point, Vector2[] line)
    {
        // Stays infinite for fewer than two points.
        var least = float.PositiveInfinity;
        for (var i = 1; i < line.Length; i++)
            least = MathF.Min(least, Distance(point, line[i - 1], line[i]));
        return least;
    }

    public static float Length(Vector2[] line) => line.Zip(line.Skip(1), Vector2.Distance).Sum();

    /// <summary>Cuts every corner so many times. Both ends stay.</summary>
    public static Vector2[] Rounded(Vector2[] line, int times)
    {
        const float Cut = 0.25f;
        for (var round = 0; round < times; round++)
        {
            var cuts = line.Zip(line.Skip(1), (a, b) => new[] { Vector2.Lerp(a, b, Cut), Vector2.Lerp(b, a, Cut) });
            // The outermost cuts give way to the ends: 0,0 4,0 4,4 becomes 0,0 3,0 4,1 4,4.
            line = [line[0], .. cuts.SelectMany(pair => pair).Skip(1).SkipLast(1), line[^1]];
        }
        return line;
    }

    /// <summary>Places along the line, this far apart, and its end.</summary>
    public static Vector2[] Paced(Vector2[] line, float pace)
    {
        var places = new List<Vector2>();
        var ahead = 0f;
        foreach (var (from, to) in line.Zip(line.Skip(1)))
        {
            var length = Vector2.Distance(from, to);
            // The pace must be above 0, or this never ends.
            for (; ahead < length; ahead += pace)
                places.Add(Vector2.Lerp(from, to, ahead / length));
            // Carries the rest round the corner: at pace 3, a stretch of 4 leaves 2 for the next.
            ahead -= length;
        }
        return [.. places, line[^1]];
    }

    /// <exception cref="FormatException">A word is no point.</exception>
    public static Vector2[] Parse(string text) =>
        Array.ConvertAll(
            text.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            word =>
                word.Split(',') is [var x, var y]
                    ? new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture))
                    : throw new FormatException($"\"{word}\" is no point.")
        );

    /// <summary>
    /// Keeps two decimals at most, so finer differences are lost when read back.
    /// </summary>
    public static string Write(IEnumerable<Vector2> points) =>
        string.Join(' ', points.Select(point => FormattableString.Invariant($"{point.X:0.##},{point.Y:0.##}")));
}
