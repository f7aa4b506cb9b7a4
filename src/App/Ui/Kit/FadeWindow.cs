namespace Brelvox.UI;

/// <summary>A window over the whole screen, with a sky and a title of its own. It fades in and out, and takes taps once it is fully there.</summary>
public abstract class FadeWindow : Component
{
    private const float FadeTime = 0.2f;

    private Tween? fade;

    public Action? onWindowOpened { get; set; }
    public Action? onWindowClosed { get; set; }

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void SetCanvasGroupAlpha(float alpha) => Node.Group().Alpha = alpha;

    public void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);

    /// <summary>While the window is open the back key does this; afterwards what it does now.</summary>
    public void LendBackKey(Action close)
    {
        var keys = AndroidEscapeKeyHandler.Instance;
        // Opened again while it is still closing, it must not take its own action for the screen's.
        fade?.Kill();
        var before = keys.GetOnEscape();
        onWindowOpened = () => keys.SetOnEscape(close);
        onWindowClosed = () => keys.SetOnEscape(before);
    }

    /// <summary>It starts closed.</summary>
    protected static T Create<T>(Node parent, string titleKey)
        where T : FadeWindow, new()
    {
        var node = Make.Cover(parent, typeof(T).Name);
        var window = node.Add<T>();
        window.BuildBackdrop(titleKey);
        window.Build();
        window.SwitchOff();
        return window;
    }

    protected virtual void BuildBackdrop(string titleKey)
    {
        Make.Sky(Node);
        Make.Text(Node, LocalText.Get(titleKey), 64, new Vector2(1000, 100), new Vector2(0, 458));
    }

    protected abstract void Build();

    protected void FadeIn(bool withFade = true)
    {
        fade?.Kill();
        World.Current.Pointer.IgnoreSecondClick();
        Node.SetActive(true);
        // A second tap must not open another window behind this one.
        Node.Group().CatchesPointer = true;
        if (withFade)
            fade = Node.FadeTo(1, FadeTime).Ease(Ease.Linear).OnComplete(Opened);
        else
            Opened();
    }

    protected void FadeOut(bool withFade = true)
    {
        fade?.Kill();
        World.Current.Pointer.IgnoreSecondClick();
        SetCanvasGroupEnable(false);
        if (withFade)
            fade = Node.FadeTo(0, FadeTime).Ease(Ease.Linear).OnEnd(Closed);
        else
            Closed();
    }

    private void Opened()
    {
        SetCanvasGroupAlpha(1);
        SetCanvasGroupEnable(true);
        onWindowOpened?.Invoke();
    }

    private void Closed()
    {
        SwitchOff();
        onWindowClosed?.Invoke();
    }

    private void SwitchOff()
    {
        SetCanvasGroupAlpha(0);
        SetCanvasGroupEnable(false);
        Node.SetActive(false);
    }
}
