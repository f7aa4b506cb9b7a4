namespace Brelvox.UI;

/// <summary>
/// The way every window opens and closes: the dim layer fades, the panel springs up or shrinks away, with its sound.
/// Callbacks are single slots that the opener fills; an empty one is skipped.
/// </summary>
public abstract class Popup : Component
{
    private const float MoveTime = 0.2f;

    private Tween? motion;

    public PopupBackground popupBackground { get; set; } = null!;
    public Node rectPopupPanel { get; set; } = null!;
    public Action? onPopupOpened { get; set; }
    public Action? onPopupClosed { get; set; }

    /// <summary>True for windows that may open over a paused game.</summary>
    protected virtual bool RunsOnRealTime => false;

    public void SetOnPopupOpened(Action? action) => onPopupOpened = action;

    public void SetOnPopupClosed(Action? action) => onPopupClosed = action;

    public virtual void Show()
    {
        popupBackground.Show(0.8f);
        rectPopupPanel.Zoom = 0;
        Node.SetActive(true);
        Move(1, Ease.OutBack, AudioName.SE_POPUP_OPEN).OnComplete(() => onPopupOpened?.Invoke());
    }

    public virtual void Hide()
    {
        popupBackground.Hide();
        HidePanel();
    }

    /// <summary>Leaves the dim layer up.</summary>
    public void HidePanel() => Move(0, Ease.InBack, AudioName.SE_POPUP_CLOSE).OnEnd(() =>
    {
        Node.SetActive(false);
        onPopupClosed?.Invoke();
    });

    /// <summary>A window over the whole screen: dim layer, panel and room for its content. It starts closed.</summary>
    protected static T Create<T>(Node parent, Vector2 size, Action<T, Node> fill, string panel = "panel_popup") where T : Popup, new()
    {
        var holder = Make.Cover(parent, typeof(T).Name);
        var dim = PopupBackground.Create(holder);
        var window = Make.Cover(holder, "window");
        window.SetActive(false);
        return window.Add<T>(popup =>
        {
            popup.popupBackground = dim;
            popup.rectPopupPanel = Make.Picture(window, "panels/" + panel, size).Node;
            fill(popup, popup.rectPopupPanel);
        });
    }

    private Tween Move(float scale, Ease ease, string sound)
    {
        motion?.Kill();
        var move = rectPopupPanel.ScaleTo(scale, MoveTime).Ease(ease).OnStart(() => AudioManager.Instance?.PlaySE(sound));
        if (RunsOnRealTime) move.RealTime();
        return motion = move;
    }
}
