/*
 * Works out how much of the main screen is left for a window's content: the work area, less the
 * title bar and the frame. Read sets the process's DPI awareness before it measures, because the
 * numbers Windows gives afterwards depend on it.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>Asks Windows for the main screen.</summary>
[SupportedOSPlatform("windows")]
internal static partial class WindowsScreen
{
    private const uint GetWorkArea = 0x30;
    private const int ScreenHeight = 1,
        Caption = 4,
        Frame = 33,
        FramePadding = 92;

    /// <summary>Else Windows answers in the pixels of an unscaled screen, and stretches the window.</summary>
    private const nint EachScreenInItsOwnPixels = -4;

    public static ScreenRoom? Read()
    {
        if (OperatingSystem.IsWindowsVersionAtLeast(10, 0, 15063))
            _ = SetProcessDpiAwarenessContext(EachScreenInItsOwnPixels);
        // Zero means the call failed. The null then makes FitToScreen keep the size it had.
        if (SystemParametersInfo(GetWorkArea, 0, out var area, 0) == 0)
            return null;
        // With a work area from 0 to 1040, a caption of 23 and a frame of 4 + 4, top is 31 and the
        // height 1040 - 8 - 31 = 1001. The width stays that of the work area.
        var frame = GetSystemMetrics(Frame) + GetSystemMetrics(FramePadding);
        var top = area.Top + GetSystemMetrics(Caption) + frame;
        return new ScreenRoom(
            GetSystemMetrics(ScreenHeight),
            new PixelArea(area.Left, top, area.Right - area.Left, area.Bottom - frame - top)
        );
    }

    [LibraryImport("user32")]
    private static partial int SetProcessDpiAwarenessContext(nint context);

    [LibraryImport("user32", EntryPoint = "SystemParametersInfoW")]
    private static partial int SystemParametersInfo(uint what, uint unused, out Rectangle area, uint options);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int what);

    /// <summary>The system's RECT.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Rectangle
    {
        public readonly int Left,
            Top,
            Right,
            Bottom;
    }
}
