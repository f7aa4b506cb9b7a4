using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using SkiaSharp;

namespace Brelvox.Engine.Text;

/// <summary>A painted letter and where its upper left corner lies from its origin, in pixels (y up). White, to be tinted.</summary>
internal readonly record struct PaintedGlyph(AtlasPlace? Place, int Left, int Top);

/// <summary>Letters painted once for each font, pixel size and outline. Its users hold <see cref="Gate"/>.</summary>
internal static class GlyphAtlas
{
    /// <summary>Small letters are painted at four places within a pixel, so that they stand evenly.</summary>
    public const int PlacesInPixel = 4;

    /// <summary>Sizes and outlines count in eighths of a pixel.</summary>
    private const float Fine = 8;

    private const float LargestFinelyPlaced = 48;

    public static readonly Lock Gate = new();

    private static readonly Atlas Atlas = new(pageSize: 1024, pagesToKeep: 2, PageKind.Patched);
    private static readonly Dictionary<Key, PaintedGlyph> Painted = [];

    private readonly record struct Key(int Face, uint Glyph, int Size, int Outline, int PlaceInPixel);

    /// <param name="x">Where the letter's origin will stand, in pixels; becomes the whole pixel that the painted letter counts from.</param>
    public static PaintedGlyph Get(FontFace face, uint glyph, float pixels, float outline, ref float x)
    {
        var whole = MathF.Floor(x + 0.5f / PlacesInPixel);
        var place = (int)((x - whole + 0.5f / PlacesInPixel) * PlacesInPixel);
        if (pixels > LargestFinelyPlaced)
            (whole, place) = (MathF.Round(x), 0);
        x = whole;

        var key = new Key(face.Id, glyph, (int)MathF.Round(pixels * Fine), (int)MathF.Round(outline * Fine), place);
        if (Painted.TryGetValue(key, out var painted) && painted.Place is not { Alive: false })
        {
            // Or the next letter of the same text might take its room.
            painted.Place?.LastUsed = PaintScale.Frame;
            return painted;
        }
        if (Painted.Count == Painted.Capacity)
            ForgetLost();
        return Painted[key] = Paint(face, key);
    }

    private static void ForgetLost()
    {
        foreach (var (key, painted) in Painted)
            if (painted.Place is { Alive: false })
                Painted.Remove(key);
    }

    private static PaintedGlyph Paint(FontFace face, Key key)
    {
        using var path = face.Outline(key.Glyph, key.Size / Fine);
        if (path is null || path.IsEmpty)
            return default;
        var around = key.Outline / Fine;
        var shift = (float)key.PlaceInPixel / PlacesInPixel;
        var bounds = path.Bounds;
        var left = (int)MathF.Floor(bounds.Left + shift - around);
        var top = (int)MathF.Floor(bounds.Top - around);
        var width = (int)MathF.Ceiling(bounds.Right + shift + around) - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + around) - top;

        var place = Atlas.Add(width, height);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = around > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = around * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        // The margin may hold the rest of an earlier letter. A huge one has a page of its own, and no margin.
        var margin = Math.Min(place.Area.X, Atlas.Margin);
        var piece = new TexturePage(width + 2 * margin, height + 2 * margin);
        piece.Paint(
            new PixelArea(0, 0, piece.Width, piece.Height),
            canvas =>
            {
                canvas.Translate(margin + shift - left, margin - top);
                canvas.DrawPath(path, paint);
            }
        );
        place.Page.Add(new Patch(place.Area.X - margin, place.Area.Y - margin, piece));
        return new PaintedGlyph(place, left, -top);
    }
}
