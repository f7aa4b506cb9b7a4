namespace Brelvox.Engine.Time;

/// <summary>
/// What twinkles, sways and hovers for ever moves in steps, and everything on the screen in the same frames.
/// The frames between them show nothing new, so they need not be drawn.
/// </summary>
public static class IdlePace
{
    /// <summary>Enough for whatever moves by a few pixels.</summary>
    public const int StepsPerSecond = 10;

    private const float FramesPerSecond = 1 / GameTime.FrameStep;

    /// <summary>How many frames such a step takes.</summary>
    public static int FramesPerStep(float stepsPerSecond = StepsPerSecond) =>
        Math.Max(1, (int)MathF.Round(FramesPerSecond / stepsPerSecond));

    /// <summary>Whether the frame under way is one of those in which things at this pace move.</summary>
    public static bool IsDue(int framesPerStep) => GameTime.Frame % framesPerStep == 0;
}
