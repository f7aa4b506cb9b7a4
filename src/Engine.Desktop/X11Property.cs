/*
 * Reads a list of numbers that is stored as a property on the root window of an X11 display.
 * ReadFromScreen turns the name into an atom, fetches the values and copies them into a managed
 * array before it frees Xlib's buffer. The other X11 classes also use InternAtom and Free
 * directly.
 */
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>The numbers in which window managers under X11 tell things.</summary>
internal static unsafe partial class X11Property
{
    private const nint Cardinal = 6;

    /// <returns>Null when there aren't as many.</returns>
    public static nint[]? ReadFromScreen(nint display, string name, int count)
    {
        // Asks without creating the name: 0 means that nobody on this display has used it, so no
        // window can have such a property.
        var atom = InternAtom(display, name, onlyIfExists: 1);
        if (atom == 0)
            return null;
        // The length counts 32-bit units, yet Xlib returns each such value as a C long, hence the
        // nint pointer. A longer property is cut to count; a shorter one fails the length check at
        // the end.
        _ = GetWindowProperty(
            display,
            DefaultRootWindow(display),
            atom,
            0,
            count,
            0,
            Cardinal,
            out _,
            out _,
            out var found,
            out _,
            out var values
        );
        if (values is null)
            return null;
        var numbers = new ReadOnlySpan<nint>(values, (int)found).ToArray();
        _ = Free(values);
        return numbers.Length == count ? numbers : null;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    public static partial int Free(void* data);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint InternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint DefaultRootWindow(nint display);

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
}
