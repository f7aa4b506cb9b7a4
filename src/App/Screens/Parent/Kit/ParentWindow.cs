namespace Brelvox.UI;

/// <summary>
/// A page of the parents' area: it fills the screen, and opens and closes at once.
/// Its back button only reports; the opener says in three single slots what happens.
/// </summary>
public abstract class ParentWindow : Component
{
    public static readonly Vector2 PanelSize = new(1360, 900);

    /// <summary>What the panel's frame leaves free.</summary>
    protected static readonly Vector2 Inside = new(1260, 780);

    public Action? onClickedBackButton { get; set; }

    /// <summary>Always called with true.</summary>
    public Action<bool>? onWindowOpened { get; set; }
    public Action? onWindowClosed { get; set; }

    public void SetOnClickedBackButton(Action? action) => onClickedBackButton = action;

    public void SetOnWindowOpened(Action<bool>? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void OnClickedBackButton() => onClickedBackButton?.Invoke();

    /// <summary>The usual callbacks: back button and back key close it, and then the key does again what it does now.</summary>
    public void LendBackKey()
    {
        var before = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        onClickedBackButton = Hide;
        onWindowOpened = _ => BackKey.Set(OnClickedBackButton);
        onWindowClosed = () => BackKey.Set(before);
    }

    public virtual void Show()
    {
        World.Current.Pointer.IgnoreSecondClick();
        Node.SetActive(true);
        onWindowOpened?.Invoke(true);
    }

    public virtual void Hide()
    {
        // The page below has its back button at the same place.
        World.Current.Pointer.IgnoreSecondClick();
        Node.SetActive(false);
        onWindowClosed?.Invoke();
    }

    /// <summary>It starts closed.</summary>
    protected static T Create<T>(Node parent, string titleKey, T window)
        where T : ParentWindow
    {
        var node = Make.Cover(parent, typeof(T).Name);
        node.Add(window);
        ParentParts.Backdrop(node);
        ParentParts.Heading(node, titleKey);
        Make.BackButton(node, window.OnClickedBackButton);
        var panel = Make.Picture(node, "panels/panel_popup", PanelSize, new Vector2(0, -70)).Node;
        window.Build(Make.Box(panel, "page", Inside, new Vector2(0, 8)));
        node.SetActive(false);
        return window;
    }

    /// <param name="page">As large as <see cref="Inside"/>.</param>
    protected abstract void Build(Node page);
}
