using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>The mouse's events that wait in the window's queue under X11. They stay there.</summary>
internal static unsafe partial class X11Mouse
{
    private const int KeyPress = 2,
        KeyRelease = 3,
        ButtonPress = 4,
        ButtonRelease = 5,
        MotionNotify = 6,
        LeftButton = 1;

    private const nuint EnterKey = 0xff0d;

    private static List<MouseStep> seen = [];
    private static MouseEvent lastPress;

    /// <summary>The game's window, as soon as the mouse has been in it. Raylib doesn't tell it on Linux.</summary>
    public static nint Window { get; private set; }

    /// <summary>While this name is missing, Xlib asks for it in the midst of a poll, and what the mouse does meanwhile arrives unseen.</summary>
    public static void NameInputMethods()
    {
        if (Gl.CurrentX11Display() is not 0 and var display)
            _ = X11Property.InternAtom(display, "XIM_SERVERS", onlyIfExists: 0);
    }

    public static void AddTo(List<MouseStep> steps)
    {
        if (Gl.CurrentX11Display() is not (not 0 and var display))
            return;
        seen = steps;
        // Written only when the test accepts an event, which ours never does.
        CheckIfEvent(display, null, &Note, 0);
        // While one event waits, the poll fetches no others, which nobody would have seen here. It passes over one without a window.
        PutBackEvent(display, new MouseEvent { Display = display });
    }

    /// <summary>Presses Enter in the window that was clicked last, and there only: an input method then finishes its word.</summary>
    public static bool PressEnterAtClick()
    {
        if (Gl.CurrentX11Display() is not (not 0 and var display) || lastPress.Window == 0)
            return false;
        var key = lastPress with { State = 0, Button = KeyOf(display, EnterKey) };
        foreach (var type in (ReadOnlySpan<int>)[KeyPress, KeyRelease])
            SendEvent(display, key.Window, 0, 0, key with { Type = type });
        // The next poll takes them both, so that no Enter is left for the game.
        Sync(display, 0);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, MouseEvent* waiting, nint unused)
    {
        MouseAct? act = waiting->Type switch
        {
            MotionNotify => MouseAct.Move,
            ButtonPress when waiting->Button == LeftButton => MouseAct.Press,
            ButtonRelease when waiting->Button == LeftButton => MouseAct.Release,
            _ => null,
        };
        if (act == MouseAct.Press)
            lastPress = *waiting;
        if (act is { } known)
        {
            Window = waiting->Window;
            seen.Add(new MouseStep(known, new Vector2(waiting->X, waiting->Y)));
        }
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int CheckIfEvent(
        nint display,
        void* accepted,
        delegate* unmanaged[Cdecl]<nint, MouseEvent*, nint, int> test,
        nint argument
    );

    [LibraryImport("libX11.so.6", EntryPoint = "XPutBackEvent")]
    private static partial int PutBackEvent(nint display, in MouseEvent waiting);

    [LibraryImport("libX11.so.6", EntryPoint = "XKeysymToKeycode")]
    private static partial byte KeyOf(nint display, nuint meaning);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int SendEvent(nint display, nint window, int goesUp, nint mask, in MouseEvent sent);

    [LibraryImport("libX11.so.6", EntryPoint = "XSync")]
    private static partial int Sync(nint display, int dropsEvents);

    /// <summary>
    /// Xlib's XButtonEvent. Its XMotionEvent is the same but for the button, and its XKeyEvent has the key there. All take the room of the largest event.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct MouseEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display,
            Window,
            Root,
            Subwindow,
            Time;
        public int X,
            Y,
            RootX,
            RootY,
            State,
            Button,
            IsOnSameScreen;
    }
}
