/*
 * Clips the flat triangles of a draw list against the triangles of a shape and fades what is left
 * by the shape's alpha. The public Cut fills Holes from the shape, then hands each triangle either
 * to the private Cut, which keeps what lies inside, or to CutOut, which keeps the rest. Both clip
 * with KeepLeftOf and append their pieces to the list, and the command is then pointed at these
 * new indices. Holes is static and refilled by each call, so two cuts must not run at the same
 * time.
 */
using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>Cuts flat triangles to a shape that is itself made of triangles. Where the shape is faint, what is left becomes faint too.</summary>
internal static class ShapeCutter
{
    /// <summary>
    /// A corner unpacked to floats, so that Between can blend each value along a cut edge. Colour
    /// holds the four bytes as 0 to 255, the lowest in X and alpha in W.
    /// </summary>
    private readonly record struct Point(Vector2 At, Vector2 Uv, Vector4 Colour, Vector2 Look)
    {
        public static Point From(in Corner corner) =>
            new(
                new Vector2(corner.X, corner.Y),
                new Vector2(corner.U, corner.V),
                new Vector4(corner.Colour & 0xff, corner.Colour >> 8 & 0xff, corner.Colour >> 16 & 0xff, corner.Colour >> 24),
                new Vector2(corner.Grey, corner.Flat)
            );

        public static Point Between(in Point a, in Point b, float share) =>
            new(
                Vector2.Lerp(a.At, b.At, share),
                Vector2.Lerp(a.Uv, b.Uv, share),
                Vector4.Lerp(a.Colour, b.Colour, share),
                Vector2.Lerp(a.Look, b.Look, share)
            );

        public Corner ToCorner(float opacity)
        {
            // The cast drops the fraction, so the added half makes it round: 255 at opacity 0.5
            // gives 127.5 + 0.5 = 128. Opacity must lie between 0 and 1, or a channel would spill
            // into the next byte.
            var colour = Colour * opacity + new Vector4(0.5f);
            return new Corner(
                At.X,
                At.Y,
                Uv.X,
                Uv.Y,
                (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)colour.W << 24,
                Look.X,
                Look.Y
            );
        }
    }

    /// <summary>A triangle with its corners counter-clockwise, and how much it lets through at each.</summary>
    private readonly record struct Hole(Vector2 A, Vector2 B, Vector2 C, Vector3 Opacity)
    {
        public float OpacityAt(Vector2 point)
        {
            // A corner's share is the triangle between the point and the opposite side, divided by
            // the whole: 1 at that corner, a third for each at the centroid. The public Cut drops
            // triangles with hardly any area, so the divisor is not zero. Rounding can put a point
            // slightly outside, hence the clamp.
            var shares =
                new Vector3(Vector2.Cross(C - B, point - B), Vector2.Cross(A - C, point - C), Vector2.Cross(B - A, point - A))
                / Vector2.Cross(B - A, C - A);
            return Math.Clamp(Vector3.Dot(shares, Opacity), 0, 1);
        }
    }

    private static readonly List<Hole> Holes = [];

    /// <summary>Everything from this command on.</summary>
    /// <param name="keepsOutside">Keeps what the shape would take away, and the other way round.</param>
    public static void Cut(DrawList list, int firstCommand, DrawList shape, bool keepsOutside)
    {
        Holes.Clear();
        for (var i = 0; i < shape.Indices.Length; i += 3)
        {
            var (a, b, c) = (
                shape.Corners[shape.Indices[i]],
                shape.Corners[shape.Indices[i + 1]],
                shape.Corners[shape.Indices[i + 2]]
            );
            var hole = new Hole(
                new(a.X, a.Y),
                new(b.X, b.Y),
                new(c.X, c.Y),
                new Vector3(a.Colour >> 24, b.Colour >> 24, c.Colour >> 24) / 255
            );
            // Twice the signed area, negative when clockwise. KeepLeftOf takes left as inside, so
            // B and C then change places, and their opacities with them.
            var area = Vector2.Cross(hole.B - hole.A, hole.C - hole.A);
            if (area < 0)
                hole = new Hole(hole.A, hole.C, hole.B, new Vector3(hole.Opacity.X, hole.Opacity.Z, hole.Opacity.Y));
            if (MathF.Abs(area) > 1e-4f)
                Holes.Add(hole);
        }
        foreach (ref var command in list.CommandsFrom(firstCommand))
        {
            if (command.Kind != DrawKind.Flat)
                continue;
            // New triangles go behind all indices so far, and the command keeps its old range
            // until its last triangle is read. If nothing is left, its count becomes zero.
            var start = list.Indices.Length;
            for (var i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 3)
            {
                var a = Point.From(list.Corners[list.Indices[i]]);
                var b = Point.From(list.Corners[list.Indices[i + 1]]);
                var c = Point.From(list.Corners[list.Indices[i + 2]]);
                if (keepsOutside)
                    CutOut(list, [a, b, c], 0);
                else
                    Cut(list, a, b, c);
            }
            (command.FirstIndex, command.IndexCount) = (start, list.Indices.Length - start);
        }
    }

