namespace Games.StereoscopicScan;

/// <summary>The hand with which the game shows itself: it scans down, up and back to the middle, and then taps a choice.</summary>
public sealed class StereoscopicScanAnimationHandGuide : Component
{
    private const float InScale = 1.25f,
        MarkAlpha = 0.8f,
        FadeSeconds = 0.5f,
        StrokeWait = 1.25f,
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
        MoveOnto(slider.Knob!);
        await In(FadeSeconds);
        foreach (var (value, seconds) in Strokes)
        {
            Tween.Count(
                Node,
                slider.Value,
                value,
                seconds,
                now =>
                {
                    slider.Value = now;
                    MoveOnto(slider.Knob!);
                }
            );
            await Wait.Seconds(StrokeWait);
        }
        await Out(FadeSeconds);
        MoveOnto(choice);
        await In(FadeSeconds);
        await Wait.Seconds(TapWait);
        onTap();
        await Out(FadeSeconds);
    }

    private Sequence In(float duration) =>
        Tween.Sequence(Node).Append(Node.FadeTo(1, duration)).Join(Node.ScaleTo(1, duration).From(InScale));

    private Sequence Out(float duration) =>
        Tween.Sequence(Node).Append(Node.FadeTo(0, duration)).Join(Node.ScaleTo(InScale, duration));

    private void MoveOnto(Node target) => Node.Anchored += target.CanvasCentre - Node.CanvasCentre;
}
