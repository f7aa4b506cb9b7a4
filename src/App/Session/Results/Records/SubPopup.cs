namespace Core;

/// <summary>A small window that a result opens over itself; the result goes on when the child has closed it.</summary>
public abstract class SubPopup : Component
{
    private bool completed;

    protected SubPopup(Node parent)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        RectCloseButton = Make.Button(
            Node,
            "orange",
            LocalText.Get("閉じる"),
            new Vector2(440, 130),
            new Vector2(0, -430),
            OnClickedCloseButton,
            SEType.Cancel
        ).Node;
        Node.SetActive(false);
    }

    public Action? onClickedCloseButton { get; set; }

    protected Node RectCloseButton { get; }

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    public void Hide() =>
        Node.FadeTo(0, 0.2f)
            .OnComplete(() =>
            {
                completed = true;
                Node.SetActive(false);
            });

    /// <summary>Shows the window, plays its entrance, brings the close button and ends when the window has closed.</summary>
    protected async Task Open(Sequence entrance, Ease buttonEase)
    {
        completed = false;
        Node.Group().Alpha = 1;
        Node.SetActive(true);
        entrance.Append(RectCloseButton.PopIn(0.2f).Ease(buttonEase));
        await Wait.Until(() => completed);
    }
}
