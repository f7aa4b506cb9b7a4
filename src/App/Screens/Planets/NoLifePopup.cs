namespace Brelvox.UI.Zuvaruvide;

/// <summary>No play is left for today, or for this week; the partner frets about it.</summary>
public sealed class NoLifePopup : Popup
{
    private const string Moving = "NoLifeAnimation";

    private Node partner = null!, canvasGroupCloseButton = null!;
    private Image[] frames = [];
    private Label noLifeText = null!;
    private Action? onClosedCallback;
    private bool hasAnimations;

    public static NoLifePopup Create(Node parent) => Create<NoLifePopup>(parent, new Vector2(1060, 760), (popup, panel) => popup.Build(panel));

    public static string GetNoLifeText(int weekLife) =>
        weekLife != 0 ? "ジンドトピア/きょうはおしまい！またあしたあそんでね！" : "ジンドトピア/こんしゅうはおしまい";

    public void SetValues(int partnerId, int weekLife, Action? callback)
    {
        noLifeText.Text = LocalText.Get(GetNoLifeText(weekLife));
        onClosedCallback = callback;
        for (var i = 0; i < frames.Length; i++)
        {
            frames[i].Picture = Make.Art($"partners/partner_{Math.Clamp(partnerId, 1, 3)}_walk_{i + 1}");
            frames[i].Node.Group().Alpha = i == 0 ? 1 : 0;
        }
    }

    public override void Show()
    {
        base.Show();
        canvasGroupCloseButton.FadeTo(1, 0.2f).From(0);
        if (hasAnimations) World.Current.Tweens.Resume(Moving);
        else Animate();
        hasAnimations = true;
    }

    public override void Hide()
    {
        World.Current.Tweens.Pause(Moving);
        canvasGroupCloseButton.FadeTo(0, 0.2f);
        base.Hide();
    }

    public void OnCloseButton() => onClosedCallback?.Invoke();

    private void Build(Node panel)
    {
        partner = Make.Box(panel, "partner", new Vector2(300), new Vector2(-240, 130));
        frames = [Make.Picture(partner, null, "one", new Vector2(300)), Make.Picture(partner, null, "two", new Vector2(300))];
        for (var i = 0; i < 3; i++)
        {
            var sweat = Make.Picture(partner, "effects/sweat", new Vector2(46), new Vector2((i - 1) * 110, 130 + (i == 1 ? 30 : 0)));
            Tween.Sequence(sweat.Node).Append(sweat.Node.FadeTo(0, 1).From(1)).Join(sweat.Node.ScaleTo(1.2f, 1).From(Vector3.One))
                .Delay(((float[])[0.3f, 0, 0.7f])[i]).Loop().Id(Moving);
        }
        noLifeText = Make.Text(panel, "", 50, new Vector2(900, 170), new Vector2(0, -110), Make.Ink);
        canvasGroupCloseButton = Make.Button(panel, "orange", LocalText.Get("閉じる"), new Vector2(420, 120), new Vector2(0, -270), OnCloseButton, SEType.Cancel).Node;
    }

    private void Animate()
    {
        var (one, two) = (frames[0].Node, frames[1].Node);
        Tween.Sequence(partner)
            .Call(() => Swap(one, two)).Append(one.SpinTo(-20, 0.3f))
            .Call(() => Swap(two, one)).Append(two.SpinTo(20, 0.3f)).Loop().Id(Moving);
        Tween.Sequence(partner)
            .Append(partner.MoveXTo(240, 1.2f).Ease(Ease.Linear)).Call(() => partner.Scale = new Vector3(-1, 1, 1))
            .Append(partner.MoveXTo(-240, 1.2f).Ease(Ease.Linear)).Call(() => partner.Scale = Vector3.One).Loop().Id(Moving);
    }

    private static void Swap(Node shown, Node hidden)
    {
        shown.Group().Alpha = 1;
        hidden.Group().Alpha = 0;
        shown.Angle = 0;
    }
}
