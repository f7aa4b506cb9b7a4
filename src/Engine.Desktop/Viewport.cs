using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Where the canvas lies in what is drawn on, in pixels. OpenGL counts rows from the bottom; a page counts them from the top,
/// so all that is drawn into a page is turned upside down.
/// </summary>
internal readonly record struct Viewport(int X, int Y, int Width, int Height, Vector2 CanvasSize)
{
    /// <summary>The largest place of this shape in the middle of a window.</summary>
    public static Viewport Letterbox(int windowWidth, int windowHeight, Vector2 canvasSize)
    {
        var aspect = canvasSize.X / canvasSize.Y;
        var width = Math.Max(1, Math.Min(windowWidth, (int)MathF.Round(windowHeight * aspect)));
        var height = Math.Max(1, Math.Min(windowHeight, (int)MathF.Round(windowWidth / aspect)));
        // A window made for a shape like 16:9 misses it by less than a pixel: no hairline at its edge.
        if (windowWidth - width <= 1)
            width = windowWidth;
        if (windowHeight - height <= 1)
            height = windowHeight;
        return new Viewport((windowWidth - width) / 2, (windowHeight - height) / 2, width, height, canvasSize);
    }

    public float PixelsPerUnit => Height / CanvasSize.Y;

    public PixelArea Pixels => new(X, Y, Width, Height);

    /// <summary>From a window pixel, counted from the upper left, to canvas units.</summary>
    public Vector2 ToCanvas(Vector2 windowPixel) =>
        new(((windowPixel.X - X) / Width - 0.5f) * CanvasSize.X, (0.5f - (windowPixel.Y - Y) / Height) * CanvasSize.Y);

    /// <summary>An area of the canvas in OpenGL's pixels.</summary>
    public PixelArea ToPixels(Area area)
    {
        var left = X + Pixel(area.Min.X / CanvasSize.X + 0.5f, Width);
        var right = X + Pixel(area.Max.X / CanvasSize.X + 0.5f, Width);
        int bottom = Y + Pixel(0.5f - area.Max.Y / CanvasSize.Y, Height),
            top = Y + Pixel(0.5f - area.Min.Y / CanvasSize.Y, Height);
        return new PixelArea(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));
    }

    /// <summary>From pixels that count from the bottom of the picture to OpenGL's.</summary>
    public PixelArea Turn(PixelArea area) => area with { Y = Height - area.Top };

    private static int Pixel(float share, int size) => (int)MathF.Round(Math.Clamp(share, -4, 5) * size);
}
