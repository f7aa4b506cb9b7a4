/*
 * Builds a ribbon sign once, hidden, and reuses it for each bonus question: Start pops it up, and
 * End plays one of two exits and switches it off.
 */
namespace Core;

/// <summary>Says that the question on screen gives more points.</summary>
internal sealed class BonusSign
{
    private readonly Node sign;

    public BonusSign(Node parent)
    {
        sign = Make.Box(parent, "bonus", new Vector2(430, 110), new Vector2(-215, 395));
        var ribbon = Make.Picture(sign, "icons/ribbon", new Vector2(520, 200));
        // The ribbon is larger than its box and would otherwise take touches around it.
        ribbon.CatchesPointer = false;
        Make.Text(sign, LocalText.Get("プレイ/ボーナス"), 48, new Vector2(300, 70), new Vector2(0, 14));
        sign.SetActive(false);
    }

    public void Start()
    {
        sign.SetActive(true);
        sign.KillTweens();
        // The exit after a wrong answer leaves the sign turned by -12.
        sign.Angle = 0;
        sign.ScaleTo(1, 0.4f).From(Vector3.Zero).Ease(Ease.OutBack);
    }

    public void End(bool correct)
    {
        sign.KillTweens();
        var end = correct
            ? Tween.Sequence(sign).Append(sign.ScaleTo(1.4f, 0.2f)).Append(sign.ScaleTo(0, 0.3f).Ease(Ease.InBack))
            : Tween.Sequence(sign).Append(sign.TurnTo(-12, 0.2f)).Append(sign.ScaleTo(0, 0.3f).Ease(Ease.InQuad));
        end.OnComplete(() => sign.SetActive(false));
    }
}
