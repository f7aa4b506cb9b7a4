/*
 * A rectangle of whole pixels whose Right and Top lie just outside it, with the arithmetic to cut,
 * join and measure such rectangles and to make one from fractional bounds.
 */
using System.Numerics;

namespace Brelvox.Engine.Drawing;

public readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;
    public int Right => X + Width;
    public int Top => Y + Height;
    public int Size => IsEmpty ? 0 : Width * Height;

    /// <summary>With room for rounding and for soft edges. The area may be endless.</summary>
    public static PixelArea Around(Area area)
    {
        const int Room = 2,
            Far = 1 << 14;
        // Clamping keeps endless bounds within what the casts and the sums below can hold.
        var min = Vector2.Clamp(area.Min, new Vector2(-Far), new Vector2(Far));
        var max = Vector2.Clamp(area.Max, new Vector2(-Far), new Vector2(Far));
        var (x, y) = ((int)min.X - Room, (int)min.Y - Room);
        // Bounds from 10.6 to 20.2 give x = 8 and width 15, so pixels 8 to 22.
        return new PixelArea(x, y, (int)max.X + Room + 1 - x, (int)max.Y + Room + 1 - y);
    }

    public bool Overlaps(PixelArea other) => !Common(other).IsEmpty;

    public PixelArea Common(PixelArea other)
    {
        var (x, y) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new PixelArea(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }

    public PixelArea Join(PixelArea other)
    {
        // An empty area must not stretch the result towards its position, so a default one can
        // start a chain of joins.
        if (IsEmpty)
            return other;
        if (other.IsEmpty)
            return this;
        var (x, y) = (Math.Min(X, other.X), Math.Min(Y, other.Y));
        return new PixelArea(x, y, Math.Max(Right, other.Right) - x, Math.Max(Top, other.Top) - y);
    }
}
