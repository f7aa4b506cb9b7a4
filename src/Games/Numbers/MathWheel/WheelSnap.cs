namespace Games.MathWheel;

/// <summary>Where a wheel of so many wedges comes to rest. Angles lie from -180 up to 180, against the clock.</summary>
public readonly record struct WheelSnap(int Count)
{
    public static float Wrap(float angle) => ((angle + 180) % 360 + 360) % 360 - 180;

    public float RestingAngle(int index) => Wrap(-index * 360f / Count);

    /// <summary>A wheel goes on to the next place in the way it was last moved, by a flick as by a slow drag.</summary>
    /// <param name="way">1 clockwise, -1 against the clock.</param>
    public int Target(float angle, int way)
    {
        var places = -Wrap(angle) * Count / 360;
        var next = (int)(way > 0 ? MathF.Ceiling(places) : MathF.Floor(places));
        return (next + Count) % Count;
    }
}
