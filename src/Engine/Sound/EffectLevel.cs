namespace Brelvox.Engine.Sound;

/// <summary>Brings every effect into one narrow band of <see cref="Loudness"/> above the music, whatever its recipe says.</summary>
public static class EffectLevel
{
    public const double Softest = -25,
        Loudest = -20;

    /// <summary>A low or very short sound would have to be stronger than this to reach the band. It stays below the band instead.</summary>
    private const float HighestPeak = 0.66f;

    internal static float GainFor(Loudness written)
    {
        var loudness = written.Loudest;
        var gain = (float)Math.Pow(10, (Math.Clamp(loudness, Softest, Loudest) - loudness) / 20);
        return written.Peak > 0 ? MathF.Min(gain, HighestPeak / written.Peak) : 1;
    }
}
