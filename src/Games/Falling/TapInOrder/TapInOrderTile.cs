/*
 * Draws a rock from stacked pictures and passes taps on it to OnClicked. OnCreated makes the
 * layers, Show sets how they look at rest, and the animation methods play on top of that. The
 * wiggle and the tutorial swell are kept in fields, so that StopMiss and KillTutorialAnimation can
 * end them early.
 */
namespace Games.TapInOrder;

/// <summary>One rock. It is dimmed while another stands below it, and glows once it is in reach.</summary>
public sealed class TapInOrderTile : Component, IPointerClick
{
    public const float BreakSeconds = 0.1f;
    /// <summary>
    /// Six swings of 0.075 s take 0.45 s, and the dust fades for just as long.
    /// </summary>
    private const float AnimateDuration = 0.075f,
        DustSeconds = 6 * AnimateDuration,
        Dimmed = 0.5f,
        GlowZoom = 1.7f;

    public static readonly Vector2 RockSize = new(190, 124);

    private static readonly Colour Haze = Colour.Hex("#b9b2ec");

    /// <summary>Lies behind a dimmed rock, whose colour would get lost in the dark sky.</summary>
    private Image hazeImage = null!;
    private Image rockImage = null!,
        glowImage = null!,
        popImage = null!,
        clutterImage = null!;
    private HitArea tapArea = null!;
    private Tween? incorrectTileSequence,
        tapTutorialAnimSequence;

    public required int Value { get; init; }
    public required Action OnClicked { get; init; }

    /// <summary>
    /// A standing rock has either the haze or the glow, and one that no longer stands has neither
    /// and takes no taps.
    /// </summary>
    public void Show(bool stands, bool isInReach)
    {
        rockImage.Node.SetActive(stands);
        hazeImage.Enabled = stands && !isInReach;
        glowImage.Enabled = stands && isInReach;
        rockImage.Alpha = isInReach ? 1 : Dimmed;
        tapArea.Enabled = stands;
        // A finger that slips off a rock in reach most likely meant it.
        tapArea.Margin = isInReach ? 14 : -6;
    }

    /// <summary>
    /// Starts from Dimmed even where Show has already set the rock to full alpha.
    /// </summary>
    public void ActivateTileAnimation(float seconds) => rockImage.FadeTo(1, seconds).From(Dimmed);

    /// <summary>
    /// Awaits only the rock's own fade of 0.1 s, while the pop goes on to 0.3 s. The rock ends at
    /// zoom 1 but alpha 0, so it stays unseen until Show or a fade sets its alpha again.
    /// </summary>
    public async Task RockBreakAnimation()
    {
        popImage.FadeTo(0, 3 * BreakSeconds).From(1).Ease(Ease.InQuad);
        popImage.Node.ScaleTo(1.4f, 3 * BreakSeconds).From(0.7f);
        rockImage.Node.KillTweens();
        rockImage.Node.ScaleTo(1.1f, BreakSeconds);
        await rockImage.FadeTo(0, BreakSeconds);
        rockImage.Node.KillTweens();
        rockImage.Node.Zoom = 1;
    }

    public void RockClutterAnimation() => clutterImage.FadeTo(0, DustSeconds).From(1);

    public void RockWiggleAnimation()
    {
        RockClutterAnimation();
        var swings = Tween.Sequence(this);
        foreach (var angle in (float[])[10, -10, 10, -10, 10, -10])
            swings.Append(rockImage.Node.TurnTo(angle, AnimateDuration));
        // The last swing stops at -10 degrees, so the rock has to be set upright.
        incorrectTileSequence = swings.OnEnd(() => rockImage.Node.Angle = 0);
    }

    public void StopMiss()
    {
        incorrectTileSequence?.Kill();
        // Completed, not just stopped, or the dust would stay on the rock half faded.
        clutterImage.Node.KillTweens(complete: true);
    }

    public void TapTutorialAnimation() =>
        tapTutorialAnimSequence = Tween
            .Sequence(this)
            .Append(rockImage.Node.ScaleTo(1.25f, 0.15f).Loop(4, Loops.Yoyo))
            .Wait(0.5f)
            .Loop();

    /// <summary>
    /// The swell loops until it is killed, which may be at any size, hence the zoom back to 1.
    /// </summary>
    public void KillTutorialAnimation()
    {
        tapTutorialAnimSequence?.Kill();
        rockImage.Node.Zoom = 1;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClicked();

    protected override void OnCreated()
    {
        tapArea = Node.Add<HitArea>();
        glowImage = Make.Picture(Node, "effects/glow", RockSize * GlowZoom);
        glowImage.CatchesPointer = false;
        hazeImage = Add($"rock_{Value}", 1);
        hazeImage.Colour = Haze;
        rockImage = Add($"rock_{Value}", 1);
        popImage = Add("pop", 0);
        clutterImage = Add("dust", 0);
    }

    private Image Add(string art, float alpha)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, RockSize);
        // Leaves the pointer to tapArea, whose Enabled and Margin then decide which taps count.
        image.CatchesPointer = false;
        image.Alpha = alpha;
        return image;
    }
}
