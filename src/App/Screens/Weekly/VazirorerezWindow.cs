namespace Brelvox.UI.Vazirorerez;

/// <summary>A window of the week's first visit. It fades in over the dimmed planet, and takes taps only when it waits for one.</summary>
internal abstract class VazirorerezWindow : Component
{
    private const float HideTime = 0.2f;

    protected PopupBackground popupBackground { get; private set; } = null!;

    public Tween Hide()
    {
        TakeTaps(false);
        return Node.FadeTo(0, HideTime).Ease(Ease.Linear).OnComplete(() => Node.SetActive(false));
    }

    protected static T Create<T>(Node parent)
        where T : VazirorerezWindow, new()
    {
        var node = Make.Cover(parent, typeof(T).Name);
        var window = node.Add<T>();
        window.popupBackground = ResultFrame.DimLayer(node);
        window.Build();
        node.SetActive(false);
        return window;
    }

    protected abstract void Build();

    protected void TakeTaps(bool enable) => Node.Group().Interactable = enable;

    protected Tween FadeIn(float seconds)
    {
        Node.SetActive(true);
        TakeTaps(false);
        popupBackground.Show(ResultFrame.Dimness);
        return Node.FadeTo(1, seconds).From(0).Ease(Ease.Linear);
    }

    /// <summary>The button pops in. Ends when it or the back key was pressed and the window has gone.</summary>
    protected async Task OfferClose(Node confetti)
    {
        var isPressed = false;
        var button = Make.Button(
            Node,
            "orange",
            LocalText.Get("閉じる"),
            new Vector2(440, 130),
            new Vector2(0, -440),
            () => isPressed = true
        );
        button.Node.PopIn(0.2f);
        TakeTaps(true);
        var backKeyBefore = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(() => isPressed = true);
        await Wait.Until(() => isPressed);
        BackKey.Set(backKeyBefore);
        confetti.Destroy();
        await Hide();
        button.Node.Destroy();
    }
}
