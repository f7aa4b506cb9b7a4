/*
 * Runs a looping chase of light over three chevrons, and holds the running tween in a field that
 * doubles as the playing flag. Play starts the chase; Hide and Stop both end it through Rest and
 * differ only in the alpha they leave behind.
 */
namespace Games.StereoscopicScan;

/// <summary>Three chevrons beside the slider's handle, which light up one after the other.</summary>
public sealed class StereoscopicScanSliderArrow : Component
{
    private const float StepSeconds = 0.25f,
        IdleAlpha = 0.5f,
        FirstOffset = 62,
        Spacing = 22;

    private Image[] arrowImages = [];
    private Tween? sequence;

    public bool IsPlaying => sequence is not null;

    /// <param name="way">1 points up, -1 down.</param>
    public static StereoscopicScanSliderArrow Create(Node parent, float x, int way)
    {
        var node = Make.Box(parent, way > 0 ? "up arrow" : "down arrow", Vector2.Zero, new Vector2(x, 0));
        // The half turn is about the handle, so the chevrons at 62, 84 and 106 above it land as
        // far below it.
        node.Angle = way > 0 ? 0 : 180;
        var arrow = node.Add<StereoscopicScanSliderArrow>();
        arrow.arrowImages =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(i =>
                    Make.Picture(
                        node,
                        GameArt.Get(arrow, "chevron"),
                        "chevron",
                        new Vector2(54, 36),
                        new Vector2(0, FirstOffset + i * Spacing)
                    )
                ),
        ];
        return arrow;
    }

    public void Play()
    {
        // A chase under way goes on, so that repeated calls during one drag do not throw it back
        // to the first chevron.
        if (IsPlaying)
            return;
        var chase = Tween.Sequence(Node);
        // Each step lights one chevron, darkens the other two and waits 0.25 seconds, so a round
        // takes 0.75.
        foreach (var lit in arrowImages)
            chase.Call(() => Array.ForEach(arrowImages, image => image.Alpha = image == lit ? 1 : 0)).Wait(StepSeconds);
        sequence = chase.Loop();
    }

    public void Hide() => Rest(0);

    public void Stop() => Rest(IdleAlpha);

    private void Rest(float alpha)
    {
        sequence?.Kill();
        // Without this IsPlaying would stay true and Play could not start again.
        sequence = null;
        foreach (var image in arrowImages)
            image.Alpha = alpha;
    }
}
