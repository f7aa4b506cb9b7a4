using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brelvox.Engine.Desktop;

/// <summary>The first press and the first release of the left button that wait in the window's queue on Windows.</summary>
[SupportedOSPlatform("windows")]
internal static partial class WindowsClicks
{
    private const uint ButtonDown = 0x201,
        ButtonUp = 0x202;

    /// <summary>The messages stay in the queue, and no other kind is handled meanwhile.</summary>
    private const uint LeaveMouseMessages = 0x0006 << 16;

    public static void AddTo(List<(bool IsDown, Vector2 At)> seen)
    {
        var isDown = PeekMessage(out var press, 0, ButtonDown, ButtonDown, LeaveMouseMessages) != 0;
        var isUp = PeekMessage(out var release, 0, ButtonUp, ButtonUp, LeaveMouseMessages) != 0;
        // Ticks begin anew after 49 days.
        var releaseIsFirst = isUp && isDown && (int)(release.Time - press.Time) < 0;
        if (releaseIsFirst)
            seen.Add((false, release.At));
        if (isDown)
            seen.Add((true, press.At));
        if (isUp && !releaseIsFirst)
            seen.Add((false, release.At));
    }

    [LibraryImport("user32", EntryPoint = "PeekMessageW")]
    private static partial int PeekMessage(out Message message, nint window, uint first, uint last, uint options);

    /// <summary>The system's MSG.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Message
    {
        public readonly nint Window;
        public readonly uint Kind;
        public readonly nint Keys,
            Place;
        public readonly uint Time;
        public readonly int ScreenX,
            ScreenY;

        public Vector2 At => new((short)Place, (short)(Place >> 16));
    }
}
