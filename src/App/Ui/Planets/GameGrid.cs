namespace Brelvox.UI;

/// <summary>The games of a planet as tiles, and one more tile to choose a further game.</summary>
public sealed class GameGridController : Component
{
    private readonly Dictionary<string, GameGridElement> dicGameElements = [];
    private GameGridElement_Selection? selectionElement;

    /// <param name="columns">As many as fit the screen.</param>
    public static GameGridController Create(Node parent, Vector2 size, Vector2 at, int columns)
    {
        var grid = Make.Box(parent, "games", size, at);
        grid.Add<GridLayout>(layout => (layout.Columns, layout.Cell, layout.Spacing, layout.Align) = (columns, GameGridElement.Size, new Vector2(34, 30), new Vector2(0.5f, 0.5f)));
        return grid.Add<GameGridController>();
    }

    /// <param name="hasAnimation">The child has just earned stars here: the tile still shows how it was before.</param>
    public void AddGameElement(ZuvaruvideResponse.Content content, bool hasAnimation, Action action)
    {
        var tile = Make.Box(Node, content.q_type, GameGridElement.Size).Add<GameGridElement>();
        var current = content.stages.LastOrDefault(stage => stage.can_play) ?? content.stages.FirstOrDefault() ?? new ZuvaruvideResponse.Stage { number = 1 };
        tile.SetValues(content, current, hasAnimation);
        tile.SetClickedOwn(action);
        dicGameElements[content.q_type] = tile;
    }

    public void AddGameSelectionElement(bool isLocked, Action action)
    {
        selectionElement = Make.Box(Node, "choose", GameGridElement.Size).Add<GameGridElement_Selection>();
        selectionElement.Initialize(isLocked);
        selectionElement.OnClickedListener = action;
    }

    public void Clear()
    {
        Node.DestroyChildren();
        dicGameElements.Clear();
        selectionElement = null;
    }

    /// <summary>Singles one tile out.</summary>
    public void SetParentByQtype(Node parent, string qtype)
    {
        if (dicGameElements.TryGetValue(qtype, out var tile)) tile.Node.SetParent(parent);
    }

    public IReadOnlyDictionary<string, GameGridElement> GetGameElementsDir() => dicGameElements;
}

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
        var card = Make.Picture(Node, "panels/panel_night", GameGridElement.Size);
        card.Alpha = 0.75f;
        Make.Picture(Node, "panels/round_orange", new Vector2(130), new Vector2(0, 30)).CatchesPointer = false;
        Make.Picture(Node, "icons/plus", new Vector2(84), new Vector2(0, 34)).CatchesPointer = false;
        Make.Text(Node, LocalText.Get("ジンドトピア/ゲームをえらぶ"), 32, new Vector2(300, 60), new Vector2(0, -92));
        lockIcon = Make.Picture(Node, "icons/lock", new Vector2(90), new Vector2(110, 90)).Node;
        Node.Press(OnClicked);
    }
}
