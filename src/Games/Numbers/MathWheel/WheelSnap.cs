namespace Games.MathWheel;

/// <summary>Where a wheel of so many wedges comes to rest. Angles lie from -180 up to 180, against the clock.</summary>
public readonly record struct WheelSnap(int Count)
{
    public static float Wrap(float angle) => ((angle + 180) % 360 + 360) % 360 - 180;

    public float RestingAngle(int index) => Wrap(-index * 360f / Count);

    /// <summary>The next place in the way a wheel was flicked.</summary>
    /// <param name="way">1 clockwise, -1 against the clock.</param>
    public int Flick(int index, int way) => (index + way + Count) % Count;

    /// <summary>
    /// A wheel that was let go between two places goes on to the next one. Between its last place and its first it does not, nor across the
    /// bottom: it takes a flick to bring it over.
    /// </summary>
    /// <param name="way">1 clockwise, -1 against the clock.</param>
    /// <param name="rotationIndex">Where it goes from there.</param>
    public int SnapRotation(float angle, int way, int rotationIndex)
    {
        var half = 180f / Count;
        var current = Wrap(angle);
        for (var i = 0; i < Count - 1; i++)
        {
            var (earlier, later) = way > 0 ? (i, i + 1) : (Flick(i, -1), i);
            var (from, to) = (RestingAngle(earlier), RestingAngle(later));
            if ((current > from - half && current < from) || (current > to && current < to + half))
                return way > 0 ? later : earlier;
        }
        return rotationIndex;
    }
}
