using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>What the main screen offers a window: the part that taskbars and a title bar leave free, in pixels from the upper left.</summary>
public readonly record struct ScreenRoom(int ScreenHeight, PixelArea Free)
{
    /// <summary>On a small screen it takes more than its share, and the processor can draw so much in time.</summary>
    private const int UsualHeight = 720;

    /// <summary>Null where the system doesn't tell.</summary>
    public static ScreenRoom? Read()
    {
        try
        {
            return OperatingSystem.IsWindows() ? WindowsScreen.Read()
                : OperatingSystem.IsMacOS() ? MacScreen.Read()
                : X11Screen.Read();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The place of a window's picture, 16:9 and in the middle.</summary>
    /// <param name="isDrawnByProcessor">There is no graphics card, so each pixel takes its time.</param>
    public PixelArea PlaceWindow(bool isDrawnByProcessor)
    {
        var wanted = isDrawnByProcessor ? UsualHeight : Math.Max(UsualHeight, ScreenHeight * 2 / 3);
        var height = Math.Min(wanted, Math.Min(Free.Height, Free.Width * 9 / 16));
        var width = (int)MathF.Round(height * 16f / 9);
        return new PixelArea(Free.X + (Free.Width - width) / 2, Free.Y + (Free.Height - height) / 2, width, height);
    }
}
