namespace Games.Kit.Solids;

public static class Rings
{
    private const float SamePlace = 1e-5f;

    /// <summary>Joins the edges around a flat shape, given in any order, to closed lines. Only the corners at which a line bends are kept.</summary>
    public static List<List<Vector2>> Join(IEnumerable<(Vector2 From, Vector2 To)> edges)
    {
        var left = edges.Where(edge => !Meet(edge.From, edge.To)).ToList();
        var rings = new List<List<Vector2>>();
        while (left.Count > 0)
        {
            var ring = new List<Vector2>();
            for (var next = 0; next >= 0; )
            {
                var (from, to) = left[next];
                left.RemoveAt(next);
                ring.Add(from);
                next = Meet(to, ring[0]) ? -1 : left.FindIndex(edge => Meet(edge.From, to));
            }
            List<Vector2> corners =
            [
                .. ring.Where((corner, i) => Bends(ring[(i + ring.Count - 1) % ring.Count], corner, ring[(i + 1) % ring.Count])),
            ];
            if (corners.Count > 2)
                rings.Add(corners);
        }
        return rings;
    }

    /// <summary>Below zero for one that runs clockwise: a hole.</summary>
    public static float Area(IReadOnlyList<Vector2> ring) =>
        ring.Select((corner, i) => Vector2.Cross(corner, ring[(i + 1) % ring.Count])).Sum() / 2;

    private static bool Meet(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < SamePlace;

    private static bool Bends(Vector2 before, Vector2 corner, Vector2 after) =>
        MathF.Abs(Vector2.Cross(Vector2.Normalize(corner - before), Vector2.Normalize(after - corner))) > 0.01f;
}
