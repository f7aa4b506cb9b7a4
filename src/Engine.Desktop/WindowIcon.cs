/*
 * Decodes an ICO stream into one bitmap for each listed size when constructed; Show then hands
 * them to raylib together. The bitmaps own the pixel memory and the raylib images only point into
 * it, so Show has to come before Dispose.
 */
using Raylib_cs;
using SkiaSharp;

namespace Brelvox.Engine.Desktop;

/// <summary>The small picture of a window in its title bar, the taskbar and the list of windows.</summary>
internal sealed unsafe class WindowIcon : IDisposable
{
    private static readonly int[] Sizes = [16, 24, 32, 48, 64, 128];

    private readonly SKBitmap[] pictures;

    /// <param name="file">An ICO file that has these sizes.</param>
    public WindowIcon(Stream file)
    {
        using var data = SKData.Create(file);
        using var codec = SKCodec.Create(data);
        pictures = [.. Sizes.Select(size => Read(codec, size))];
    }

    public void Show()
    {
        var images = Array.ConvertAll(pictures, ToImage);
        fixed (Image* first = images)
            Raylib.SetWindowIcons(first, images.Length);
    }

    public void Dispose()
    {
        foreach (var picture in pictures)
            picture.Dispose();
    }

    private static SKBitmap Read(SKCodec codec, int size)
    {
        // Four bytes per pixel with alpha not multiplied in is the layout ToImage declares to
        // raylib as UncompressedR8G8B8A8. Change one and the other must follow, or the colours
        // come out wrong.
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        codec.GetPixels(picture.Info, picture.GetPixels());
        return picture;
    }

    private static Image ToImage(SKBitmap picture) =>
        new()
        {
            Data = (void*)picture.GetPixels(),
            Width = picture.Width,
            Height = picture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
}
