using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>A list with a page of its own, which other lists show as a picture. On the page only what has changed is drawn again.</summary>
public sealed class Sheet(int width, int height)
{
    private const int SizeStep = 128;

    public DrawList List { get; } = new() { Background = Colour.Clear };
    public Redraw Redraw { get; } = new();
    public TexturePage Page { get; private set; } = NewPage(width, height);

    /// <summary>Takes all that another list shows since a place. A pixel of the page is then one of that list.</summary>
    /// <param name="pixels">Where that lies, counted from the lower left of the list's canvas.</param>
    internal void TakeFrom(DrawList list, in DrawPlace start, PixelArea pixels, float pixelsPerUnit)
    {
        if (Page.Width < pixels.Width || Page.Height < pixels.Height)
        {
            Page.Release();
            Page = NewPage(ToStep(pixels.Width, Page.Width), ToStep(pixels.Height, Page.Height));
        }
        List.Clear();
        List.CanvasSize = new Vector2(Page.Width, Page.Height) / pixelsPerUnit;
        var corner = new Vector2(pixels.X, pixels.Y) / pixelsPerUnit;
        list.MoveTo(List, start, (list.CanvasSize - List.CanvasSize) / 2 - corner);
        List.GroupByPage();
    }

    private static TexturePage NewPage(int width, int height) => new(width, height, PageKind.Target) { IsFlat = true };

    private static int ToStep(int needed, int before) => Math.Max((needed + SizeStep - 1) / SizeStep * SizeStep, before);
}
