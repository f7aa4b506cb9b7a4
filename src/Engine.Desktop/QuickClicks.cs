using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Raylib tells only whether the mouse button is down now. A tap on a touchpad, or any click during a slow frame, is over by then.
/// Under X11 and Windows the presses and releases can be seen while they wait for the poll; elsewhere this finds none.
/// </summary>
internal static unsafe partial class QuickClicks
{
    private const int ButtonPress = 4,
        ButtonRelease = 5,
        LeftButton = 1;

    private static readonly List<(bool IsDown, Vector2 At)> Seen = [];

    /// <summary>The left button's changes since the last poll, oldest first. They stay in the queue; the list holds until the next call.</summary>
    public static List<(bool IsDown, Vector2 At)> Peek()
    {
        Seen.Clear();
        if (OperatingSystem.IsWindows())
            WindowsClicks.AddTo(Seen);
        if (!OperatingSystem.IsLinux() || Gl.CurrentX11Display() is not (not 0 and var display))
            return Seen;
        // Written only when the test accepts an event, which ours never does.
        CheckIfEvent(display, null, &Note, 0);
        return Seen;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, ButtonEvent* waiting, nint unused)
    {
        if (waiting->Type is ButtonPress or ButtonRelease && waiting->Button == LeftButton)
            Seen.Add((waiting->Type == ButtonPress, new Vector2(waiting->X, waiting->Y)));
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int CheckIfEvent(
        nint display,
        void* accepted,
        delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> test,
        nint argument
    );

    /// <summary>Xlib's XButtonEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ButtonEvent
    {
        public readonly int Type;
        public readonly nuint Serial;
        public readonly int IsSent;
        public readonly nint Display,
            Window,
            Root,
            Subwindow,
            Time;
        public readonly int X,
            Y,
            RootX,
            RootY,
            State,
            Button;
    }
}
