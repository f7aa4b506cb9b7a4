using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Brelvox.Server.Pictures;

/// <summary>A picture that changes with the weeks, so that no file could hold it. Colours are 0xRRGGBB; y runs downwards.</summary>
internal sealed class Painting(int width, int height) : IDisposable
{
    public const int Edge = 0x24407a;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));

    /// <summary>For whatever the methods here don't offer.</summary>
    public SKCanvas Canvas => surface.Canvas;

    public Painting Fill(SKPath shape, int top, int bottom, float strength = 1)
    {
        if (top == bottom)
            return Fill(shape, top, strength);
        var box = shape.TightBounds;
        using var gradient = SKShader.CreateLinearGradient(
            new SKPoint(0, box.Top),
            new SKPoint(0, box.Bottom),
            [Colour(top, strength), Colour(bottom, strength)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = gradient };
        Canvas.DrawPath(shape, paint);
        return this;
    }

    /// <summary>Ten times as quick as a gradient.</summary>
    public Painting Fill(SKPath shape, int colour, float strength = 1)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Colour(colour, strength) };
        Canvas.DrawPath(shape, paint);
        return this;
    }

    /// <summary>A shape lit from above, inside a dark edge.</summary>
    public Painting FillEdged(SKPath shape, int top, int bottom, float edge = 6) =>
        Fill(shape, top, bottom).Fill(Shape.Outline(shape, edge), Edge);

    /// <summary>Paints an SVG text, stretched to the size.</summary>
    public Painting Svg(string text, Vector2 centre, Vector2 size)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("The SVG cannot be read.");
        var corner = centre - size / 2;
        var place = SKMatrix.CreateScaleTranslation(
            size.X / picture.CullRect.Width,
            size.Y / picture.CullRect.Height,
            corner.X,
            corner.Y
        );
        Canvas.DrawPicture(picture, in place);
        return this;
    }

    /// <summary>What is painted meanwhile has its (0, 0) at the centre, and is so many times as large.</summary>
    public Painting At(Vector2 centre, float zoom, Action paint)
    {
        Canvas.Save();
        Canvas.Translate(centre.X, centre.Y);
        Canvas.Scale(zoom);
        paint();
        Canvas.Restore();
        return this;
    }

    /// <summary>Ends the painting.</summary>
    public byte[] ToPng()
    {
        using var pixels = surface.PeekPixels();
        Unmultiply(pixels.GetPixelSpan<uint>());
        using var plain = pixels.WithAlphaType(SKAlphaType.Unpremul);
        // Quick rather than small: it never leaves this computer.
        using var png = plain.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        return png.ToArray();
    }

    public void Dispose() => surface.Dispose();

    /// <summary>A PNG holds colours that are not multiplied with their alpha. Skia would divide every pixel, which takes longer than all the rest.</summary>
    private static void Unmultiply(Span<uint> pixels)
    {
        foreach (ref uint pixel in pixels)
        {
            uint alpha = pixel >> 24;
            if (alpha is 0 or 255)
                continue;
            uint plain = alpha << 24;
            for (int shift = 0; shift < 24; shift += 8)
                plain |= Math.Min(255, (((pixel >> shift) & 255) * 255 + alpha / 2) / alpha) << shift;
            pixel = plain;
        }
    }

    private static SKColor Colour(int rgb, float strength) => new SKColor((uint)rgb).WithAlpha((byte)(strength * 255));
}
