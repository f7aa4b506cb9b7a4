namespace Games.MathWheel;

/// <summary>Where a wheel of so many wedges comes to rest. Angles lie from -180 up to 180, against the clock.</summary>
public readonly record struct WheelSnap(int Count)
{
    public static float Wrap(float angle) => ((angle + 180) % 360 + 360) % 360 - 180;

    public float RestingAngle(int index) => Wrap(-index * 360f / Count);

    /// <param name="way">1 clockwise, -1 against the clock.</param>
    public int Next(int index, int way) => (index + way + Count) % Count;

    /// <summary>
    /// Let go between two places, a wheel goes on to the next one. From its last place only a flick takes it on, and clockwise from the very
    /// bottom a slow drag has to go half the way.
    /// </summary>
    /// <param name="way">1 clockwise, -1 against the clock.</param>
    /// <param name="rotationIndex">Where it goes from a gap that is left out.</param>
    public int SnapRotation(float angle, int way, int rotationIndex)
    {
        var half = 180f / Count;
        var current = Wrap(angle);
        for (var i = 0; i < Count - 1; i++)
        {
            var next = Next(i, way);
            var (earlier, later) = way > 0 ? (RestingAngle(i), RestingAngle(next)) : (RestingAngle(next), RestingAngle(i));
            if ((current > earlier - half && current < earlier) || (current > later && current < later + half))
                return next;
        }
        return rotationIndex;
    }
}
