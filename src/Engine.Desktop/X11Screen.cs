using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>Asks X11 for the main screen, on a connection of its own: it is wanted before there is a window.</summary>
internal static unsafe partial class X11Screen
{
    /// <summary>The largest that common desktops draw on a small screen. Its true height is known only once there is a window.</summary>
    private const int TitleBar = 40;

    public static ScreenRoom? Read()
    {
        var display = OpenDisplay(0);
        if (display == 0)
            return null;
        try
        {
            if (MainScreen(display) is not { } screen)
                return null;
            // Without a window manager there are neither taskbars nor title bars.
            var free = WorkArea(display) is { } area ? BelowTitleBar(screen.Common(area)) : screen;
            return new ScreenRoom(screen.Height, free);
        }
        finally
        {
            _ = CloseDisplay(display);
        }
    }

    private static PixelArea BelowTitleBar(PixelArea area) =>
        area with
        {
            Y = area.Y + TitleBar,
            Height = area.Height - TitleBar,
        };

    private static PixelArea? MainScreen(nint display)
    {
        var screens = QueryScreens(display, out var count);
        if (screens is null)
            return null;
        PixelArea? first = count > 0 ? new PixelArea(screens->X, screens->Y, screens->Width, screens->Height) : null;
        _ = X11Property.Free(screens);
        return first;
    }

    /// <summary>What the window manager leaves free of all screens together, on the first workspace.</summary>
    private static PixelArea? WorkArea(nint display) =>
        X11Property.ReadFromScreen(display, "_NET_WORKAREA", 4) is [var x, var y, var width, var height]
            ? new PixelArea((int)x, (int)y, (int)width, (int)height)
            : null;

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport("libXinerama.so.1", EntryPoint = "XineramaQueryScreens")]
    private static partial ScreenInfo* QueryScreens(nint display, out int count);

    /// <summary>Xinerama's XineramaScreenInfo.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ScreenInfo
    {
        public readonly int Number;
        public readonly short X,
            Y,
            Width,
            Height;
    }
}
