namespace Brelvox.UI.Menu;

/// <summary>Shows a find. It never hides itself: its opener leaves the scene.</summary>
public abstract class ReturnPopup : Component
{
    protected Node closeButton = null!;

    public Action? onClickedCloseButton { get; set; }

    public abstract void Show();

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    protected abstract void Build();

    protected static T Create<T>(Node parent)
        where T : ReturnPopup, new()
    {
        var node = Make.Cover(parent, typeof(T).Name);
        node.SetActive(false);
        return node.Add<T>(popup =>
        {
            popup.Build();
            // The button springs under a finger, so it is its holder that grows or fades in.
            popup.closeButton = Make.Box(node, "close", Vector2.Zero, new Vector2(0, -440));
            Make.Button(
                popup.closeButton,
                "orange",
                LocalText.Get("探索帰還/やったね"),
                new Vector2(440, 130),
                Vector2.Zero,
                popup.OnClickedCloseButton
            );
        });
    }
}
