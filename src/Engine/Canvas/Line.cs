/*
 * Turns a list of points into a band of triangles as wide as Width. Build runs when the base class
 * needs the mesh after a Rebuild or a change of size. It copies the points to path without
 * repeats, then walks along them with End, Straight and Bend. These call Cut, which adds a left
 * and a right corner and joins them to the cut before. They share mesh, last and covered, so they
 * must run in the order of the line.
 */
using System.Numerics;

namespace Brelvox.Engine.Canvas;

/// <summary>A line through any number of points, round at its ends and corners. A picture is laid along it again and again; such a line ends straight.</summary>
public sealed class Line : PointGraphic
{
    /// <summary>A bend of so few degrees looks the same when it is not rounded.</summary>
    private const float SlightTurn = 10;

    /// <summary>
    /// Neighbours lie more than 0.01 apart, so directions and lengths can be divided by safely.
    /// </summary>
    private readonly List<Vector2> path = [];
    private FlatMesh mesh = null!;
    /// <summary>
    /// Mesh indices of the latest cut; null where nothing is to be joined, at the start and after a
    /// picture's seam.
    /// </summary>
    private (int Left, int Right)? last;
    /// <summary>
    /// Length already used of the current picture; Cut turns it into the U coordinate.
    /// </summary>
    private float covered;

    public Line() => CatchesPointer = false;

    public float Width
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    } = 10;

    /// <summary>Leads back to its first point.</summary>
    public bool IsClosed
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    private float Half => Width / 2;

    /// <summary>How much of the line one picture takes.</summary>
    private float Piece => Picture is { Size: { X: > 0, Y: > 0 } size } ? size.X / size.Y * Width : float.PositiveInfinity;

    protected override void Build(FlatMesh mesh)
    {
        this.mesh = mesh;
        (last, covered) = (null, 0);
        path.Clear();
        foreach (var point in Points)
            if (path.Count == 0 || Vector2.DistanceSquared(path[^1], point) > 1e-4f)
                path.Add(point);
        if (IsClosed && path.Count > 2)
        {
            // A last point that repeats the first would leave the closing stretch without length.
            if (Vector2.DistanceSquared(path[^1], path[0]) < 1e-4f)
                path.RemoveAt(path.Count - 1);
            var first = mesh.CornerCount;
            Bend(path.Count - 1, 0, 1);
            for (var i = 1; i <= path.Count; i++)
            {
                Straight(path[i - 1], path[i % path.Count]);
                if (i < path.Count)
                    Bend(i - 1, i, (i + 1) % path.Count);
            }
            // Closes the ring at the place of the first cut, but with new corners, as the picture
            // may have got to another share by now.
            Cut(mesh[first], mesh[first + 1]);
        }
        else if (path.Count > 0)
        {
            // A single point has no direction, so any will do: without a picture the two ends make
            // a full disc.
            End(path[0], path.Count > 1 ? Way(0, 1) : Vector2.UnitX, -90, 0);
            for (var i = 1; i < path.Count; i++)
            {
                Straight(path[i - 1], path[i]);
                if (i < path.Count - 1)
                    Bend(i - 1, i, i + 1);
            }
            End(path[^1], path.Count > 1 ? Way(path.Count - 2, path.Count - 1) : Vector2.UnitX, 0, 90);
        }
    }

    private Vector2 Way(int from, int to) => Vector2.Normalize(path[to] - path[from]);

    private static Vector2 Left(Vector2 way) => new(-way.Y, way.X);

    /// <summary>Half a disc, cut across the line from its tip (-90 degrees) to its middle, or on to the other tip.</summary>
    private void End(Vector2 at, Vector2 way, float from, float to)
    {
        var steps = Picture is null ? Arc.Steps(Half) : 1;
        for (var i = 0; i <= steps; i++)
        {
            // With a picture only the cut at 0 degrees remains, straight across the end point.
            if (Picture is not null && from + (to - from) * i != 0)
                continue;
            var bow = Arc.Way(from + (to - from) * i / steps) * Half;
            Cut(at + way * bow.Y + Left(way) * bow.X, at + way * bow.Y - Left(way) * bow.X);
        }
    }

    private void Straight(Vector2 from, Vector2 to)
    {
        var length = Vector2.Distance(from, to);
        var way = (to - from) / length;
        // Two cuts at each seam let U jump from 1 back to 0. With pieces of 40, a stretch of 100
        // has seams at 40 and 80 and leaves 20 covered. The cut at its far end is left to the
        // Bend, End or closing Cut that follows.
        while (covered + length > Piece)
        {
            length -= Piece - covered;
            var (seam, side) = (to - way * length, Left(way) * Half);
            covered = Piece;
            Cut(seam + side, seam - side);
            (last, covered) = (null, 0);
            Cut(seam + side, seam - side);
        }
        covered += length;
    }

    /// <summary>One side turns about a single point, the other makes a round corner.</summary>
    private void Bend(int before, int corner, int after)
    {
        var (at, way, newWay) = (path[corner], Way(before, corner), Way(corner, after));
        // In degrees, positive for a turn to the left.
        var turn = MathF.Atan2(Vector2.Cross(way, newWay), Vector2.Dot(way, newWay)) * 180 / MathF.PI;
        var inner = Left(way) + Left(newWay);
        if (MathF.Abs(turn) < SlightTurn)
        {
            inner *= Width / inner.LengthSquared();
            Cut(at + inner, at - inner);
            return;
        }
        var room = MathF.Min(Vector2.Distance(path[before], at), Vector2.Distance(at, path[after]));
        // Puts the inner point where the two inner edges meet, but no farther away than the
        // shorter neighbouring stretch is long. For 90 degrees and a Width of 10 that is 7.07 from
        // the corner. When the line turns straight back the sum is almost zero, and the point
        // stays on the corner.
        inner *= inner.LengthSquared() < 1e-4f ? 0 : MathF.Min(Width / inner.LengthSquared(), room / inner.Length());
        var start = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        var steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(turn) / 90 * Arc.Steps(Half)));
        for (var i = 0; i <= steps; i++)
        {
            var outer = Left(Arc.Way(start + turn * i / steps)) * Half;
            if (turn > 0)
                Cut(at + inner, at - outer);
            else
                Cut(at + outer, at - inner);
        }
    }

    /// <summary>Goes on to a line across.</summary>
    private void Cut(Vector2 left, Vector2 right)
    {
        // Bends leave covered alone, so one column of the picture spans the whole corner.
        var share = float.IsInfinity(Piece) ? 0 : covered / Piece;
        var now = (Left: mesh.Add(left, new Vector2(share, 1)), Right: mesh.Add(right, new Vector2(share, 0)));
        if (last is { } old)
        {
            mesh.Triangle(old.Left, old.Right, now.Right);
            mesh.Triangle(old.Left, now.Right, now.Left);
        }
        last = now;
    }
}
