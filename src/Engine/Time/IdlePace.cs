namespace Brelvox.Engine.Time;

/// <summary>
/// What twinkles, sways and hovers for ever moves in steps, and everything on the screen in the same frames.
/// The frames between them show nothing new, so they need not be drawn. In a game that is left alone the steps, and all pictures, come half as often.
/// </summary>
public static class IdlePace
{
    /// <summary>Enough for whatever moves by a few pixels.</summary>
    public const float StepsPerSecond = 10;

    private const float FramesPerSecond = 1 / GameTime.FrameStep;
    private const double SecondsUntilAlone = 20;

    private static double touchedAt;

    /// <summary>Nobody has touched mouse or keys for a while.</summary>
    public static bool IsAlone => GameTime.Real - touchedAt > SecondsUntilAlone;

    /// <summary>Whether the frame under way is worth a picture.</summary>
    public static bool IsShown => !IsAlone || GameTime.Frame % 2 == 0;

    /// <summary>How many frames such a step takes.</summary>
    public static int FramesPerStep(float stepsPerSecond = StepsPerSecond) =>
        Math.Max(1, (int)MathF.Round(FramesPerSecond / stepsPerSecond));

    /// <summary>Whether the frame under way is one of those in which things at this pace move.</summary>
    public static bool IsDue(int framesPerStep) =>
        GameTime.Frame % (IsAlone && framesPerStep > 1 ? 2 * framesPerStep : framesPerStep) == 0;

    /// <summary>Mouse or keys have done something.</summary>
    internal static void NoteTouch() => touchedAt = GameTime.Real;
}
