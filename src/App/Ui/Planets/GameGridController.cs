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
        grid.Add(
            new GridLayout
            {
                Columns = columns,
                Cell = GameGridElement.Size,
                Spacing = new Vector2(34, 26),
                Align = new Vector2(0.5f),
            }
        );
        return grid.Add<GameGridController>();
    }

    /// <param name="hasAnimation">The child has just earned stars here: the tile still shows how it was before.</param>
    public void AddGameElement(ZuvaruvideResponse.Content content, bool hasAnimation, Action action)
    {
        var tile = Make.Box(Node, content.q_type, GameGridElement.Size).Add<GameGridElement>();
        var current = content.stages.LastOrDefault(stage => stage.can_play) ?? new ZuvaruvideResponse.Stage { number = 1 };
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
        if (dicGameElements.TryGetValue(qtype, out var tile))
            tile.Node.SetParent(parent);
    }

    public IReadOnlyDictionary<string, GameGridElement> GetGameElementsDir() => dicGameElements;
}
