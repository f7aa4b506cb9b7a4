/*
 * Shows one tile of the number maze and passes on its taps. SetItem builds the pictures the cell
 * calls for and must come first; Show then recolours them as often as the board changes, in both
 * directions, so that an undo restores the tile. SetDoor is for the goal tile alone.
 */
namespace Games.MathMaze;

/// <summary>A tree stump with its sum, or the squirrel's house.</summary>
public sealed class MathMazeTile : Component
{
    public const float Size = 200;

    private static readonly Colour UsedTint = Colour.Hex("#b3b3b3");

    /// <summary>
    /// Null on tiles without a sum: plain ones, the start and the goal.
    /// </summary>
    private ItemState? state;
    /// <summary>
    /// Set only where the cell is the goal, which SetDoor relies on.
    /// </summary>
    private Image? door;
    private GameButtonEventListener button = null!;
    private List<Graphic> tinted = [];

    /// <summary>The door is open.</summary>
    public bool CanGoal { get; private set; }

    public void SetItem(MathMazeCell cell, Action onClick)
    {
        Node.Add<HitArea>().Margin = 15;
        button = Node.Add<GameButtonEventListener>(button => (button.SE, button.InvokeTime) = (SEType.None, 0));
        button.OnPointerClickFinished += onClick;
        if (cell.HasFloor)
            Make.Picture(Node, GameArt.Get(this, "stump"), "floor", Node.Size);
        if (cell.IsGoal)
            door = Make.Picture(Node, GameArt.Get(this, "goal_close"), "goal", Node.Size * 1.06f);
        // The start must be ruled out by name: "s-3" leaves '-' in CalcSymbol as well as -3 in
        // Start, and would otherwise show a sum.
        if (cell is { Start: null, CalcSymbol: { } symbol })
            ShowSum(symbol, cell.Number);
        // Collected last, so that the stump, the item and the badge are all in it. A graphic added
        // later would not turn grey.
        tinted = [.. Node.AllBelow<Graphic>()];
    }

    /// <param name="reached">The walker stands here or has been here.</param>
    /// <param name="isPassing">It has gone on: the tile is used up.</param>
    public void Show(bool reached, bool isPassing)
    {
        state?.Show(reached);
        // Opacity stays 1 because the tint below already marks a used tile.
        button.Interactable(!isPassing, opacity: 1);
        foreach (var graphic in tinted)
            (graphic.Colour, graphic.Grey) = isPassing ? (UsedTint, 0.3f) : (Colour.White, 0);
    }

    public void SetDoor(bool open)
    {
        CanGoal = open;
        door!.Picture = GameArt.Get(this, open ? "goal_open" : "goal_close");
        door.Node.PunchScale(0.1f, 0.3f, 4);
    }

    private void ShowSum(char symbol, int number)
    {
        state = Make.Box(Node, "item", new Vector2(162, 92), new Vector2(0, 36)).Add<ItemState>();
        state.Initialize(symbol, number);
        var (pop, sign) = symbol switch
        {
            '+' => ("plus_pop", '+'),
            '-' => ("minus_pop", '−'),
            _ => ("multiply_pop", '×'),
        };
        var badge = Make.Picture(Node, GameArt.Get(this, pop), pop, new Vector2(140, 84), new Vector2(0, -52)).Node;
        Make.Text(badge, $"{sign}{number}", 66, new Vector2(130, 100), new Vector2(0, 4), Colour.White).OneLine().Outlined(5);
    }
}
