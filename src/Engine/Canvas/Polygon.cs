using System.Numerics;

namespace Brelvox.Engine.Canvas;

/// <summary>A filled shape with any number of corners, which may also point inwards. Its edges don't cross.</summary>
public sealed class Polygon : PointGraphic
{
    protected override void Build(FlatMesh mesh)
    {
        var corner = Node.Box.Min;
        var size = Vector2.Max(Node.Size, Vector2.One);
        var ring = Points.Where((point, i) => point != Points[(i + 1) % Points.Count]).ToList();
        if (Area(ring) < 0) ring.Reverse();
        foreach (var point in ring) mesh.Add(point, (point - corner) / size);
        CutEars(mesh, ring);
    }

    /// <summary>Takes off one triangle after the other that holds no other corner.</summary>
    private static void CutEars(FlatMesh mesh, List<Vector2> ring)
    {
        var left = Enumerable.Range(0, ring.Count).ToList();
        for (var (at, misses) = (0, 0); left.Count > 2 && misses < left.Count; at++)
        {
            at %= left.Count;
            int a = left[(at + left.Count - 1) % left.Count], b = left[at], c = left[(at + 1) % left.Count];
            misses++;
            if (!IsEar(ring[a], ring[b], ring[c])) continue;
            mesh.Triangle(a, b, c);
            left.RemoveAt(at);
            misses = 0;
        }

        bool IsEar(Vector2 a, Vector2 b, Vector2 c) => Cross(b - a, c - b) > 0 && !left.Exists(other =>
            ring[other] is var p && p != a && p != b && p != c && Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0);
    }

    private static float Area(List<Vector2> ring)
    {
        var area = 0f;
        for (var i = 0; i < ring.Count; i++) area += Cross(ring[i], ring[(i + 1) % ring.Count]);
        return area;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
