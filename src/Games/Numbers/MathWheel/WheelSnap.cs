namespace Games.MathWheel;

/// <summary>Where a wheel of so many wedges comes to rest. Angles lie from -180 up to 180, against the clock.</summary>
public readonly record struct WheelSnap(int Count)
{
    public static float Wrap(float angle) => ((angle + 180) % 360 + 360) % 360 - 180;

    public float RestingAngle(int index) => Wrap(-index * 360f / Count);

    /// <param name="way">1 clockwise, -1 against the clock.</param>
    public int Next(int index, int way) => (index + way + Count) % Count;

    /// <summary>
    /// Let go between two places, a wheel goes on to the next one. Clockwise from its last place to its first only a flick takes it, except
    /// where there are but these two.
    /// </summary>
    /// <param name="way">1 clockwise, -1 against the clock.</param>
    /// <param name="rotationIndex">Where it goes from that last gap.</param>
    public int SnapRotation(float angle, int way, int rotationIndex)
    {
        var places = -Wrap(angle) * Count / 360;
        var next = (int)(way > 0 ? MathF.Ceiling(places) : MathF.Floor(places));
        var target = (next + Count) % Count;
        var isLastGap = way > 0 && target == 0;
        return isLastGap && Count > 2 ? rotationIndex : target;
    }
}
