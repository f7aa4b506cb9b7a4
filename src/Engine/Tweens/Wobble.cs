using System.Numerics;

namespace Brelvox.Engine.Tweens;

/// <summary>The offsets of shakes, punches and hops over a share of their time. Each begins and ends at none.</summary>
internal static class Wobble
{
    private const int FramesPerSecond = 30;

    /// <summary>Out along <paramref name="way"/> and back to the other side, weaker each time; elasticity 0 never crosses over, 1 swings as far as it came.</summary>
    public static Func<float, Vector3> Punch(Vector3 way, float seconds, int vibrations, float elasticity)
    {
        var offsets = new Vector3[PeaksThatFit(seconds, vibrations)];
        for (var i = 0; i < offsets.Length; i++)
            offsets[i] = way * (i % 2 == 0 ? 1 : -elasticity) * Fading(i, offsets.Length);
        return Through(offsets, seconds);
    }

    /// <summary>To one side and then roughly to the other, up to <paramref name="randomness"/> degrees off.</summary>
    public static Func<float, Vector3> Shake(
        Vector3 strength,
        float seconds,
        int vibrations,
        float randomness,
        bool fades,
        Random random
    )
    {
        var offsets = new Vector3[PeaksThatFit(seconds, vibrations)];
        var direction = 45f;
        for (var i = 0; i < offsets.Length; i++)
        {
            direction += 180 + (random.NextSingle() * 2 - 1) * randomness;
            var (sin, cos) = MathF.SinCos(direction * MathF.PI / 180);
            offsets[i] = strength * new Vector3(cos, sin, i % 2 == 0 ? 1 : -1) * (fades ? Fading(i, offsets.Length) : 1);
        }
        return Through(offsets, seconds);
    }

    /// <summary>Up and down in even arcs.</summary>
    public static Func<float, Vector3> Hop(Vector3 height, int hops) =>
        share =>
        {
            var along = share * hops - MathF.Floor(share * hops);
            return height * (4 * along * (1 - along));
        };

    private static float Fading(int peak, int peaks) => 1 - peak / (float)peaks;

    /// <summary>More than one a frame could not be seen.</summary>
    private static int PeaksThatFit(float seconds, int vibrations) => Math.Clamp(vibrations, 1, Math.Max(1, Frames(seconds) - 1));

    private static int Frames(float seconds) => (int)MathF.Round(seconds * FramesPerSecond);

    /// <summary>Passes these offsets on whole frames, so that each is seen in full.</summary>
    private static Func<float, Vector3> Through(Vector3[] offsets, float seconds)
    {
        var frames = Math.Max(2, Frames(seconds));
        var legs = offsets.Length + 1;
        Vector3 At(int key) => key <= 0 || key >= legs ? Vector3.Zero : offsets[key - 1];
        float Time(int key) => MathF.Round(key * frames / (float)legs) / frames;
        return share =>
        {
            if (share is <= 0 or >= 1)
                return Vector3.Zero;
            var key = 0;
            while (key < legs - 1 && Time(key + 1) <= share)
                key++;
            var along = (share - Time(key)) / (Time(key + 1) - Time(key));
            return Vector3.Lerp(At(key), At(key + 1), along * along * (3 - 2 * along));
        };
    }
}
