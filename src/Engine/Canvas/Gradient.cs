using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>Tints what its own object shows, from one colour at the upper edge to another at the lower one.</summary>
public sealed class Gradient : Component
{
    public Colour Top { get; set; } = Colour.White;

    public Colour Bottom { get; set; } = Colour.White;

    /// <param name="corners">As drawn, on the canvas.</param>
    internal void Tint(Span<Corner> corners, in Matrix4x4 toCanvas)
    {
        var box = Node.Box;
        Vector2 low = Painter.Through(new Vector2(0, box.Min.Y), toCanvas),
            up = Painter.Through(new Vector2(0, box.Max.Y), toCanvas) - low;
        foreach (ref var corner in corners)
        {
            var share = Vector2.Dot(new Vector2(corner.X, corner.Y) - low, up) / MathF.Max(up.LengthSquared(), 1e-6f);
            var tint = Colour.Lerp(Bottom, Top, Math.Clamp(share, 0, 1));
            corner = corner with { Colour = Multiply(corner.Colour, tint) };
        }
    }

    /// <summary>The corner's colour is premultiplied, so the tint's opacity counts for all parts.</summary>
    private static uint Multiply(uint packed, Colour tint)
    {
        return Part(0, tint.R) | Part(8, tint.G) | Part(16, tint.B) | Part(24, 1);

        uint Part(int shift, float share) => (uint)((packed >> shift & 0xff) * share * tint.A + 0.5f) << shift;
    }
}
