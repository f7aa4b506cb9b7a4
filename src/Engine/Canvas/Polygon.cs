using System.Numerics;

namespace Brelvox.Engine.Canvas;

/// <summary>A filled shape with any number of corners, which may also point inwards. Its edges don't cross.</summary>
public sealed class Polygon : PointGraphic
{
    protected override void Build(FlatMesh mesh)
    {
        var box = Node.Box;
        Fill(mesh, Points, point => (point - box.Min) / Vector2.Max(box.Size, Vector2.One));
    }

    /// <summary>Takes off one triangle after the other that holds no other corner.</summary>
    internal static void Fill(FlatMesh mesh, IEnumerable<Vector2> points, Func<Vector2, Vector2>? uvOf = null)
    {
        var ring = new List<Vector2>();
        foreach (var point in points)
            if (ring.Count == 0 || ring[^1] != point)
                ring.Add(point);
        if (ring.Count > 1 && ring[0] == ring[^1])
            ring.RemoveAt(ring.Count - 1);
        if (Area(ring) < 0)
            ring.Reverse();
        var first = mesh.CornerCount;
        foreach (var point in ring)
            mesh.Add(point, uvOf?.Invoke(point) ?? default);
        var opposite = new Dictionary<(int From, int To), int>();
        var left = Enumerable.Range(0, ring.Count).ToList();
        for (var (at, misses) = (0, 0); left.Count > 2 && misses < left.Count; at++)
        {
            at %= left.Count;
            int a = left[(at + left.Count - 1) % left.Count],
                b = left[at],
                c = left[(at + 1) % left.Count];
            misses++;
            if (!IsEar(ring[a], ring[b], ring[c]))
                continue;
            (opposite[(a, b)], opposite[(b, c)], opposite[(c, a)]) = (c, a, b);
            left.RemoveAt(at);
            misses = 0;
        }
        Thicken(opposite, ring);
        foreach (var ((a, b), c) in opposite)
            if (a < b && a < c)
                mesh.Triangle(first + a, first + b, first + c);

        bool IsEar(Vector2 a, Vector2 b, Vector2 c) =>
            Vector2.Cross(b - a, c - b) >= 0
            && !left.Exists(other =>
                ring[other] is var p
                && p != a
                && p != b
                && p != c
                && Vector2.Cross(b - a, p - a) >= 0
                && Vector2.Cross(c - b, p - b) >= 0
                && Vector2.Cross(a - c, p - c) >= 0
            );
    }

    /// <summary>
    /// Gives two neighbours the other diagonal wherever that makes them less thin. The soft edge draws corners in by half a pixel,
    /// and a triangle thinner than that would fold over and show as a hairline.
    /// </summary>
    /// <param name="opposite">For each edge of a triangle, its third corner.</param>
    private static void Thicken(Dictionary<(int From, int To), int> opposite, List<Vector2> ring)
    {
        var open = new Stack<(int From, int To)>(opposite.Keys);
        while (open.TryPop(out var edge))
        {
            var (a, b) = edge;
            if (!opposite.TryGetValue((a, b), out var c) || !opposite.TryGetValue((b, a), out var d) || !IsThin(a, b, c, d))
                continue;
            opposite.Remove((a, b));
            opposite.Remove((b, a));
            (opposite[(a, d)], opposite[(d, c)], opposite[(c, a)]) = (c, a, d);
            (opposite[(d, b)], opposite[(b, c)], opposite[(c, d)]) = (c, d, b);
            open.Push((a, d));
            open.Push((d, b));
            open.Push((b, c));
            open.Push((c, a));
        }

        // The angles that face the common edge make more than half a turn.
        bool IsThin(int a, int b, int c, int d)
        {
            Vector2 ca = Vector2.Normalize(ring[a] - ring[c]),
                cb = Vector2.Normalize(ring[b] - ring[c]),
                da = Vector2.Normalize(ring[a] - ring[d]),
                db = Vector2.Normalize(ring[b] - ring[d]);
            return Vector2.Cross(ca, cb) * Vector2.Dot(da, db) + Vector2.Dot(ca, cb) * Vector2.Cross(db, da) < -1e-4f;
        }
    }

    private static float Area(List<Vector2> ring)
    {
        var area = 0f;
        for (var i = 0; i < ring.Count; i++)
            area += Vector2.Cross(ring[i], ring[(i + 1) % ring.Count]);
        return area;
    }
}
