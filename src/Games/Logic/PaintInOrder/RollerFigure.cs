namespace Games.PaintInOrder;

/// <summary>A roller seen from above: its drum leads the way, and its rider stays upright.</summary>
public static class RollerFigure
{
    private const string Folder = "Games/Logic/PaintInOrder/art";

    /// <summary>More than a cell: the arrow reaches over the floor's edge.</summary>
    private const float FrameSize = 270;

    private const float RiderSize = 140,
        RiderBehind = 52;

    /// <returns>The rider.</returns>
    public static Image Draw(Node body, Heading heading, Colour paint, Picture riderPicture)
    {
        var size = new Vector2(FrameSize);
        var frame = Make.Picture(body, Pictures.Get(Folder, "roller"), "roller", size).Node;
        frame.Angle = -heading.Degree;
        Make.Picture(frame, Pictures.Get(Folder, "drum_tint"), "drum", size).Colour = paint;
        body.Group().CatchesPointer = false;
        return Make.Picture(body, riderPicture, "rider", new Vector2(RiderSize), -Vector2.Normalize(heading.Step) * RiderBehind);
    }
}
