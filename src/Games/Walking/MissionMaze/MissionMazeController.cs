namespace Game.MissionMaze;

/// <summary>The child taps the cheese on which the mouse will end; then the mouse runs, card by card.</summary>
public sealed class MissionMazeController : ChoiceGame
{
    private const float MaxMovingTime = 2,
        LongestLeg = 1.5f,
        SlowestCell = 0.2f,
        QuickestCell = 0.05f,
        Hurry = 0.7f;
    private const float StripAway = 1370,
        SlideSeconds = 0.5f;
    private const float CardStep = 140,
        TrayRim = 70,
        LargestScale = 1;
    private const int Flashes = 2;

    /// <summary>With more cards than these the mouse runs faster, and the cards flash faster.</summary>
    private const int CalmRuns = 3,
        CalmFlashes = 4;

    private readonly List<InstructionHandler> instructions = [];
    private readonly List<CellHandler> cellBoard = [];
    private List<CellHandler> cheeseCells = [];
    private MissionMazeBoard board = null!;
    private MouseController mouse = null!;
    private CellField cells;
    private bool hasArrived;

    public Node Field { get; set; } = null!;

    public Node Strip { get; set; } = null!;

    public override IReadOnlyList<ShownAnswer> Shown =>
        cheeseCells.ConvertAll(cell => new ShownAnswer(cell.Node.Name, cell.Node));

    protected override string RightAnswer => board.NameOf(board.End);

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Strip.AnchoredXTo(0, SlideSeconds).Ease(Ease.Linear);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A restart must not leave it half-way.
        Strip.OutlivesQuestions = true;
        Strip.X = MathF.Max(StripAway, World.Current.CanvasSize.X);
    }

    protected override void Build(JsonMap question)
    {
        ResetAllElement();
        board = new MissionMazeBoard(question);
        if (board.TypeOf(board.End) != CellType.Cheese)
            throw new FormatException("The mouse ends on no cheese.");
        CreateField();
        CreateCards();
        CreateMouse();
    }

    protected override async Task Reveal(string answer)
    {
        var flashTime = (0.2f / instructions.Count + 0.05f) * (instructions.Count > CalmFlashes ? Hurry : 1);
        await ShowMouseAnimation(board.Legs[0]);
        foreach (var (card, leg) in instructions.Zip(board.Legs.Skip(1)))
        {
            Play("card");
            card.FlashingFrame(flashTime, Flashes);
            cellBoard[leg.From].FlashingFrame(card.Instruction, flashTime, Flashes);
            await Wait.Seconds(2 * Flashes * flashTime);
            await ShowMouseAnimation(leg);
        }
        hasArrived = true;
        Play("nibble");
        cellBoard[board.End].ShowAnswerImage(answer == RightAnswer);
        mouse.Node.SetActive(false);
    }

    private void ResetAllElement()
    {
        Field.DestroyChildren();
        Strip.DestroyChildren();
        cellBoard.Clear();
        cheeseCells.Clear();
        instructions.Clear();
        hasArrived = false;
    }

    private void CreateField()
    {
        cells = new CellField(board.Grid);
        var tray = Make.Picture(Field, Art("tray"), "background", cells.Size + new Vector2(TrayRim), new Vector2(0, -6));
        foreach (var cell in board.Grid.Cells)
        {
            var node = Make.Box(Field, board.NameOf(cell), new Vector2(cells.Cell), cells.At(cell));
            cellBoard.Add(node.Add<CellHandler>());
            cellBoard[cell]
                .SetCell(board.TypeOf(cell), hasFloor: board.Codes[cell] == "0" || board.TypeOf(cell) != CellType.None);
        }
        cheeseCells = [.. board.Cheeses.Select(cell => cellBoard[cell])];
        foreach (var cheese in cheeseCells)
            cheese.Clicked += () => Choose(cheese);
        Field.Zoom = Screen.FillScale(tray.Node.Size, LargestScale);
    }

    private void CreateCards()
    {
        var count = board.Instructions.Count;
        var size = new Vector2(count * CardStep + 30, Strip.Size.Y - 6);
        var row = Make.Box(Strip, "cards", size, new Vector2(0, 6));
        row.Add<RoundBox>(back => (back.Colour, back.Radius) = (Make.Ink.WithAlpha(0.85f), 36));
        row.Zoom = MathF.Min(1, Strip.Size.X / size.X);
        foreach (var (index, instruction) in board.Instructions.Index())
        {
            var at = new Vector2((index - (count - 1) / 2f) * CardStep, 0);
            instructions.Add(Make.Box(row, $"{index}", new Vector2(CardStep - 12), at).Add<InstructionHandler>());
            instructions[index].SetType(instruction, index + 1);
        }
    }

    private void CreateMouse()
    {
        mouse = new Node("mouse", Field).Add<MouseController>();
        mouse.SetStartPosition(cells.At(board.Start));
        mouse.ChangeMouseRotation(board.FirstDirection);
    }

    /// <summary>Only the first tap is judged; during the run later ones still move the mark.</summary>
    private void Choose(CellHandler chosen)
    {
        if (hasArrived)
            return;
        Play("choose");
        foreach (var cheese in cheeseCells)
            cheese.ClickedCheeseCell(cheese == chosen);
        Pick(cheeseCells.IndexOf(chosen));
    }

    private async Task ShowMouseAnimation(MouseLeg leg)
    {
        var seconds = CalcWaitTime(leg.Length);
        Play("scurry");
        mouse.ChangeMouseRotation(leg.Heading);
        mouse.MoveMouseImage(leg.Heading, seconds);
        await mouse.ChangeMousePosition(cells.At(leg.To), seconds);
    }

    private float CalcWaitTime(int distance)
    {
        var share = MathF.Min(MaxMovingTime / board.Legs.Count, LongestLeg);
        return Math.Clamp(share, QuickestCell * distance, SlowestCell * distance) * (instructions.Count > CalmRuns ? Hurry : 1);
    }
}
