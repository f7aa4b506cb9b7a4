/*
 * Keeps pictures as PNG bytes in memory and writes them singly or tiled on a sheet. Add takes a
 * picture in and writes it at once if it has a file name; WriteSheet lays out what has gathered
 * since the last sheet and then empties the list. Both save through Write, which turns a failed
 * write into a UsageException.
 */
using Brelvox.Engine.Art;
using SkiaSharp;

namespace Brelvox.Desktop;

/// <summary>The pictures that a script takes, and the sheets that show several at one glance.</summary>
internal sealed class Album
{
    private const int SheetWidth = 1920,
        Gap = 6;

    private readonly List<byte[]> pictures = [];

    /// <param name="file">Empty when it is only wanted on a sheet.</param>
    public void Add(PixelPicture picture, string file)
    {
        pictures.Add(picture.ToPng());
        // The album takes the picture over: the caller must not use it after Add.
        picture.Release();
        if (file != "")
            Write(file, pictures[^1]);
    }

    /// <summary>As PNG, or much smaller as JPEG when the name ends so.</summary>
    public void WriteSheet(string file, int columns)
    {
        if (pictures.Count == 0)
            throw new UsageException($"There is no picture yet for the sheet {file}.");
        using var first = SKImage.FromEncodedData(pictures[0]);
        // A cell is a picture and one gap; the gap taken off first is the right margin. Three
        // columns: (1920 - 6) / 3 = 638, so a picture is 632 wide.
        var width = (SheetWidth - Gap) / columns;
        // The first picture sets the shape of all cells, and others are stretched to it.
        var height = (width - Gap) * first.Height / first.Width + Gap;
        // Adding columns - 1 rounds the rows up: 7 pictures in 3 columns need 9 / 3 = 3 rows.
        using var sheet = SKSurface.Create(new SKImageInfo(SheetWidth, (pictures.Count + columns - 1) / columns * height + Gap));
        sheet.Canvas.Clear(SKColors.White);
        for (var i = 0; i < pictures.Count; i++)
        {
            using var image = SKImage.FromEncodedData(pictures[i]);
            var place = SKRect.Create(i % columns * width + Gap, i / columns * height + Gap, width - Gap, height - Gap);
            sheet.Canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        pictures.Clear();
        using var whole = sheet.Snapshot();
        using var data = whole.Encode(
            Path.GetExtension(file) == ".jpg" ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png,
            85
        );
        Write(file, data.ToArray());
    }

    private static void Write(string file, byte[] bytes)
    {
        try
        {
            // A bare file name gives an empty folder, which CreateDirectory would refuse.
            if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The picture {file} can't be written: {e.Message}");
        }
    }
}
