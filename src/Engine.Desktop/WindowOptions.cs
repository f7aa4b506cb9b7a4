namespace Brelvox.Engine.Desktop;

/// <param name="Icon">An ICO file.</param>
public sealed record WindowOptions(string Title, int Width = 1280, int Height = 720, bool Fullscreen = false, Stream? Icon = null)
{
    /// <summary>Null for a window whose size somebody has chosen.</summary>
    internal ScreenRoom? Room { get; private init; }

    /// <summary>As large as suits the screen, if the system tells.</summary>
    public WindowOptions FitToScreen()
    {
        if (ScreenRoom.Read() is not { } room)
            return this;
        var place = room.PlaceWindow(isDrawnByProcessor: false);
        return this with { Width = place.Width, Height = place.Height, Room = room };
    }
}
