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

    public bool IsClosing { get; private set; }

    /// <summary>True for windows that may open over a paused game.</summary>
    protected virtual bool RunsOnRealTime => false;

    /// <summary>Null for windows that open silently, or bring sounds of their own.</summary>
    protected virtual string? OpenSound => AudioName.SE_POPUP_OPEN;

    /// <summary>Null for windows whose close button makes the sound.</summary>
    protected virtual string? CloseSound => AudioName.SE_POPUP_CLOSE;

    /// <summary>True for windows that take no taps while they grow and shrink.</summary>
    protected virtual bool WaitsUntilOpen => false;

    public void SetOnPopupOpened(Action? action) => onPopupOpened = action;

    public void SetOnPopupClosed(Action? action) => onPopupClosed = action;

    public virtual void Show()
    {
        EndMotion();
        popupBackground.Show(0.8f);
        IsClosing = false;
        rectPopupPanel.Zoom = 0;
        Node.SetActive(true);
        if (WaitsUntilOpen)
            Node.TakeInput(false);
        Move(1, Ease.OutBack, OpenSound)
            .OnComplete(() =>
            {
                if (WaitsUntilOpen)
                    Node.TakeInput(true);
                OnGrown();
                onPopupOpened?.Invoke();
            });
    }

    /// <summary>Closes once: the back key may ask again while the window shrinks.</summary>
    public virtual void Hide()
    {
        if (IsClosing)
            return;
        IsClosing = true;
        if (WaitsUntilOpen)
            Node.TakeInput(false);
        popupBackground.Hide();
        HidePanel();
    }

    /// <summary>A closing under way ends at once, with its callback. Needed before the window is filled and opened anew.</summary>
    public void EndMotion() => motion?.Kill();

    /// <summary>Leaves the dim layer up.</summary>
    public void HidePanel() =>
        Move(0, Ease.InBack, CloseSound)
            .OnComplete(OnShrunk)
            .OnEnd(() =>
            {
                Node.SetActive(false);
                onPopupClosed?.Invoke();
            });

    /// <summary>The back key closes the window while it is open, and afterwards does what <paramref name="backKeyAfter"/> says.</summary>
    public void LendBackKey(Action? backKeyAfter)
    {
        onPopupOpened = () => AndroidEscapeKeyHandler.Instance.SetOnEscape(Hide);
        onPopupClosed = () => AndroidEscapeKeyHandler.Instance.SetOnEscape(backKeyAfter);
    }

    /// <summary>The opening has run to its end.</summary>
    protected virtual void OnGrown() { }

    /// <summary>The closing has run to its end; the window is still switched on.</summary>
    protected virtual void OnShrunk() { }

    /// <summary>A window over the whole screen: dim layer, panel and room for its content. It starts closed.</summary>
    protected static T Create<T>(Node parent, Vector2 size, Action<T, Node> fill, string panel = "panel_popup")
        where T : Popup, new()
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

    private Tween Move(float scale, Ease ease, string? sound)
    {
        motion?.Kill();
        var move = rectPopupPanel.ScaleTo(scale, MoveTime).Ease(ease);
        if (sound is not null)
            move.OnStart(() => AudioManager.Instance?.PlaySE(sound));
        if (RunsOnRealTime)
            move.RealTime();
        return motion = move;
    }
}
