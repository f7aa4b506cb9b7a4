using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Brelvox.Engine.Text;

/// <summary>One weight of a font: what HarfBuzz needs to place its letters and Skia to paint them.</summary>
internal sealed class FontFace
{
    /// <summary>In shares of the size. Some fonts of Windows leave no room at all between the letters of two lines.</summary>
    private const float LeastHeight = 1.4f;

    private static int made;

    private readonly SKFont font;
    private readonly float unitsPerEm;

    public FontFace(SKTypeface typeface, FontWeight weight)
    {
        Id = Interlocked.Increment(ref made);
        Name = typeface.FamilyName;
        font = new SKFont(typeface)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
            // A weight that is not installed is made from a lighter one.
            Embolden =
                weight == FontWeight.Black ? typeface.FontWeight < (int)weight : weight == FontWeight.Bold && !typeface.IsBold,
        };
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        Shaper = new Font(face);
        unitsPerEm = face.UnitsPerEm;

        font.Size = 100;
        var metrics = font.Metrics;
        var whole = MathF.Max((metrics.Descent - metrics.Ascent) / 100, LeastHeight);
        var middle = metrics.CapHeight / 200;
        // The heights in the font leave room for the rarest marks; these look right in a button.
        Ascent = whole * 0.4f + middle;
        Descent = whole * 0.4f - middle;
        LineHeight = whole * 0.9f;
    }

    public int Id { get; }
    public string Name { get; }
    public Font Shaper { get; }

    /// <summary>Room above and below the base line in shares of the size; the middle of the letters lies halfway.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    /// <summary>From one base line to the next.</summary>
    public float LineHeight { get; }

    public bool Has(int codepoint) => Shaper.TryGetNominalGlyph(codepoint, out _);

    /// <summary>From the font's own measure to shares of the size.</summary>
    public float ToEm(int units) => units / unitsPerEm;

    public SKPath? Outline(uint glyph, float pixels)
    {
        font.Size = pixels;
        return font.GetGlyphPath((ushort)glyph);
    }
}
