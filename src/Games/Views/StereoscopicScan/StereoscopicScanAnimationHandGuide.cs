/*
 * Plays a whole turn of the game by itself in a preview. Create makes the hand hidden and deaf to
 * the pointer, so it blocks no touch. Play then drives the real slider, moves over to a choice,
 * calls onTap and fades out. The caller owns the node and destroys it once Play has ended.
 */
namespace Games.StereoscopicScan;

/// <summary>The hand with which the game shows itself: it scans down, up and back to the middle, and then taps a choice.</summary>
public sealed class StereoscopicScanAnimationHandGuide : Component
{
    private const float InScale = 1.25f,
        MarkAlpha = 0.8f,
        FadeSeconds = 0.5f,
        StrokePause = 0.25f,
        TapWait = 0.125f;

    /// <summary>The slider's value at the end of each stroke.</summary>
    private static readonly (float Value, float Seconds)[] Strokes = [(0.95f, 1), (0, 1), (0.5f, 0.5f)];

    public static StereoscopicScanAnimationHandGuide Create(Node parent)
    {
        var node = Make.Box(parent, "scripted hand", Vector2.Zero);
        node.Group().CatchesPointer = false;
        node.Group().Alpha = 0;
        Make.Picture(node, "icons/ripple", new Vector2(130)).Alpha = MarkAlpha;
        Make.Picture(node, "icons/finger", new Vector2(170)).Node.Pivot = TapAssistFinger.Tip;
        return node.Add<StereoscopicScanAnimationHandGuide>();
    }

    public async Task Play(Slider slider, Node choice, Action onTap)
    {
        await Slide(slider);
        await AppearOver(choice);
        await Wait.Seconds(TapWait);
        onTap();
        await Leave();
    }

    private async Task Slide(Slider slider)
    {
        await AppearOver(slider.Knob!);
        foreach (var (value, seconds) in Strokes)
        {
            void Lead(float now)
            {
                // The value is set first, because the hand is then laid on the place that the knob
                // has taken.
                slider.Value = now;
                MoveOnto(slider.Knob!);
            }
            await Tween.Count(Node, slider.Value, value, seconds, Lead);
            await Wait.Seconds(StrokePause);
        }
        await Leave();
    }

    private async Task AppearOver(Node target)
    {
        MoveOnto(target);
        await Tween.Sequence(Node).Append(Node.FadeTo(1, FadeSeconds)).Join(Node.ScaleTo(1, FadeSeconds).From(InScale));
    }

    private async Task Leave() =>
        await Tween.Sequence(Node).Append(Node.FadeTo(0, FadeSeconds)).Join(Node.ScaleTo(InScale, FadeSeconds));

    /// <summary>
    /// Adding the gap between the two centres works from wherever the hand stands. It counts on the
    /// hand's parent having the same scale as the canvas.
    /// </summary>
    private void MoveOnto(Node target) => Node.Anchored += target.CanvasCentre - Node.CanvasCentre;
}
