/*
 * Shows a ShortCutBoard and passes taps on to it. InitializeCanvas must run before each
 * SetQuestion, which makes a new board, then the roads and stones that mirror it. A tap on a stone
 * goes to SelectNode, which changes the board and then repaints through ResetRoute. When the route
 * reaches the goal, touch is locked and GoalClicked is raised.
 */
using Games.Kit.Dots;

namespace Games.ShortCut;

/// <summary>The meadow with its stones and roads. It draws the route as the child taps.</summary>
public sealed class ShortCutCanvasController : Component
{
    private readonly Dictionary<int, ShortCutNodeController> nodes = [];
    private readonly List<((int From, int To) Road, ShortCutLineController Line)> lines = [];

    public event Action? GoalClicked;

    public ShortCutBoard Board { get; private set; } = null!;

    public bool isTouchable { get; set; }

    public CellField Cells => new(Board.Question.Grid);

    public Node NodeOf(int point) => nodes[point].Node;

    public void InitializeCanvas()
    {
        // Touch stays off until SetQuestion has built everything, so no tap can meet a half-made
        // board.
        isTouchable = false;
        PlayAssist.Finish();
        Node.DestroyChildren();
        nodes.Clear();
        lines.Clear();
    }

    public void SetQuestion(ShortCutQuestion question, bool isTutorial)
    {
        Board = new ShortCutBoard(question, isTutorial);
        Node.Size = Cells.Size;
        var ground = new Node("ground", Node);
        ground.Add<DrawOrder>().Order = InkLine.Ground;
        Meadow.Lay(ground, question, name => GameArt.Get(this, name));
        foreach (var road in question.Roads)
            ConnectNodes(road);
        InstantiateNodes();
        // The goal needs its flag before ResetRoute hands out the first statuses, and the stones
        // must exist before both.
        nodes[question.Goal].SetGoal();
        ResetRoute();
        isTouchable = true;
    }

    public async Task StartTutorial()
    {
        await Wait.Seconds(1);
        // The wait leaves time for touch to be locked, and then no finger should appear.
        if (isTouchable)
            ShowGuide();
    }

    /// <summary>With the tutorial on, the finger taps the next point.</summary>
    public void ShowGuide()
    {
        PlayAssist.Finish();
        if (Board.Guided is { } next)
            PlayAssist.Tap(Node, Cells.At(next));
    }

    public void LightShortestRoute()
    {
        // A second board without the tutorial walks the right route, so that CheckIsActive can
        // tell which roads belong to it while the child's own route stays as drawn. Home is
        // skipped because a new board already begins with it.
        var right = new ShortCutBoard(Board.Question);
        foreach (var point in Board.Question.routeCoord.Skip(1))
            right.SelectNode(point);
        foreach (var (_, line) in lines.Where(one => right.CheckIsActive(one.Road)))
            line.Light();
    }

    private void ConnectNodes((int From, int To) road) =>
        lines.Add((road, ShortCutLineController.Create(Node, Cells.At(road.From), Cells.At(road.To))));

    private void InstantiateNodes()
    {
        var question = Board.Question;
        foreach (var point in question.Grid.Cells.Where(question.IsShown))
        {
            var name = $"Node{question.Grid.Row(point)}-{question.Grid.Column(point)}";
            nodes[point] = ShortCutNodeController.Create(Node, name, Cells.At(point));
            nodes[point].Tapped += () => SelectNode(point);
        }
    }

    private void SelectNode(int point)
    {
        // The lock is tested first, because Board.SelectNode changes the route as it answers.
        if (!isTouchable || !Board.SelectNode(point))
            return;
        ResetRoute();
        ShowGuide();
        if (!Board.IsAtGoal)
            return;
        // Locked before the event, so that no further tap can alter the route while it is being
        // judged.
        isTouchable = false;
        GoalClicked?.Invoke();
    }

    private void ResetRoute()
    {
        foreach (var (point, node) in nodes)
            node.SetStatus(Board.StatusOf(point));
        foreach (var (road, line) in lines)
            line.ResetIsActive(Board.CheckIsActive(road));
    }
}
