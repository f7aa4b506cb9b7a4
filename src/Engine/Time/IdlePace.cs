namespace Brelvox.Engine.Time;

/// <summary>
/// What twinkles, sways and hovers for ever moves in steps, and everything on the screen in the same frames.
/// The frames between them show nothing new, so they need not be drawn. In a game that is left alone the steps come half as often,
/// and so do the pictures, unless something else moves: a film, a story, a ball.
/// </summary>
public static class IdlePace
{
    /// <summary>Enough for whatever moves by a few pixels.</summary>
    public const float StepsPerSecond = 10;

    private const float FramesPerSecond = 1 / GameTime.FrameStep;
    private const int FramesBetweenChecks = 5;
    private const double SecondsUntilAlone = 20,
        SecondsUntilStill = 1;

    private static double touchedAt,
        movedAt;

    /// <summary>Nobody has touched mouse or keys for a while.</summary>
    public static bool IsAlone => GameTime.Real - touchedAt > SecondsUntilAlone;

    /// <summary>The game is left alone, and nothing moves but what idles.</summary>
    public static bool IsStill => IsAlone && GameTime.Real - movedAt > SecondsUntilStill;

    /// <summary>Whether the frame under way may show something new. When all is still, only even ones do; an odd one now and then tells whether it still is.</summary>
    public static bool IsWorthALook => !IsStill || IsEven || GameTime.Frame % FramesBetweenChecks == 0;

    private static bool IsEven => GameTime.Frame % 2 == 0;

    /// <summary>How many frames such a step takes.</summary>
    public static int FramesPerStep(float stepsPerSecond = StepsPerSecond) =>
        Math.Max(1, (int)MathF.Round(FramesPerSecond / stepsPerSecond));

    /// <summary>Whether the frame under way is one of those in which things at this pace move.</summary>
    public static bool IsDue(int framesPerStep) =>
        GameTime.Frame % (IsAlone && framesPerStep > 1 ? 2 * framesPerStep : framesPerStep) == 0;

    /// <summary>The frame under way shows something new. In a game that is left alone, what idles never moves in an odd one.</summary>
    public static void NoteChange()
    {
        if (!IsEven)
            movedAt = GameTime.Real;
    }

    /// <summary>Mouse or keys have done something.</summary>
    internal static void NoteTouch() => touchedAt = GameTime.Real;
}
