using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// The left button's messages and the way of the mouse on Windows, noted by a hook as the poll takes them: none can slip past it.
/// The queue keeps only the last move, but the system remembers the 64 places before it.
/// </summary>
[SupportedOSPlatform("windows")]
internal static unsafe partial class WindowsMouse
{
    private const uint MouseMove = 0x200,
        ButtonDown = 0x201,
        ButtonUp = 0x202;

    private const int TakenMessages = 3,
        PlacesKept = 64;
    private const uint InScreenPixels = 1;

    private static readonly List<MouseStep> Seen = [];
    private static readonly nint Hook = SetHook(TakenMessages, &Note, 0, CurrentThread());
    private static PastPlace lastPlace;

    public static void AddTo(List<MouseStep> steps)
    {
        steps.AddRange(Seen);
        Seen.Clear();
    }

    [UnmanagedCallersOnly]
    private static nint Note(int code, nint isTaken, Message* message)
    {
        if (code >= 0 && isTaken != 0 && message->Kind is MouseMove or ButtonDown or ButtonUp)
        {
            AddWayTo(*message);
            if (message->Kind != MouseMove)
                Seen.Add(new MouseStep(message->Kind == ButtonDown ? MouseAct.Press : MouseAct.Release, message->At));
        }
        return CallNextHook(Hook, code, isTaken, message);
    }

    private static void AddWayTo(in Message message)
    {
        var places = stackalloc PastPlace[PlacesKept];
        var end = new PastPlace { X = message.ScreenX & ushort.MaxValue, Y = message.ScreenY & ushort.MaxValue };
        var count = GetMouseMovePoints((uint)sizeof(PastPlace), &end, places, PlacesKept, InScreenPixels);
        if (count <= 0)
            return;
        var toWindow = message.At - new Vector2(message.ScreenX, message.ScreenY);
        var known = new ReadOnlySpan<PastPlace>(places, count).IndexOf(lastPlace);
        // On a screen left of the main one or above it, the numbers below 0 come as 16 bits.
        for (var i = (known < 0 ? count : known) - 1; i >= 0; i--)
            Seen.Add(new MouseStep(MouseAct.Move, new Vector2((short)places[i].X, (short)places[i].Y) + toWindow));
        lastPlace = places[0];
    }

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint SetHook(int kind, delegate* unmanaged<int, nint, Message*, nint> hook, nint library, uint thread);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    private static partial nint CallNextHook(nint hook, int code, nint isTaken, Message* message);

    [LibraryImport("kernel32", EntryPoint = "GetCurrentThreadId")]
    private static partial uint CurrentThread();

    /// <returns>How many places were written, the newest first; -1 when the last one is not known.</returns>
    [LibraryImport("user32", EntryPoint = "GetMouseMovePointsEx")]
    private static partial int GetMouseMovePoints(uint size, PastPlace* last, PastPlace* places, int most, uint resolution);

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

    /// <summary>The system's MOUSEMOVEPOINT.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private record struct PastPlace
    {
        public int X,
            Y;
        public uint Time;
        public nuint Extra;
    }
}
