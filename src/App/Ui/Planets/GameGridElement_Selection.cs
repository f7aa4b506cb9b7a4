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
        Make.Picture(Node, "panels/panel_cream", GameGridElement.Size);
        Make.Picture(Node, "panels/round_orange", new Vector2(170), new Vector2(0, 36)).CatchesPointer = false;
        Make.Picture(Node, "icons/plus", new Vector2(108), new Vector2(0, 41)).CatchesPointer = false;
        Make.Text(Node, LocalText.Get("ジンドトピア/ゲームをえらぶ"), 34, new Vector2(320, 50), new Vector2(0, -100), Make.Brown);
        lockIcon = Make.Picture(Node, "icons/lock", new Vector2(90), new Vector2(110, 90)).Node;
        Node.Press(OnClicked);
    }
}
