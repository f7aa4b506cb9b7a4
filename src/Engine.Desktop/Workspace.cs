using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Linux and Windows have several desktops to switch between. A window that stays on another one counts as open all the same.</summary>
internal static unsafe partial class Workspace
{
    private const uint Cloaked = 14;
    private const int CloakedBySystem = 2;
    private const int Viewable = 2;

    /// <summary>The window lies on another workspace than the one that is shown.</summary>
    public static bool IsElsewhere()
    {
        if (Raylib.IsWindowFocused())
            return false;
        return OperatingSystem.IsWindows() ? IsCloaked() : X11Mouse.Window is not 0 and var window && IsHidden(window);
    }

    /// <summary>Where each monitor has a workspace of its own, several are shown at once. X11 knows whether this window's is among them.</summary>
    private static bool IsHidden(nint window) =>
        GetWindowAttributes(Gl.CurrentX11Display(), window, out var attributes) != 0 && attributes.MapState != Viewable;

    private static bool IsCloaked() =>
        GetWindowAttribute((nint)Raylib.GetWindowHandle(), Cloaked, out var reason, sizeof(int)) == 0
        && reason == CloakedBySystem;

    [LibraryImport("dwmapi", EntryPoint = "DwmGetWindowAttribute")]
    private static partial int GetWindowAttribute(nint window, uint what, out int value, int size);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetWindowAttributes")]
    private static partial int GetWindowAttributes(nint display, nint window, out WindowAttributes attributes);

    /// <summary>What counts of Xlib's XWindowAttributes.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private readonly struct WindowAttributes
    {
        [FieldOffset(92)]
        public readonly int MapState;
    }
}
