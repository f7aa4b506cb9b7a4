namespace Core;

/// <summary>Says that the question on screen gives more points: large for a moment, then small at the score, where it hides nothing of the board.</summary>
internal sealed class BonusSign
{
    private const float HangingZoom = 0.36f;

    private static readonly Vector2 Hanging = new(0, -70);

    private readonly Node sign;
    private bool isPlayingBonusAnimation;

    public BonusSign(Node scorePlate)
    {
        sign = PlayLook.Banner(scorePlate, "gold", LocalText.Get("プレイ/ボーナス"), new Vector2(820, 200)).Node.Parent!;
        sign.Name = "bonus";
        Effects.Sparkles(sign);
        sign.SetActive(false);
    }

    public void Start()
    {
        isPlayingBonusAnimation = true;
        sign.KillTweens();
        sign.Angle = 0;
        sign.WorldPosition = Vector3.Zero;
        Tween
            .Sequence(sign)
            .Append(sign.PopIn(0.3f))
            .Wait(0.4f)
            .Append(sign.AnchoredTo(Hanging, 0.35f).Ease(Ease.InOutCubic))
            .Join(sign.ScaleTo(HangingZoom, 0.35f).Ease(Ease.InOutCubic));
    }

    /// <summary>Does nothing when the answer was not to a bonus question.</summary>
    public void End(bool correct)
    {
        if (!isPlayingBonusAnimation)
            return;
        isPlayingBonusAnimation = false;
        sign.KillTweens();
        Tween
            .Sequence(sign)
            .Append(correct ? sign.ScaleTo(HangingZoom * 1.5f, 0.2f) : sign.TurnTo(-14, 0.2f))
            .Append(sign.ScaleTo(0, 0.3f).Ease(Ease.InBack))
            .OnComplete(() => sign.SetActive(false));
    }
}
