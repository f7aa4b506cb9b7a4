/*
 * Lets a pen light a path of lamps through a maze. Build makes a node for each filled cell and
 * sends pen events to SelectNode, which asks Enter to change the path. OnSelected and OnBacked
 * then switch the lamps to match, while a refused node gets a miss sound and, next to the head, a
 * wrong-way animation. Cells without a node have no entry in the dictionary, so they are turned
 * away before any lookup.
 */
using Games.Kit.Paths;

namespace Games.MonoMaze;

/// <summary>Waking the lamps of the deep sea, red, red, blue, from one golden ring to another.</summary>
[Game("monomaze")]
public sealed class MonoMazeController : PathGame<MonoMazeBoard>
{
    private static readonly ColourBands<Colour> Sea = new(
        (1, Colour.Hex("#14607f")),
        (20, Colour.Hex("#15527f")),
        (40, Colour.Hex("#124a63")),
        (60, Colour.Hex("#173a6b")),
        (80, Colour.Hex("#101f4d"))
    );

    private readonly Dictionary<int, NodeBlockController> nodes = [];
    private NodeTrails trails = null!;
    /// <summary>
    /// Remembers whether the cell was already the head when the pen entered it. Entering a new cell
    /// makes it the head, so a test made only at the tap would take that cell straight back.
    /// </summary>
    private bool touchesHead;

    protected override string Rider => "fish";

    protected override float LineWidth => 34;

    protected override Colour LineColour => Colour.Hex("#ffe873");

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_night", "panel_night");
        Screen.AddScenery(Folder);
        ShowExample(card);
    }

    protected override MonoMazeBoard Read(JsonMap question) => new(question);

    protected override void Build(Node field, CellPen pen)
    {
        Screen.Tint(Sea[nextQuestion.Int("sortingnum")]);
        trails = new NodeTrails(field, Board);
        nodes.Clear();
        foreach (var cell in Board.Grid.Cells)
        {
            // Gaps in the maze get no node.
            if (Board[cell] is not { } type)
                continue;
            nodes[cell] = NodeBlockController.Create(field, Cells.At(cell), type);
            nodes[cell].SetWarmup(true);
        }
        // Only a tap takes the head back: a finger that comes down on it and moves on wants to draw from there.
        pen.Entered += cell =>
        {
            touchesHead = cell == Board.Head;
            if (!touchesHead)
                SelectNode(cell);
        };
        pen.Tapped += cell =>
        {
            if (touchesHead)
                SelectNode(cell);
        };
    }

    protected override void OnSelected(int cell)
    {
        // The nodes warm up until a path begins; its first cell ends that for all of them.
        if (Board.Path.Count == 1)
            foreach (var node in nodes.Values)
                node.SetWarmup(false);
        Play(Board[cell]!.Value.IsBlue() ? "light_pitch" : "light");
        nodes[cell].SetActivated(true);
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        foreach (var cell in released)
            nodes[cell].SetActivated(false);
    }

    protected override void Celebrate(int cell, float delay) => nodes[cell].PlayReachedGoal(delay);

    /// <summary>The pattern twice, from ring to ring.</summary>
    private void ShowExample(Node card)
    {
        int[] path = [0, 1, 2, 5, 4, 3];
        // These follow the path, not the cell numbers: the fourth type belongs to cell 5 and the
        // blue end to cell 3.
        CellType[] types =
        [
            CellType.StartGoalRed,
            CellType.Red,
            CellType.Blue,
            CellType.Red,
            CellType.Red,
            CellType.StartGoalBlue,
        ];
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ShowExample(card, cells, path);
        foreach (var (cell, type) in path.Zip(types))
            NodeBlockController.Create(example, cells.At(cell), type).SetActivated(true);
    }

    private void SelectNode(int cell)
    {
        // Nothing more happens for a gap, for an accepted cell, or while no path has begun and
        // there is no head to miss from.
        if (Board[cell] is null || Enter(cell) || Board.Head is not { } head)
            return;
        Play("miss");
        // Any refused node sounds, but only a free neighbour of the head is shown as wrong. After
        // two reds the third node must be blue, so a red neighbour is shown as wrong there.
        if (Board.Holds(cell) || !Board.IsNextToHead(cell))
            return;
        nodes[cell].PlayWrong();
        trails.PlayMiss(head, cell);
        Buddy.Startle();
    }
}
