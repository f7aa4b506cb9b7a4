/*
 * Checks the size that ScreenRoom gives a window, from the height of the screen and the area left
 * free by title bar and taskbar.
 */
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Drawing;

namespace Brelvox.Tests;

public sealed class ScreenRoomTests
{
    [Theory]
    [InlineData("a usual screen", 1920, 1080, 40, false, 1280, 720)]
    [InlineData("a school laptop: title bar and taskbar leave less than the usual size", 1366, 768, 40, false, 1223, 688)]
    [InlineData("a very fine screen", 3840, 2160, 96, false, 2560, 1440)]
    [InlineData("the same without a graphics card", 3840, 2160, 96, true, 1280, 720)]
    [InlineData("an upright screen", 1080, 1920, 40, false, 1079, 607)]
    public void A_window_suits_its_screen(string screen, int width, int height, int taskbar, bool isSlow, int wide, int high)
    {
        const int TitleBar = 40;
        // For the laptop 768 - 40 - 40 leaves 688, and 688 * 16 / 9 gives a width of 1223.
        var free = new PixelArea(0, TitleBar, width, height - taskbar - TitleBar);

        var window = new ScreenRoom(height, free).PlaceWindow(isSlow);

        Assert.True((wide, high) == (window.Width, window.Height), $"{screen}: {window}");
        // Equal to its common part with the free area means that the window lies wholly inside it.
        Assert.Equal(window, window.Common(free));
    }
}
