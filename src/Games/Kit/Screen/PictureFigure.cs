namespace Games.Kit;

/// <summary>A thing that can stand alone, though it was drawn as a part of a picture.</summary>
/// <param name="Body">What needs room of its own, in units of the whole picture.</param>
/// <param name="Seen">The same with its shadow and its light, which may lie below other things.</param>
internal sealed record PictureFigure(Picture Whole, Area Body, Area Seen)
{
    /// <param name="body">Where its body stands.</param>
    /// <param name="window">Beyond it nothing is shown.</param>
    public void Show(Node parent, Area body, Area window)
    {
        var zoom = body.Width / Body.Width;
        var origin = body.Min - Body.Min * zoom;
        var shown = new Area(origin + Seen.Min * zoom, origin + Seen.Max * zoom).Common(window);
        var unit = Whole.Size * zoom;
        var part = new PictureDetail(Whole, new Area((shown.Min - origin) / unit, (shown.Max - origin) / unit));
        Make.Picture(parent, part, "figure", shown.Size, shown.Centre).CatchesPointer = false;
    }
}
