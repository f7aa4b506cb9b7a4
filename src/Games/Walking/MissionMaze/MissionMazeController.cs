/*
 * Lets the child pick a cheese and then plays the mouse's run to show whether the pick was right.
 * Build clears the last question, reads the board and makes cells, cards and mouse. A tap on a
 * cheese goes through Choose to Pick, and Reveal later plays the legs the board has worked out
 * beforehand. The run is thus only a replay: nothing in it decides the answer. Cells are found by
 * their number in cellBoard, cards by their place in instructions.
 */
namespace Game.MissionMaze;

/// <summary>The child taps the cheese on which the mouse will end; then the mouse runs, card by card.</summary>
[Game("missionmaze")]
public sealed class MissionMazeController : ChoiceGame
{
    /// <summary>
    /// Times in seconds: the first two bound a leg's share of the run, the next two its time per
    /// cell. Hurry is a factor that shortens waits.
    /// </summary>
    private const float MaxMovingTime = 2,
        LongestLeg = 1.5f,
        SlowestCell = 0.2f,
        QuickestCell = 0.05f,
        Hurry = 0.7f;
    private const float StripHeight = 150,
        StripAway = 1370,
        SlideSeconds = 0.5f;
    private const float CardStep = 140,
        TrayRim = 70,
        LargestScale = 1;
    private const int Flashes = 2;

    /// <summary>With more cards than these the mouse runs faster, and the cards flash faster.</summary>
    private const int CalmRuns = 3,
        CalmFlashes = 4;

    private readonly List<InstructionHandler> instructions = [];
    /// <summary>
    /// Indexed by the board's cell number, so cells must be added in the order of Grid.Cells, with
    /// none left out.
    /// </summary>
    private readonly List<CellHandler> cellBoard = [];
    private List<CellHandler> cheeseCells = [];
    private MissionMazeBoard board = null!;
    private MouseController mouse = null!;
    private CellField cells;
    private Node field = null!;

    /// <summary>Holds the cards that tell the mouse's turns.</summary>
    public Node Strip { get; private set; } = null!;

    /// <summary>
    /// Kept in the order of cheeseCells, because Choose picks by an index into that list. The names
    /// come from NameOf, as RightAnswer does, so the two can be compared.
    /// </summary>
    public override IReadOnlyList<ShownAnswer> Shown =>
        cheeseCells.ConvertAll(cell => new ShownAnswer(cell.Node.Name, cell.Node));

    protected override string RightAnswer => board.NameOf(board.End);

    public override void Furnish()
    {
        useRestart = true;
        var screen = GameScreen.Create(Node);
        screen.AddLandscape(Colour.Hex("#e9a85c"), Art("picnic"));
        Strip = CreateStrip(screen);
        screen.FitScenery(Strip.Parent!);
        field = new Node("field", screen.Board);
        AddExample(screen);
        Furnish(screen);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Strip.AnchoredXTo(0, SlideSeconds).Ease(Ease.Linear);
    }

    protected override void Build(JsonMap question)
    {
        // Comes first, as the lists still point to the nodes of the question before.
        ResetAllElement();
        board = new MissionMazeBoard(question);
        // Only cheeses can be tapped, so a run that ends elsewhere would have no right answer.
        if (board.TypeOf(board.End) != CellType.Cheese)
            throw new FormatException("The mouse ends on no cheese.");
        // CreateMouse needs the cell field that CreateField sets up.
        CreateField();
        CreateCards();
        CreateMouse();
    }

    protected override async Task Reveal(string answer)
    {
        // The answer has locked the screen, but the mark may still be moved.
        field.Group().IgnoresParents = true;
        // More cards give shorter flashes: 4 cards take 0.05 + 0.05 = 0.1 seconds a beat, 5 take
        // (0.04 + 0.05) * 0.7 = 0.063.
        var flashTime = (0.2f / instructions.Count + 0.05f) * (instructions.Count > CalmFlashes ? Hurry : 1);
        // The first leg has no card, since the mouse sets out in its first direction. Skipping it
        // below pairs each card with the leg that follows its turn.
        await ShowMouseAnimation(board.Legs[0]);
        foreach (var (card, leg) in instructions.Zip(board.Legs.Skip(1)))
        {
            Play("card");
            card.FlashingFrame(flashTime, Flashes);
            cellBoard[leg.From].FlashingFrame(card.Instruction, flashTime, Flashes);
            // Waits out exactly the beats of Flashing, a dark and a lit one per flash, so the
            // mouse turns when the card has finished.
            await Wait.Seconds(2 * Flashes * flashTime);
            await ShowMouseAnimation(leg);
        }
        field.Group().IgnoresParents = false;
        Play("nibble");
        // The cheese's picture turns into the mouse with its cheese, so the running mouse has to
        // vanish.
        cellBoard[board.End].ShowAnswerImage(answer == RightAnswer);
        mouse.Node.SetActive(false);
    }

