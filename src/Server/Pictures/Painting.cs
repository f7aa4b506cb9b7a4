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

    public Painting Fill(SKPath shape, int colour, float strength = 1) => Fill(shape, colour, colour, strength);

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

    public byte[] ToPng()
    {
        using var pixels = surface.PeekPixels();
        // Quick rather than small: it never leaves this computer.
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        return png.ToArray();
    }

    public void Dispose() => surface.Dispose();

    private static SKColor Colour(int rgb, float strength) => new SKColor((uint)rgb).WithAlpha((byte)(strength * 255));
}
