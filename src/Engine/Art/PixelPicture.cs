using System.Numerics;
using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;
using SkiaSharp;

namespace Brelvox.Engine.Art;

/// <summary>A picture with pixels of its own: a drawing pad, a photo from a server. Pixels count from the lower left corner.</summary>
public sealed class PixelPicture : Picture
{
    private const int LongestSide = 4096;

    private readonly float pixelsPerUnit;
    private readonly Lazy<TexturePage> page;
    private DrawnPicture? small;

    /// <summary>The file it was read from, as long as nothing is drawn on it: encoding it anew would take several frames.</summary>
    private byte[]? png;

    private bool isReleased;

    public PixelPicture(int width, int height, float pixelsPerUnit = 1)
    {
        this.pixelsPerUnit = pixelsPerUnit;
        (Width, Height) = (width, height);
        page = new(new TexturePage(width, height));
    }

    /// <summary>Many a file is only passed on, so it is decoded when somebody first wants its pixels.</summary>
    private PixelPicture(int width, int height, byte[] file)
    {
        pixelsPerUnit = 1;
        (Width, Height) = (width, height);
        page = new(() => Decode(file));
    }

    public TexturePage Page => page.Value;
    public int Width { get; }
    public int Height { get; }

    public override Vector2 Size => new Vector2(Width, Height) / pixelsPerUnit;
    public override bool Alive => !isReleased;

    /// <summary>Shown at less than half its size it would flicker, so it is painted smaller first.</summary>
    public override PictureRegion At(float pixelsPerUnit, float fullGrown)
    {
        if (!Alive || pixelsPerUnit > this.pixelsPerUnit / 2)
            return new(Page, 0, 0, 1, 1);
        return (small ??= new DrawnPicture(Size, DrawOn)).At(pixelsPerUnit, fullGrown);
    }

    public Colour this[int x, int y]
    {
        get
        {
            if (!Alive)
                return Colour.Clear;
            var pixel = Row(y)[x];
            var alpha = pixel >> 24;
            if (alpha == 0)
                return Colour.Clear;
            return new Colour(
                (float)(pixel & 0xff) / alpha,
                (float)(pixel >> 8 & 0xff) / alpha,
                (float)(pixel >> 16 & 0xff) / alpha,
                alpha / 255f
            );
        }
        set => Fill(x, y, 1, 1, value);
    }

    /// <summary>Sets all pixels of a rectangle; what lies outside the picture is left out.</summary>
    public void Fill(int x, int y, int width, int height, Colour colour)
    {
        var (left, right) = (Math.Max(x, 0), Math.Min(x + width, Width));
        var (bottom, top) = (Math.Max(y, 0), Math.Min(y + height, Height));
        if (!Alive || left >= right || bottom >= top)
            return;
        png = null;
        var packed = colour.Pack();
        for (var row = bottom; row < top; row++)
            Row(row)[left..right].Fill(packed);
        Page.MarkChanged(left, Height - top, right - left, top - bottom);
        small?.Repaint();
    }

    public void Clear() => Fill(0, 0, Width, Height, Colour.Clear);

    /// <summary>Draws over what is there, in units, from the upper left corner, y down.</summary>
    public void Draw(Action<SKCanvas> draw)
    {
        if (!Alive)
            return;
        png = null;
        Page.Paint(
            new PixelArea(0, 0, Width, Height),
            canvas =>
            {
                canvas.Scale(pixelsPerUnit);
                draw(canvas);
            },
            clear: false
        );
        small?.Repaint();
    }

    /// <returns>Null when these bytes are no picture (PNG, JPEG or WebP) or a monstrous one.</returns>
    public static PixelPicture? Read(ReadOnlySpan<byte> file, string name = "")
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width is < 1 or > LongestSide || codec.Info.Height is < 1 or > LongestSide)
            return null;
        using var image = SKImage.FromEncodedData(data);
        if (image is null)
            return null;
        var bytes = file.ToArray();
        var picture = new PixelPicture(image.Width, image.Height, bytes) { Name = name };
        if (codec.EncodedFormat == SKEncodedImageFormat.Png && file[..^4].EndsWith("IEND"u8))
            picture.png = bytes;
        return picture;
    }

    public byte[] ToPng()
    {
        if (png is not null)
            return png;
        using var image = Image();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Frees the pixels; whoever still shows the picture draws nothing.</summary>
    public void Release()
    {
        isReleased = true;
        if (page.IsValueCreated)
            Page.Release();
        small?.Release();
    }

    private TexturePage Decode(byte[] file)
    {
        var decoded = new TexturePage(Width, Height);
        if (isReleased)
        {
            decoded.Release();
            return decoded;
        }
        using var image = SKImage.FromEncodedData(file);
        decoded.Paint(
            new PixelArea(0, 0, Width, Height),
            canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default),
            clear: false
        );
        return decoded;
    }

    private void DrawOn(SKCanvas canvas)
    {
        using var image = Image();
        canvas.DrawImage(
            image,
            new SKRect(0, 0, Size.X, Size.Y),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
    }

    private unsafe SKImage Image()
    {
        ObjectDisposedException.ThrowIf(!Alive, this);
        fixed (byte* pixels = Page.Pixels)
            return SKImage.FromPixelCopy(
                new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul),
                (nint)pixels,
                Width * 4
            );
    }

    private Span<uint> Row(int y) => MemoryMarshal.Cast<byte, uint>(Page.Pixels.AsSpan()).Slice((Height - 1 - y) * Width, Width);
}
