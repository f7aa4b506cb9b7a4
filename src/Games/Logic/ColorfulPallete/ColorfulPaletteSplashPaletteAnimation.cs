namespace Games.ColorfulPallete;

/// <summary>The splash of one accepted drop. It tells when the outline calms down and when the sauce has spread, then fades and goes.</summary>
public sealed class ColorfulPaletteSplashPaletteAnimation : Component
{
    private const float Size = 300,
        SpreadSeconds = 0.2f,
        FadeSeconds = 0.18f;

    public required SauceMove Drop { get; init; }
    public required Action<ColorfulPaletteSplashPaletteAnimation> OnUnselectBorder { get; init; }
    public required Action<ColorfulPaletteSplashPaletteAnimation> OnSplashAnimationEnded { get; init; }

    protected override void OnCreated()
    {
        Make.Picture(Node, Sauces.Sprite("splash", Drop.Pattern), "splash", new Vector2(Size)).CatchesPointer = false;
        Node.Zoom = 0.2f;
        Tween
            .Sequence(Node)
            .Append(Node.ScaleTo(1, SpreadSeconds).Ease(Ease.OutBack))
            .Call(SpreadSeconds / 2, () => OnUnselectBorder(this))
            .Call(() => OnSplashAnimationEnded(this))
            .Append(Node.FadeTo(0, FadeSeconds))
            .Join(Node.ScaleTo(1.25f, FadeSeconds))
            .OnComplete(Node.Destroy);
    }
}
