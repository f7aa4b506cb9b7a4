using Games.Views;

namespace Games.StereoscopicScan;

/// <summary>The hand with which the game shows itself: it scans down, up and back to the middle, and then taps a choice.</summary>
public sealed class StereoscopicScanAnimationHandGuide : SliderHand
{
    private const float StrokePause = 0.25f,
        TapWait = 0.125f;

    /// <summary>The slider's value at the end of each stroke.</summary>
    private static readonly (float Value, float Seconds)[] Strokes = [(0.95f, 1), (0, 1), (0.5f, 0.5f)];

    public async Task Play(Slider slider, Node choice, Action onTap)
    {
        await Slide(slider, StrokePause, Strokes);
        await AppearOver(choice);
        await Wait.Seconds(TapWait);
        onTap();
        await Leave();
    }
}
