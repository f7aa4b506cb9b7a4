namespace Brelvox.UI;

/// <summary>The tile that leads to the choice of a further game.</summary>
public sealed class GameGridElement_Selection : Component
{
    private Node lockIcon = null!;

    public Action? OnClickedListener { get; set; }

    /// <summary>The lock doesn't stop the tap: the planet says what happens then.</summary>
    public void Initialize(bool isLocked) => lockIcon.SetActive(isLocked);

    public void OnClicked() => OnClickedListener?.Invoke();

    protected override void OnCreated()
    {
        Make.Picture(Node, "panels/panel_night", GameGridElement.Size);
        Make.Picture(Node, "panels/round_orange", new Vector2(130), new Vector2(0, 30)).CatchesPointer = false;
        Make.Picture(Node, "icons/plus", new Vector2(84), new Vector2(0, 34)).CatchesPointer = false;
        Make.Text(Node, LocalText.Get("ジンドトピア/ゲームをえらぶ"), 32, new Vector2(300, 60), new Vector2(0, -92));
        lockIcon = Make.Picture(Node, "icons/lock", new Vector2(90), new Vector2(110, 90)).Node;
        Node.Press(OnClicked);
    }
}
