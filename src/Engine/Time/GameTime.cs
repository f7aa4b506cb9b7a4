namespace Brelvox.Engine.Time;

/// <summary>All clocks of the game. Nothing outside the engine asks the system for the time.</summary>
public static class GameTime
{
    /// <summary>Length of a logic frame: some rules count frames, so it never changes.</summary>
    public const float FrameStep = 1f / 30;

    /// <summary>Length of a fixed step.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>0 stops fixed steps, game seconds and game tweens, but not frames, requests or real-time tweens.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Game seconds since the start.</summary>
    public static double Now { get; internal set; }

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double Real { get; internal set; }

    /// <summary>Number of the logic frame under way.</summary>
    public static long Frame { get; internal set; }

    /// <summary>Where the calendar comes from; tests put their own here.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    public static DateTime LocalNow => Calendar.GetLocalNow().DateTime;

    public static DateTime Today => LocalNow.Date;

    public static DateTimeOffset UtcNow => Calendar.GetUtcNow();

    /// <summary>All that differs from world to world.</summary>
    internal static (float Scale, double Now, double Real, long Frame) Clocks
    {
        get => (Scale, Now, Real, Frame);
        set => (Scale, Now, Real, Frame) = value;
    }
}
