namespace Games.DanmenKaizen;

/// <summary>Polygons as lists of points.</summary>
public static class FlatShapes
{
    private const float Rounding = 1e-6f;

    /// <summary>Above 0 for a turn to the left at <paramref name="b"/>.</summary>
    public static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - b.Y) - (b.Y - a.Y) * (c.X - b.X);

    /// <summary>Every point stays a corner, also one in the middle of a straight side: the faces beside the polygon end there too.</summary>
    /// <param name="ring">Counter-clockwise.</param>
    /// <returns>Three indices for each triangle.</returns>
    public static List<int> Triangulate(IReadOnlyList<Vector2> ring)
    {
        var left = Enumerable.Range(0, ring.Count).ToList();
        var triangles = new List<int>();
        while (left.Count > 2)
        {
            // Only a sliver has no ear, and there any corner will do.
            var ear = Enumerable.Range(0, left.Count).FirstOrDefault(at => IsEar(Around(at)));
            triangles.AddRange(Around(ear));
            left.RemoveAt(ear);
        }
        return triangles;

        int[] Around(int at) => [left[(at + left.Count - 1) % left.Count], left[at], left[(at + 1) % left.Count]];

        bool IsEar(int[] corners)
        {
            var (a, b, c) = (ring[corners[0]], ring[corners[1]], ring[corners[2]]);
            bool Holds(Vector2 point) =>
                MathF.Min(Turn(a, b, point), MathF.Min(Turn(b, c, point), Turn(c, a, point))) > -Rounding;
            return Turn(a, b, c) > Rounding && !left.Except(corners).Any(other => Holds(ring[other]));
        }
    }

    /// <summary>Counter-clockwise, with a flat side below.</summary>
    public static Vector2[] Regular(int corners, float radius = 1) =>
        [.. Enumerable.Range(0, corners).Select(i => Way((i + 0.5f) / corners - 0.25f) * radius)];

    public static Vector2[] Star(float radius) =>
        [.. Enumerable.Range(0, 10).Select(i => Way(i / 10f + 0.25f) * (i % 2 == 0 ? radius : radius / 2))];

    /// <param name="from">In whole turns from the right.</param>
    public static Vector2[] Arc(float from, float to, int steps) =>
        [.. Enumerable.Range(0, steps + 1).Select(i => Way(float.Lerp(from, to, (float)i / steps)))];

    /// <param name="numbers">x, y of each point.</param>
    public static Vector2[] Points(params float[] numbers) => [.. numbers.Chunk(2).Select(xy => new Vector2(xy))];

    public static Vector2[] Stretched(this Vector2[] ring, float wide, float high = 1) =>
        Array.ConvertAll(ring, point => point * new Vector2(wide, high));

    private static Vector2 Way(float turns) => new(MathF.Cos(turns * MathF.Tau), MathF.Sin(turns * MathF.Tau));
}
