using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>Asks X11 for the main screen, on a connection of its own: it is wanted before there is a window.</summary>
internal static unsafe partial class X11Screen
{
    /// <summary>The largest that common desktops draw on a small screen. Its true height is known only once there is a window.</summary>
    private const int TitleBar = 40;

    private const nint Cardinal = 6;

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
        _ = Free(screens);
        return first;
    }

    /// <summary>What the window manager leaves free of all screens together, on the first workspace.</summary>
    private static PixelArea? WorkArea(nint display)
    {
        var name = InternAtom(display, "_NET_WORKAREA", onlyIfExists: 1);
        if (name == 0)
            return null;
        _ = GetWindowProperty(
            display,
            DefaultRootWindow(display),
            name,
            0,
            4,
            0,
            Cardinal,
            out _,
            out _,
            out var count,
            out _,
            out var values
        );
        PixelArea? area = count == 4 ? new PixelArea((int)values[0], (int)values[1], (int)values[2], (int)values[3]) : null;
        if (values is not null)
            _ = Free(values);
        return area;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint DefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint InternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetWindowProperty")]
    private static partial int GetWindowProperty(
        nint display,
        nint window,
        nint name,
        nint offset,
        nint length,
        int deletes,
        nint type,
        out nint actualType,
        out int format,
        out nuint count,
        out nuint bytesLeft,
        out nint* values
    );

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(void* data);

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
