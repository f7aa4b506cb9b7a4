using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;
using SkiaSharp;

namespace Brelvox.Engine.Art;

/// <summary>Draws with Skia into the pixels of a page.</summary>
internal static unsafe class PagePainter
{
    /// <summary>Fewer are painted before another core has woken up.</summary>
    private const int PixelsPerBand = 64 * 1024;

    /// <summary>The canvas starts at the area's upper left corner and counts pixels downwards.</summary>
    public static void Paint(this TexturePage page, PixelArea area, Action<SKCanvas> draw, bool clear = true)
    {
        page.Draw(area, draw, clear);
        page.MarkChanged(area.X, area.Y, area.Width, area.Height);
    }

    /// <summary>The same on an empty page, for a drawing that several threads may make at once: of a large one each core paints a band.</summary>
    public static void PaintInBands(this TexturePage page, PixelArea area, Action<SKCanvas> draw)
    {
        var bands = Math.Clamp(area.Size / PixelsPerBand, 1, Environment.ProcessorCount);
        Parallel.For(0, bands, band => page.Draw(area, canvas => DrawBand(canvas, band), clear: false));
        page.MarkChanged(area.X, area.Y, area.Width, area.Height);

        void DrawBand(SKCanvas canvas, int band)
        {
            canvas.ClipRect(new SKRect(0, area.Height * band / bands, area.Width, area.Height * (band + 1) / bands));
            draw(canvas);
        }
    }

    private static void Draw(this TexturePage page, PixelArea area, Action<SKCanvas> draw, bool clear)
    {
        fixed (byte* pixels = page.Pixels)
        {
            var info = new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + (area.Y * page.Width + area.X) * 4), page.Width * 4);
            if (clear)
                surface.Canvas.Clear();
            draw(surface.Canvas);
            surface.Flush();
        }
    }

    /// <summary>Repeats the area's edge by one pixel on each side, so that a scaled picture takes no colour from its neighbours.</summary>
    public static void Extrude(this TexturePage page, PixelArea area)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(page.Pixels.AsSpan());
        if (area.X == 0 || area.Y == 0 || area.X + area.Width == page.Width || area.Y + area.Height == page.Height)
            return;
        for (var y = area.Y; y < area.Y + area.Height; y++)
        {
            var row = pixels.Slice(y * page.Width + area.X - 1, area.Width + 2);
            row[0] = row[1];
            row[^1] = row[^2];
        }
        var start = area.X - 1;
        var width = area.Width + 2;
        pixels.Slice(area.Y * page.Width + start, width).CopyTo(pixels.Slice((area.Y - 1) * page.Width + start, width));
        var last = area.Y + area.Height - 1;
        pixels.Slice(last * page.Width + start, width).CopyTo(pixels.Slice((last + 1) * page.Width + start, width));
        page.MarkChanged(start, area.Y - 1, width, area.Height + 2);
    }
}
