/*
 * Rectangle arithmetic on two corners, used for boxes, clips and bounds. Nothing puts the corners
 * in order except Around, so a result may be inside out, which IsEmpty reports.
 */
using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>A rectangle with y up: Min is the lower left corner.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public static Area At(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    public static Area Around(Vector2 a, Vector2 b) => new(Vector2.Min(a, b), Vector2.Max(a, b));

    /// <summary>The smallest that holds them all. There must be at least one.</summary>
    public static Area Around(IEnumerable<Vector2> points) =>
        points.Select(point => new Area(point, point)).Aggregate((area, next) => area.Join(next.Min));

    /// <summary>
    /// Neutral for Common, but its Centre is not a number.
    /// </summary>
    public static Area Everything => new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public Vector2 Size => Max - Min;
    public Vector2 Centre => (Min + Max) / 2;
    public float Width => Max.X - Min.X;
    public float Height => Max.Y - Min.Y;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public Area Move(Vector2 way) => new(Min + way, Max + way);

    public bool Contains(Vector2 p) => p.X >= Min.X && p.X <= Max.X && p.Y >= Min.Y && p.Y <= Max.Y;

    /// <summary>
    /// Areas that merely share an edge do not overlap, though Contains counts points on the edge as
    /// inside.
    /// </summary>
    public bool Overlaps(Area other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    /// <summary>
    /// Without a common part the corners cross: 0 to 2 and 5 to 9 give Min 5 and Max 2, hence
    /// IsEmpty.
    /// </summary>
    public Area Common(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public Area Join(Vector2 point) => new(Vector2.Min(Min, point), Vector2.Max(Max, point));

    public Area Join(Area other) => Join(other.Min).Join(other.Max);

    public Area Grow(float by) => new(Min - new Vector2(by), Max + new Vector2(by));
}