    private static void Cut(DrawList list, in Point a, in Point b, in Point c)
    {
        // Three lines add at most one corner each to a triangle, so 6 places are needed. The
        // buffers take turns because a cut must not overwrite what it still reads; the third cut
        // ends in next.
        Span<Point> left = stackalloc Point[8],
            next = stackalloc Point[8];
        Vector2 min = Vector2.Min(a.At, Vector2.Min(b.At, c.At)),
            max = Vector2.Max(a.At, Vector2.Max(b.At, c.At));
        foreach (var hole in Holes)
        {
            Vector2 low = Vector2.Min(hole.A, Vector2.Min(hole.B, hole.C)),
                high = Vector2.Max(hole.A, Vector2.Max(hole.B, hole.C));
            if (low.X >= max.X || low.Y >= max.Y || high.X <= min.X || high.Y <= min.Y)
                continue;
            (left[0], left[1], left[2]) = (a, b, c);
            var count = KeepLeftOf(hole.A, hole.B, left[..3], next);
            count = KeepLeftOf(hole.B, hole.C, next[..count], left);
            count = KeepLeftOf(hole.C, hole.A, left[..count], next);
            if (count < 3)
                continue;
            var corners = list.AddFan(count);
            for (var i = 0; i < count; i++)
                corners[i] = next[i].ToCorner(hole.OpacityAt(next[i].At));
        }
    }

    /// <summary>Takes the holes from this one on out of a convex piece. What lies beyond each edge of a hole is a convex piece again.</summary>
    private static void CutOut(DrawList list, ReadOnlySpan<Point> piece, int firstHole)
    {
        if (IsSliver(piece))
            return;
        var room = piece.Length * 2 + 6;
        Span<Point> pastA = stackalloc Point[room],
            pastB = stackalloc Point[room],
            part = stackalloc Point[room];
        for (var index = firstHole; index < Holes.Count; index++)
        {
            var hole = Holes[index];
            var withinOne = pastA[..KeepLeftOf(hole.A, hole.B, piece, pastA)];
            var withinTwo = pastB[..KeepLeftOf(hole.B, hole.C, withinOne, pastB)];
            var within = part[..KeepLeftOf(hole.C, hole.A, withinTwo, part)];
            if (IsSliver(within))
                continue;
            // The part inside the hole gets the opposite opacity and is finished: later holes do
            // not cut it again. It must be written out before its buffer, part, is reused below.
            var fringe = list.AddFan(within.Length);
            for (var i = 0; i < within.Length; i++)
                fringe[i] = within[i].ToCorner(1 - hole.OpacityAt(within[i].At));
            // The rest is split without overlap: beyond the first edge, then within it but beyond
            // the second, then within both but beyond the third. An edge given backwards keeps its
            // other side. Each call starts at a later hole, so the recursion ends.
            CutOut(list, part[..KeepLeftOf(hole.B, hole.A, piece, part)], index + 1);
            CutOut(list, part[..KeepLeftOf(hole.C, hole.B, withinOne, part)], index + 1);
            CutOut(list, part[..KeepLeftOf(hole.A, hole.C, withinTwo, part)], index + 1);
            return;
        }
        var corners = list.AddFan(piece.Length);
        for (var i = 0; i < piece.Length; i++)
            corners[i] = piece[i].ToCorner(1);
    }

    /// <summary>Too thin to be seen. Such pieces lie along every edge that two holes share, and cutting them on would multiply them.</summary>
    private static bool IsSliver(ReadOnlySpan<Point> piece)
    {
        const float LeastArea = 0.01f;
        var twice = 0f;
        // A fan from the first corner adds up to twice the signed area. Fewer than three corners
        // give zero, so an empty piece counts as a sliver too.
        for (var i = 2; i < piece.Length; i++)
            twice += Vector2.Cross(piece[i - 1].At - piece[0].At, piece[i].At - piece[0].At);
        return MathF.Abs(twice) < 2 * LeastArea;
    }

    /// <summary>What of a convex shape lies to the left of a line.</summary>
    private static int KeepLeftOf(Vector2 from, Vector2 to, ReadOnlySpan<Point> shape, Span<Point> kept)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            ref readonly var point = ref shape[i];
            ref readonly var next = ref shape[(i + 1) % shape.Length];
            float side = Vector2.Cross(to - from, point.At - from),
                nextSide = Vector2.Cross(to - from, next.At - from);
            if (side >= 0)
                kept[count++] = point;
            // Here one side is at least 0 and the other below it, so the divisor is not zero. With
            // sides of 3 and -1 the new corner lies 3 / 4 of the way to next.
            if (side >= 0 != nextSide >= 0)
                kept[count++] = Point.Between(point, next, side / (side - nextSide));
        }
        return count;
    }
}
