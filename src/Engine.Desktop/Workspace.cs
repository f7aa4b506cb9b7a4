using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Linux and Windows have several desktops to switch between. A window that stays on another one counts as open all the same.</summary>
internal static unsafe partial class Workspace
{
    private const uint Cloaked = 14;
    private const int CloakedBySystem = 2;
    private const uint OnAllWorkspaces = uint.MaxValue;

    /// <summary>Raylib doesn't tell it on Linux.</summary>
    private static nint x11Window;

    /// <summary>The window lies on another workspace than the one that is shown.</summary>
    public static bool IsElsewhere()
    {
        if (OperatingSystem.IsWindows())
            return !Raylib.IsWindowFocused() && IsCloaked();
        return OperatingSystem.IsLinux() && Gl.CurrentX11Display() is not 0 and var display && IsElsewhere(display);
    }

    private static bool IsElsewhere(nint display)
    {
        if (Raylib.IsWindowFocused())
        {
            if (x11Window == 0)
                _ = GetInputFocus(display, out x11Window, out _);
            return false;
        }
        return x11Window != 0
            && X11Property.Read(display, x11Window, "_NET_WM_DESKTOP", 1) is [var own]
            && X11Property.ReadFromScreen(display, "_NET_CURRENT_DESKTOP", 1) is [var shown]
            && own != shown
            && (uint)own != OnAllWorkspaces;
    }

    private static bool IsCloaked() =>
        GetWindowAttribute((nint)Raylib.GetWindowHandle(), Cloaked, out var reason, sizeof(int)) == 0
        && reason == CloakedBySystem;

    [LibraryImport("libX11.so.6", EntryPoint = "XGetInputFocus")]
    private static partial int GetInputFocus(nint display, out nint window, out int fallback);

    [LibraryImport("dwmapi", EntryPoint = "DwmGetWindowAttribute")]
    private static partial int GetWindowAttribute(nint window, uint what, out int value, int size);
}
