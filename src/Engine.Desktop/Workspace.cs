using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Linux and Windows have several desktops to switch between. A window that stays on another one counts as open all the same.</summary>
internal static unsafe partial class Workspace
{
    private const uint Cloaked = 14;
    private const int CloakedBySystem = 2;
    private const uint OnAllWorkspaces = uint.MaxValue;

    /// <summary>The window lies on another workspace than the one that is shown.</summary>
    public static bool IsElsewhere()
    {
        if (Raylib.IsWindowFocused())
            return false;
        return OperatingSystem.IsWindows() ? IsCloaked() : X11Mouse.Window is not 0 and var window && IsElsewhere(window);
    }

    private static bool IsElsewhere(nint window)
    {
        var display = Gl.CurrentX11Display();
        return X11Property.Read(display, window, "_NET_WM_DESKTOP", 1) is [var own]
            && X11Property.ReadFromScreen(display, "_NET_CURRENT_DESKTOP", 1) is [var shown]
            && own != shown
            && (uint)own != OnAllWorkspaces;
    }

    private static bool IsCloaked() =>
        GetWindowAttribute((nint)Raylib.GetWindowHandle(), Cloaked, out var reason, sizeof(int)) == 0
        && reason == CloakedBySystem;

    [LibraryImport("dwmapi", EntryPoint = "DwmGetWindowAttribute")]
    private static partial int GetWindowAttribute(nint window, uint what, out int value, int size);
}
