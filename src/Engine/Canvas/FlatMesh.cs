using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Canvas;

/// <summary>Flat triangles that are drawn with a soft edge, one pixel wide at any size. Corners at the same place count as one.</summary>
public sealed class FlatMesh
{
    private readonly List<Point> points = [];
    private readonly List<int> triangles = [];
    private readonly Dictionary<(int X, int Y), int> places = [];
    private readonly Dictionary<(int FromPlace, int ToPlace), (int From, int To)> edges = [];
    private readonly List<(int From, int To)> rim = [];
    private readonly List<Vector2> outward = [];

    private readonly record struct Point(Vector2 At, Vector2 Uv, Colour Colour, int Place);

    public int CornerCount => points.Count;

    public Vector2 this[int corner] => points[corner].At;

    public void Clear()
    {
        points.Clear();
        triangles.Clear();
        places.Clear();
        edges.Clear();
        rim.Clear();
        outward.Clear();
    }

    /// <param name="at">In the object's own coordinates.</param>
    /// <param name="uv">Place in the picture, 0 to 1 each way, y up.</param>
    /// <param name="colour">Multiplies the graphic's colour; white when left out.</param>
    /// <returns>The corner's number.</returns>
    public int Add(Vector2 at, Vector2 uv = default, Colour? colour = null)
    {
        // An odd measure, so that no usual coordinate lies on the border between two places.
        var key = ((int)MathF.Round(at.X * 97), (int)MathF.Round(at.Y * 97));
        if (!places.TryGetValue(key, out var place))
        {
            places[key] = place = outward.Count;
            outward.Add(Vector2.Zero);
        }
        points.Add(new Point(at, uv, colour ?? Colour.White, place));
        return points.Count - 1;
    }

    /// <summary>Its corners may come in either direction.</summary>
    public void Triangle(int a, int b, int c)
    {
        var area = Vector2.Cross(points[b].At - points[a].At, points[c].At - points[a].At);
        if (MathF.Abs(area) < 1e-6f)
            return;
        if (area < 0)
            (b, c) = (c, b);
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
        AddEdge(a, b);
        AddEdge(b, c);
        AddEdge(c, a);
    }

    public bool Contains(Vector2 point)
    {
        for (var i = 0; i < triangles.Count; i += 3)
        {
            Vector2 a = points[triangles[i]].At,
                b = points[triangles[i + 1]].At,
                c = points[triangles[i + 2]].At;
            if (
                Vector2.Cross(b - a, point - a) >= 0
                && Vector2.Cross(c - b, point - b) >= 0
                && Vector2.Cross(a - c, point - c) >= 0
            )
                return true;
        }
        return false;
    }

    /// <summary>To be called once all triangles are there: finds the edges that belong to only one of them.</summary>
    internal void Finish()
    {
        foreach (var edge in edges.Values)
        {
            var (from, to) = (points[edge.From], points[edge.To]);
            var way = Vector2.Normalize(to.At - from.At);
            var normal = new Vector2(way.Y, -way.X);
            outward[from.Place] += normal;
            outward[to.Place] += normal;
            rim.Add(edge);
        }
        // The sum of two normals, stretched so that both edges move out by the same width; sharp tips stay short.
        for (var i = 0; i < outward.Count; i++)
            if (outward[i] != Vector2.Zero)
                outward[i] *= 2 / MathF.Max(outward[i].LengthSquared(), 1);
    }

    internal void Draw(Painter painter, Picture? picture, Colour tint, float grey, float flat)
    {
        if (triangles.Count == 0)
            return;
        var region = picture?.At(painter.PixelsPerLocalUnit) ?? PictureRegion.Plain;
        var half = 0.5f / MathF.Max(painter.PixelsPerLocalUnit, 1e-3f);
        var first = painter.Triangles(
            region.Page,
            points.Count + rim.Count * 2,
            triangles.Count + rim.Count * 6,
            out var corners,
            out var indices
        );
        for (var i = 0; i < points.Count; i++)
            corners[i] = Corner(points[i], points[i].At - outward[points[i].Place] * half, tint * points[i].Colour);
        for (var i = 0; i < triangles.Count; i++)
            indices[i] = first + triangles[i];
        var (corner, index) = (points.Count, triangles.Count);
        foreach (var (from, to) in rim)
        {
            corners[corner] = Corner(points[from], points[from].At + outward[points[from].Place] * half, Colour.Clear);
            corners[corner + 1] = Corner(points[to], points[to].At + outward[points[to].Place] * half, Colour.Clear);
            indices[index] = indices[index + 3] = first + from;
            indices[index + 1] = first + corner;
            indices[index + 2] = indices[index + 4] = first + corner + 1;
            indices[index + 5] = first + to;
            corner += 2;
            index += 6;
        }

        Corner Corner(in Point point, Vector2 at, Colour colour) =>
            painter.At(
                at.X,
                at.Y,
                region.U0 + (region.U1 - region.U0) * point.Uv.X,
                region.V1 + (region.V0 - region.V1) * point.Uv.Y,
                colour.Pack(painter.GroupAlpha),
                grey,
                flat
            );
    }

    /// <summary>An edge that another triangle has the other way round lies inside.</summary>
    private void AddEdge(int from, int to)
    {
        var (a, b) = (points[from].Place, points[to].Place);
        if (!edges.Remove((b, a)))
            edges[(a, b)] = (from, to);
    }
}
