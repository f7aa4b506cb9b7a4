using System.Numerics;
using SkiaSharp;

namespace Brelvox.Engine.Art;

/// <summary>Finds the polygons around what a drawing covers.</summary>
public static class PictureOutline
{
    private const int LongestSide = 256;

    /// <summary>From which opacity on (0 to 255) something is solid, and can be seen at all.</summary>
    private const float Solid = 127.5f,
        Visible = 3.5f;

    private const float Tolerance = 0.35f;

    public static readonly IReadOnlyList<Vector2[]> Full =
    [
        [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
    ];

    private static readonly (int X, int Y)[] CellCorners = [(0, 0), (1, 0), (1, 1), (0, 1)];

    public static bool Contains(IReadOnlyList<Vector2[]> polygons, Vector2 point)
    {
        var inside = false;
        foreach (var polygon in polygons)
        {
            var last = polygon[^1];
            foreach (var corner in polygon)
            {
                if (
                    corner.Y > point.Y != last.Y > point.Y
                    && point.X < corner.X + (point.Y - corner.Y) / (last.Y - corner.Y) * (last.X - corner.X)
                )
                    inside = !inside;
                last = corner;
            }
        }
        return inside;
    }

    /// <param name="draw">Draws the picture in its natural size.</param>
    /// <param name="withHalo">Shadows, lights and other faint parts count too.</param>
    public static List<Vector2[]> Trace(Vector2 size, Action<SKCanvas> draw, bool withHalo = false)
    {
        var scale = MathF.Min(1, LongestSide / MathF.Max(size.X, size.Y));
        // One empty pixel all around, so that every polygon closes.
        var width = (int)MathF.Ceiling(size.X * scale) + 2;
        var height = (int)MathF.Ceiling(size.Y * scale) + 2;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.ClipRect(new SKRect(1, 1, width - 1, height - 1));
            canvas.Translate(1, 1);
            canvas.Scale((width - 2) / size.X, (height - 2) / size.Y);
            draw(canvas);
        }
        return Polygons(bitmap.GetPixelSpan(), bitmap.RowBytes, width, height, withHalo ? Visible : Solid);
    }

    /// <summary>
    /// Walks over the squares between four neighbouring pixels. An outline crosses a square from a side where the way round its corners comes in to the next one where it goes out;
    /// the neighbour sees that side the other way round, so the pieces join by themselves.
    /// </summary>
    private static List<Vector2[]> Polygons(ReadOnlySpan<byte> alpha, int stride, int width, int height, float threshold)
    {
        var next = new Dictionary<int, (int Side, Vector2 Point)>();
        for (var y = 0; y < height - 1; y++)
        for (var x = 0; x < width - 1; x++)
        for (var corner = 0; corner < 4; corner++)
        {
            if (!Crosses(alpha, corner, inwards: true, out var from, out _))
                continue;
            var end = corner + 1;
            int to;
            Vector2 point;
            while (!Crosses(alpha, end, inwards: false, out to, out point))
                end++;
            next[from] = (to, point);

            bool Crosses(ReadOnlySpan<byte> alpha, int first, bool inwards, out int side, out Vector2 at)
            {
                var (ax, ay) = (x + CellCorners[first & 3].X, y + CellCorners[first & 3].Y);
                var (bx, by) = (x + CellCorners[first + 1 & 3].X, y + CellCorners[first + 1 & 3].Y);
                float a = alpha[ay * stride + ax],
                    b = alpha[by * stride + bx];
                side = (Math.Min(ay, by) * width + Math.Min(ax, bx)) * 2 + (ax == bx ? 1 : 0);
                at = default;
                if (a > threshold == b > threshold || b > threshold != inwards)
                    return false;
                at = Vector2.Lerp(new Vector2(ax, ay), new Vector2(bx, by), (threshold - a) / (b - a));
                return true;
            }
        }

        var polygons = new List<Vector2[]>();
        while (next.Count > 0)
        {
            var points = new List<Vector2>();
            var side = next.Keys.First();
            while (next.Remove(side, out var step))
            {
                points.Add(step.Point);
                side = step.Side;
            }
            var kept = Simplify(points);
            // Pixel centres lie half a pixel inside, and the picture starts one pixel in.
            if (kept.Count >= 3)
                polygons.Add([.. kept.Select(p => new Vector2((p.X - 0.5f) / (width - 2), 1 - (p.Y - 0.5f) / (height - 2)))]);
        }
        return polygons;
    }

    private static List<Vector2> Simplify(List<Vector2> ring)
    {
        var farthest = 0;
        for (var i = 1; i < ring.Count; i++)
            if (Vector2.DistanceSquared(ring[i], ring[0]) > Vector2.DistanceSquared(ring[farthest], ring[0]))
                farthest = i;
        var kept = new List<Vector2>();
        ring.Add(ring[0]);
        Keep(0, farthest);
        Keep(farthest, ring.Count - 1);
        return kept;

        void Keep(int first, int last)
        {
            var (most, distance) = (0, Tolerance);
            var along = ring[last] - ring[first];
            var length = MathF.Max(along.Length(), 0.0001f);
            for (var i = first + 1; i < last; i++)
            {
                var off = ring[i] - ring[first];
                var away = MathF.Abs(Vector2.Cross(along, off)) / length;
                if (away > distance)
                    (most, distance) = (i, away);
            }
            if (most == 0)
            {
                kept.Add(ring[first]);
                return;
            }
            Keep(first, most);
            Keep(most, last);
        }
    }
}
