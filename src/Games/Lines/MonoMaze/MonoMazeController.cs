using Games.Kit.Paths;

namespace Games.MonoMaze;

/// <summary>Waking the lamps of the deep sea, red, red, blue, from one golden ring to another.</summary>
public sealed class MonoMazeController : PathGame<MonoMazeBoard>
{
    public const float TrailWidth = 34;

    public static readonly Colour Trail = Colour.Hex("#ffe873");

    private static readonly ColourBands<Colour> Sea = new(
        (1, Colour.Hex("#14607f")),
        (20, Colour.Hex("#15527f")),
        (40, Colour.Hex("#124a63")),
        (60, Colour.Hex("#173a6b")),
        (80, Colour.Hex("#101f4d"))
    );

    private readonly Dictionary<int, NodeBlockController> nodes = [];
    private NodeTrails trails = null!;
    private bool touchesHead;

    protected override string Rider => "fish";

    protected override float LineWidth => TrailWidth;

    protected override Colour LineColour => Trail;

    protected override MonoMazeBoard Read(JsonMap question) => new(question);

    protected override void Build(Node field, CellPen pen)
    {
        Screen.Tint(Sea[nextQuestion.Int("sortingnum")]);
        trails = new NodeTrails(field, Board);
        nodes.Clear();
        foreach (var cell in Board.Grid.Cells)
        {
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

    private void SelectNode(int cell)
    {
        if (Board[cell] is null || Enter(cell) || Board.Head is not { } head)
            return;
        Play("miss");
        if (Board.Holds(cell) || !Board.IsNextToHead(cell))
            return;
        nodes[cell].PlayWrong();
        trails.PlayMiss(head, cell);
        Buddy.Startle();
    }
}
