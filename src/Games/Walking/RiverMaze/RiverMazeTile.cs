/*
 * Shows one stone, passes its clicks to the callback given to Initialize and, on a switch, swaps a
 * raised picture for a pressed one. Initialize has to run first; for an empty cell it keeps the
 * callback but adds neither picture nor hit area.
 */
namespace Games.RiverMaze;

/// <summary>A stone to stand on.</summary>
public sealed class RiverMazeTile : Component, IPointerClick
{
    /// <summary>Of a cell, with room for the rivers between the stones.</summary>
    public const float Size = 250;

    private const float Stone = 150;

    private Action? onClicked;
    /// <summary>
    /// Both are set together and only on a switch stone, so one null test in SetSwitchEnable covers
    /// the two.
    /// </summary>
    private Node? switcher,
        switcherPushing;

    /// <summary>In the grid's coordinates.</summary>
    public Vector2 Place => new(Node.X, Node.Y);

    public void Initialize(TileTypes type, Level level, Action onClicked)
    {
        this.onClicked = onClicked;
        if (type == TileTypes.Empty)
            return;
        var floor = Make.Picture(
            Node,
            GameArt.Get(this, $"floor_{(int)level}"),
            "floor",
            new Vector2(Stone, Stone * 1.07f),
            new Vector2(0, -5)
        );
        // With 30 more on either side the area is 210 wide, which stays within the 250 of a cell.
        floor.Node.Add<HitArea>().Margin = 30;
        switch (type)
        {
            case TileTypes.Start:
                Mark("start", 110);
                break;
            case TileTypes.Goal:
                Mark("goal", 150).Anchored += new Vector2(12, 42);
                break;
            case TileTypes.Switch:
                switcher = Mark("switch", 112);
                switcherPushing = Mark("switch_pressed", 112);
                switcherPushing.SetActive(false);
                break;
        }
    }

    public void OnPointerClick(PointerEvent e) => onClicked?.Invoke();

    /// <param name="enable">Raised, and ready to turn the rivers.</param>
    public void SetSwitchEnable(bool enable)
    {
        // Leaving early when the state already fits means that the punch plays only when a raised
        // switch goes down.
        if (switcher is null || switcher.ActiveSelf == enable)
            return;
        switcher.SetActive(enable);
        switcherPushing!.SetActive(!enable);
        if (!enable)
            switcherPushing.PunchScale(0.15f, 0.3f, 4);
    }

    private Node Mark(string art, float size)
    {
        var mark = Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(size), new Vector2(0, 4));
        // Taps go through the mark to the floor's hit area.
        mark.CatchesPointer = false;
        return mark.Node;
    }
}
