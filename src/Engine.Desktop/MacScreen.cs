/*
 * Takes the main display's bounds from CoreGraphics and subtracts fixed strips for the menu, title
 * bar and Dock, which leaves the room between them.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Desktop;

/// <summary>Asks macOS for the main screen, in the points that windows are measured in.</summary>
[SupportedOSPlatform("macos")]
internal static partial class MacScreen
{
    private const string Library = "/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics";

    private const int MenuAndTitleBar = 66,
        Dock = 80;

    public static ScreenRoom? Read()
    {
        var screen = DisplayBounds(MainDisplay());
        var (width, height) = ((int)screen.Width, (int)screen.Height);
        // The main display has its origin at 0, 0, so only its size counts: 1440 by 900 gives an
        // area from 66 down, 754 high (900 - 66 - 80).
        return new ScreenRoom(height, new PixelArea(0, MenuAndTitleBar, width, height - MenuAndTitleBar - Dock));
    }

    [LibraryImport(Library, EntryPoint = "CGMainDisplayID")]
    private static partial uint MainDisplay();

    [LibraryImport(Library, EntryPoint = "CGDisplayBounds")]
    private static partial Rectangle DisplayBounds(uint display);

    /// <summary>The system's CGRect.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Rectangle
    {
        /// <summary>
        /// CoreGraphics fills these by position, origin before size, so neither their order nor
        /// their type may change.
        /// </summary>
        public readonly double X,
            Y,
            Width,
            Height;
    }
}