    /// <summary>The upper edge of the panel's room goes to the cards. They wait beyond the screen.</summary>
    private static Node CreateStrip(GameScreen screen)
    {
        var room = screen.Board;
        var size = room.Size with { Y = StripHeight };
        // With a room 900 high around 0, the rail covers 300 to 450. The room then shrinks to 750
        // and moves down 75, covering -450 to 300: its lower edge stays put.
        var rail = Make.Box(screen.Panel, "rail", size, new Vector2(0, room.Y + (room.Size.Y - StripHeight) / 2));
        room.Size -= new Vector2(0, StripHeight);
        room.Y -= StripHeight / 2;
        var instructions = Make.Box(rail, "instructions", size);
        // A restart must not leave it half-way.
        instructions.OutlivesQuestions = true;
        // At least a full canvas width to the side, so that wide screens do not show the cards
        // early.
        instructions.X = MathF.Max(StripAway, World.Current.CanvasSize.X);
        return instructions;
    }

    /// <summary>A mouse that runs towards the child and turns to its own right, which is the child's left.</summary>
    private void AddExample(GameScreen screen)
    {
        var size = new Vector2(400, 300);
        Make.Picture(ExampleCard.Create(screen, "panel_cream", size), Art("example"), "example", size);
    }

    private void ResetAllElement()
    {
        field.DestroyChildren();
        Strip.DestroyChildren();
        cellBoard.Clear();
        cheeseCells.Clear();
        instructions.Clear();
        // A run cut short never reaches the line in Reveal that resets this.
        field.Group().IgnoresParents = false;
    }

    private void CreateField()
    {
        cells = new CellField(board.Grid);
        var tray = Make.Picture(field, Art("tray"), "background", cells.Size + new Vector2(TrayRim), new Vector2(0, -6));
        foreach (var cell in board.Grid.Cells)
        {
            var node = Make.Box(field, board.NameOf(cell), new Vector2(cells.Cell), cells.At(cell));
            cellBoard.Add(node.Add<CellHandler>());
            // TypeOf gives None both for "0" and for codes it does not know. Only "0" is bare
            // floor; the others stay holes.
            cellBoard[cell]
                .SetCell(board.TypeOf(cell), hasFloor: board.Codes[cell] == "0" || board.TypeOf(cell) != CellType.None);
        }
        cheeseCells = [.. board.Cheeses.Select(cell => cellBoard[cell])];
        foreach (var cheese in cheeseCells)
            cheese.Clicked += () => Choose(cheese);
        field.Zoom = Screen.FillScale(tray.Node.Size, LargestScale);
    }

    private void CreateCards()
    {
        var count = board.Instructions.Count;
        var size = new Vector2(count * CardStep + 30, Strip.Size.Y - 6);
        var row = Make.Box(Strip, "cards", size, new Vector2(0, 6));
        row.Add<RoundBox>(back => (back.Colour, back.Radius) = (Make.Ink.WithAlpha(0.85f), 36));
        // Shrinks a row too long for the strip but never enlarges a short one. Twelve cards need
        // 12 * 140 + 30 = 1710.
        row.Zoom = MathF.Min(1, Strip.Size.X / size.X);
        // The picnic leaves room for the cards before they slide in.
        Strip.Parent!.Size = size * row.Zoom;
        foreach (var (index, instruction) in board.Instructions.Index())
        {
            // Centres the row on 0: three cards stand at -140, 0 and 140.
            var at = new Vector2((index - (count - 1) / 2f) * CardStep, 0);
            instructions.Add(Make.Box(row, $"{index}", new Vector2(CardStep - 12), at).Add<InstructionHandler>());
            instructions[index].SetType(instruction, index + 1);
        }
    }

    private void CreateMouse()
    {
        mouse = new Node("mouse", field).Add<MouseController>();
        mouse.SetStartPosition(cells.At(board.Start));
        mouse.ChangeMouseRotation(board.FirstDirection);
    }

    /// <summary>Only the first tap is judged; during the run later ones still move the mark.</summary>
    private void Choose(CellHandler chosen)
    {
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
        // The move is started without waiting, so it runs alongside the change of position, which
        // takes the same time and is awaited.
        mouse.MoveMouseImage(leg.Heading, seconds);
        await mouse.ChangeMousePosition(cells.At(leg.To), seconds);
    }

    /// <summary>
    /// Shares the total time among the legs, then keeps each within the limits per cell. With 3
    /// cards there are 4 legs and a share of 0.5: a leg of 4 cells takes 0.5 seconds, a leg of 1 is
    /// cut to 0.2. A leg of length 0 takes no time.
    /// </summary>
    private float CalcWaitTime(int distance)
    {
        var share = MathF.Min(MaxMovingTime / board.Legs.Count, LongestLeg);
        return Math.Clamp(share, QuickestCell * distance, SlowestCell * distance) * (instructions.Count > CalmRuns ? Hurry : 1);
    }
}
