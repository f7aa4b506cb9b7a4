namespace BoardGame;

/// <summary>Says that the play waits for the network. It moves during a pause too, and the later of two calls ends the earlier.</summary>
public sealed class OnlineLoadingPopup : Component
{
    private const float PanelSeconds = 0.2f,
        SecondsPerTurn = 8;

    private readonly CanvasGroup canvasGroupImage;
    private readonly Node rectPanel,
        iconLoading;
    private readonly Label textConnecting;
    private Tween? change;

    public OnlineLoadingPopup(Node parent)
    {
        Make.Cover(parent, "online loading").Add(this);
        canvasGroupImage = Make.Cover(Node, "backdrop").Add(new Fill { Colour = PlayLook.Night.WithAlpha(0.7f) }).Node.Group();
        canvasGroupImage.Alpha = 0;
        rectPanel = Make.Picture(Node, "panels/panel_night", new Vector2(760, 440)).Node;
        rectPanel.Zoom = 0;
        iconLoading = Make.Ornament(rectPanel, "effects/spinner", 190, new Vector2(0, 65)).Node;
        textConnecting = Make.Text(
            rectPanel,
            LocalText.Get("たいせん/せつぞくちゅう"),
            52,
            new Vector2(660, 130),
            new Vector2(0, -110)
        );
        Node.SetActive(false);
    }

    public void SetText(string text) => textConnecting.Text = text;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        Node.SetActive(true);
        change?.Kill();
        iconLoading.KillTweens();
        iconLoading.Angle = 0;
        iconLoading.KeepTurning(SecondsPerTurn).RealTime();
        if (duration <= 0)
        {
            canvasGroupImage.Alpha = rectPanel.Zoom = 1;
            return;
        }
        change = Tween
            .Sequence(Node)
            .Append(canvasGroupImage.FadeTo(1, duration).Ease(Ease.Linear))
            .Append(rectPanel.ScaleTo(1, PanelSeconds).Ease(Ease.OutBack))
            .OnComplete(() => onFinishedFadeIn?.Invoke())
            .RealTime();
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        change?.Kill();
        iconLoading.KillTweens();
        if (duration <= 0 || !Node.ActiveSelf)
        {
            Close();
            return;
        }
        change = Tween
            .Sequence(Node)
            .Append(rectPanel.ScaleTo(0, PanelSeconds).Ease(Ease.InBack))
            .Append(canvasGroupImage.FadeTo(0, duration).Ease(Ease.Linear))
            .OnComplete(Close)
            .RealTime();

        void Close()
        {
            canvasGroupImage.Alpha = rectPanel.Zoom = 0;
            Node.SetActive(false);
            onFinishedFadeOut?.Invoke();
        }
    }
}
