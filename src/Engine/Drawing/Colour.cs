/*
 * Holds a colour as four floats, reads it from hex text and packs it into 32 bits for drawing.
 * Arithmetic works on plain values; only Pack multiplies by opacity, and Thin expects its result.
 */
using System.Globalization;
using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>Red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1f)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, so that a Lerp from white to it fades without darkening.
    /// </summary>
    public static readonly Colour Clear = new(1, 1, 1, 0);

    /// <summary>From "#rrggbb" or "#rrggbbaa"; the "#" may be missing.</summary>
    public static Colour Hex(string text) =>
        TryHex(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour like #24407a.");

    public static bool TryHex(ReadOnlySpan<char> text, out Colour colour)
    {
        // Also what the caller gets when the text is refused.
        colour = White;
        text = text.TrimStart('#');
        if (
            text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)
        )
            return false;
        // Six digits get full opacity as their last byte: 24407a becomes 24407aff, so both lengths
        // are split alike.
        if (text.Length == 6)
            bits = bits << 8 | 0xff;
        colour = new Colour((bits >> 24) / 255f, (bits >> 16 & 0xff) / 255f, (bits >> 8 & 0xff) / 255f, (bits & 0xff) / 255f);
        return true;
    }

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Does not clamp t; beyond 0 to 1 it runs past both colours.
    /// </summary>
    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public Vector4 ToVector4() => new(R, G, B, A);

    /// <summary>Premultiplied bytes in the order red, green, blue, alpha as they lie in memory.</summary>
    public uint Pack(float alpha = 1f)
    {
        // Clamped before it scales the others. Colour (1, 0.5, 0, 0.5) gives the bytes 128, 64, 0,
        // 128.
        var a = Math.Clamp(A * alpha, 0, 1);
        return Byte(R * a) | Byte(G * a) << 8 | Byte(B * a) << 16 | Byte(a) << 24;
    }

    /// <summary>A packed colour, more see-through than before.</summary>
    internal static uint Thin(uint packed, float opacity)
    {
        // Scales all four parts, as premultiplied colours need. Opacity must stay within 0 to 1,
        // or a part could spill into its neighbour.
        uint Part(int shift) => (uint)((packed >> shift & 0xff) * opacity + 0.5f) << shift;
        return Part(0) | Part(8) | Part(16) | Part(24);
    }

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255f + 0.5f);
}
