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
            mesh.Triangle(first + a, first + b, first + c);
            left.RemoveAt(at);
            misses = 0;
        }

        bool IsEar(Vector2 a, Vector2 b, Vector2 c) =>
            Vector2.Cross(b - a, c - b) > 0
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

    private static float Area(List<Vector2> ring)
    {
        var area = 0f;
        for (var i = 0; i < ring.Count; i++)
            area += Vector2.Cross(ring[i], ring[(i + 1) % ring.Count]);
        return area;
    }
}
