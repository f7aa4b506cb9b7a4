using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// The first press and the first release of the left button that wait in the window's queue on Windows, and the way of the mouse.
/// The queue keeps only the last move, but the system remembers the 64 places before it.
/// </summary>
[SupportedOSPlatform("windows")]
internal static unsafe partial class WindowsMouse
{
    private const uint MouseMove = 0x200,
        ButtonDown = 0x201,
        ButtonUp = 0x202;

    /// <summary>The messages stay in the queue, and no other kind is handled meanwhile.</summary>
    private const uint LeaveMouseMessages = 0x0006 << 16;

    private const int PlacesKept = 64;
    private const uint InScreenPixels = 1;

    private static readonly List<(uint Time, MouseStep Step)> Seen = [];
    private static uint lastTime;

    public static void AddTo(List<MouseStep> steps)
    {
        Seen.Clear();
        var press = Waiting(ButtonDown);
        var release = Waiting(ButtonUp);
        if (press is { } down)
            Seen.Add((down.Time, new MouseStep(MouseAct.Press, down.At)));
        if (release is { } up)
            Seen.Add((up.Time, new MouseStep(MouseAct.Release, up.At)));
        if (Waiting(MouseMove) is { } move)
            AddWayTo(move, press?.Time, release?.Time);
        if (Seen.Count == 0)
            return;
        var inOrder = Seen.OrderBy(seen => SinceLast(seen.Time)).ToList();
        steps.AddRange(inOrder.Select(seen => seen.Step));
        lastTime = inOrder[^1].Time;
    }

    private static void AddWayTo(Message move, uint? pressTime, uint? releaseTime)
    {
        var places = stackalloc PastPlace[PlacesKept];
        var last = new PastPlace { X = move.ScreenX & ushort.MaxValue, Y = move.ScreenY & ushort.MaxValue };
        var count = GetMouseMovePoints((uint)sizeof(PastPlace), &last, places, PlacesKept, InScreenPixels);
        var toWindow = move.At - new Vector2(move.ScreenX, move.ScreenY);
        for (var i = count - 1; i >= 0; i--)
        {
            var (place, time) = (places[i], places[i].Time);
            // A tick is long: nothing tells whether a move in that of a click came before it.
            if (SinceLast(time) <= 0 || time == pressTime || time == releaseTime)
                continue;
            // On a screen left of the main one or above it, the numbers below 0 come as 16 bits.
            var at = new Vector2((short)place.X, (short)place.Y) + toWindow;
            Seen.Add((time, new MouseStep(MouseAct.Move, at)));
        }
    }

    /// <summary>Ticks begin anew after 49 days.</summary>
    private static int SinceLast(uint time) => (int)(time - lastTime);

    private static Message? Waiting(uint kind) =>
        PeekMessage(out var message, 0, kind, kind, LeaveMouseMessages) != 0 ? message : null;

    [LibraryImport("user32", EntryPoint = "PeekMessageW")]
    private static partial int PeekMessage(out Message message, nint window, uint first, uint last, uint options);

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
    private struct PastPlace
    {
        public int X,
            Y;
        public uint Time;
        public nuint Extra;
    }
}
