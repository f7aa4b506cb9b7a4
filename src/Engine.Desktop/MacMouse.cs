using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// The left button's events that wait for the program on macOS. They can't be looked at there, so each is taken out and handed on at once,
/// as the poll would do it. To nothing, Objective-C can be told anything: what is missing here finds no click.
/// </summary>
[SupportedOSPlatform("macos")]
internal static partial class MacMouse
{
    private const string Runtime = "/usr/lib/libobjc.A.dylib";

    /// <summary>The value of NSDefaultRunLoopMode.</summary>
    private const string UsualMode = "kCFRunLoopDefaultMode";

    private const nint LeftMouseDown = 1,
        LeftMouseUp = 2;
    private const nint ClickMask = 1 << (int)LeftMouseDown | 1 << (int)LeftMouseUp;

    private static readonly nint Next = Selector("nextEventMatchingMask:untilDate:inMode:dequeue:"),
        SendEvent = Selector("sendEvent:"),
        Type = Selector("type"),
        Location = Selector("locationInWindow");

    private static readonly nint Program = Tell(Class("NSApplication"), Selector("sharedApplication")),
        AtOnce = Tell(Tell(Class("NSDate"), Selector("distantPast")), Selector("retain")),
        Mode = Tell(Tell(Class("NSString"), Selector("stringWithUTF8String:"), UsualMode), Selector("retain"));

    public static void AddTo(List<MouseStep> steps)
    {
        var pool = OpenPool();
        while (TakeEvent(Program, Next, ClickMask, AtOnce, Mode, true) is not 0 and var click)
        {
            var act = Tell(click, Type) == LeftMouseDown ? MouseAct.Press : MouseAct.Release;
            var place = Place(click, Location);
            steps.Add(new MouseStep(act, new Vector2((float)place.X, Raylib.GetScreenHeight() - (float)place.Y)));
            Tell(Program, SendEvent, click);
        }
        ClosePool(pool);
    }

    [LibraryImport(Runtime, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Class(string name);

    [LibraryImport(Runtime, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Selector(string name);

    [LibraryImport(Runtime, EntryPoint = "objc_autoreleasePoolPush")]
    private static partial nint OpenPool();

    [LibraryImport(Runtime, EntryPoint = "objc_autoreleasePoolPop")]
    private static partial void ClosePool(nint pool);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint Tell(nint target, nint selector, nint argument = 0);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Tell(nint target, nint selector, string argument);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint TakeEvent(
        nint target,
        nint selector,
        nint mask,
        nint until,
        nint mode,
        [MarshalAs(UnmanagedType.I1)] bool takesOut
    );

    /// <summary>In the window, from its lower left.</summary>
    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial Point Place(nint target, nint selector);

    private readonly record struct Point(double X, double Y);
}
