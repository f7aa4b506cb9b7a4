namespace Games.Kit;

/// <summary>Holds the one of eight pads that the arrow keys point at.</summary>
/// <param name="pads">By their way: x and y are -1, 0 or 1, y up.</param>
internal sealed class EightWayKeys(IReadOnlyDictionary<Vector2, LongPressButton> pads) : Component
{
    /// <summary>Two keys never go down or come up in the same instant, so a single one waits this long before it counts.</summary>
    private const int FramesForSecondKey = 3;

    private Vector2 way;
    private int framesToWait;
    private LongPressButton? held;

    protected override void OnFrame()
    {
        var now = new Vector2(Axis(Key.Left, Key.Right), Axis(Key.Down, Key.Up));
        if (now == way)
        {
            if (framesToWait > 0 && --framesToWait == 0)
                Hold(way);
            return;
        }
        var wasShortTap = framesToWait > 0 && held is null && Vector2.Dot(now, way) <= 0;
        if (wasShortTap)
            Hold(way);
        way = now;
        framesToWait = way.LengthSquared() == 1 ? FramesForSecondKey : 0;
        if (framesToWait == 0)
            Hold(way);
        else if (wasShortTap)
            Hold(Vector2.Zero);
    }

    private static int Axis(Key back, Key forth) =>
        (World.Current.Pointer.IsHeld(forth) ? 1 : 0) - (World.Current.Pointer.IsHeld(back) ? 1 : 0);

    private void Hold(Vector2 toward)
    {
        held?.ReleaseByKey();
        held = pads.GetValueOrDefault(toward);
        held?.PressByKey();
    }
}
