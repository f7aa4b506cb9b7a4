/*
 * Plays a question on the turning box. LoadQuestion draws the board, and each button press runs
 * TurnBoard, which turns the picture, applies the move to the board, shows the falls and then
 * either submits the answer or gives the buttons back. The board is thus ahead of the picture
 * while blocks fall. LoadQuestion needs the graveyard that Furnish makes, and isTurning keeps a
 * second turn out while one is under way.
 */
namespace Games.TurnBlocks;

/// <summary>Two buttons turn the toy box; the blocks tumble until the cat drops out.</summary>
[Game("turnblocks")]
public sealed class TurnBlocksController : MiniGame, IPlaysMoves
{
    /// <summary>
    /// Both are durations in seconds: for a quarter turn, and for each row of a fall.
    /// </summary>
    private const float TurnSpeed = 0.45f,
        FallSpeed = 0.15f;

    /// <summary>The last rows of a fall out of the box are not waited for.</summary>
    private const int RowsUnseen = 4;

    /// <summary>The box's side as a share of the room: its corners need the rest while it turns.</summary>
    private const float BoxShare = 0.78f;

    private static readonly MazeColours Wood = new("#bfe6ff", "#fff6e0", "#cf9257");

    /// <summary>
    /// Piece i shows board.Groups[i]. The board keeps the place of a group that has fallen away and
    /// never lets it fall again, so the piece's destroyed node is not touched later.
    /// </summary>
    private readonly List<TurnBlocksPiece> pieces = [];
    private TurnBlocksBoard board = null!;
    private CellField field;
    private Node gameBoard = null!;

    /// <summary>Holds the box that turns, and what has fallen out of it and turns no more.</summary>
    private Node graveyard = null!;

    private bool isTurning;

    public Dictionary<Turn, LongPressButton> Buttons { get; } = [];

    bool IPlaysMoves.IsReady => !isTurning && !answering;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddScenery(Folder);
        useRestart = true;
        // What falls out leaves the picture at the panel's lower edge.
        var window = Make.Box(Screen.Panel, "window", Screen.Panel.Size - new Vector2(0, 12), new Vector2(0, 6));
        window.Add<ClipBox>();
        graveyard = new Node("graveyard", window);
        AddButton(Turn.Left, Key.Left, -1, TurnLeft);
        AddButton(Turn.Right, Key.Right, 1, TurnRight);
    }

    /// <summary>One button for each hand: there is nothing to swap.</summary>
    public override void SetToLeftHandMode() { }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        board = Parse(question);
        field = new CellField(new CellGrid(board.Size, board.Size));
        // A solved round and one whose time ran out both end with this still set.
        isTurning = false;
        pieces.Clear();
        // The box, fallen blocks and the proud cat all hang below this node, so this clears the
        // whole last round.
        graveyard.DestroyChildren();
        graveyard.Zoom = Screen.FillScale(field.Size / BoxShare);
        Screen.Tint(Wood.Panel);
        gameBoard = new Node("box", graveyard);
        DrawBox();
        foreach (var group in board.Groups)
        {
            pieces.Add(new Node("piece", gameBoard).Add<TurnBlocksPiece>());
            pieces[^1].Show(group, field);
        }
    }

    public void TurnLeft() => Run(() => TurnBoard(Turn.Left));

    public void TurnRight() => Run(() => TurnBoard(Turn.Right));

    /// <summary>
    /// A move is written as the name of its enum value, such as "Left".
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(Buttons[Enum.Parse<Turn>(move)].Node.CanvasCentre)];

    private void AddButton(Turn turn, Key key, int side, Action onPress)
    {
        // Each button keeps 12 from the middle. In a panel 400 wide the size is 180 and the
        // centres lie at -102 and 102.
        var size = MathF.Min(Screen.Side.Size.X / 2 - 20, 240);
        var at = new Vector2(side * (size / 2 + 12), 170 - Screen.Side.Size.Y / 2);
        var icon = "turn_" + turn.ToString().ToLowerInvariant();
        Buttons[turn] = GamePads.Hold(Screen.Side, "pad_blue", icon, size, at, onPress);
        Buttons[turn].Key = key;
    }

    /// <summary>
    /// Logs a question that cannot be read and throws on, so that the caller still gets the
    /// FormatException.
    /// </summary>
    private static TurnBlocksBoard Parse(JsonMap question)
    {
        try
        {
            question.Require([.. QuestionKeys.Common, "board"]);
            return new TurnBlocksBoard(question);
        }
        catch (FormatException)
        {
            Log.Info("Failed Parsing");
            throw;
        }
    }

    private void DrawBox()
    {
        Make.Picture(gameBoard, Art("gear"), "gear", field.Size * 1.33f);
        MazePictures.Slab(gameBoard, field.Size - new Vector2(field.Cell * 0.4f), field.Cell, Colour.Hex("#ecd2a4"));
        foreach (var cell in field.Grid.Cells)
        {
            var at = (X: field.Grid.Column(cell), Y: field.Grid.Row(cell));
            if (board.Walls.Contains(at))
                continue;
            MazePictures.Tile(gameBoard, field, cell, Wood.Floor);
            // A border cell without a wall is a way out, and is marked as one.
            if (board.IsOnBorder(at))
                MazePictures.Exit(gameBoard, field, cell);
        }
        CellBlob.Create(gameBoard, board.Walls, field.Cell, Wood.Wall, Colour.Hex("#6b3a10"), Colour.Hex("#ebbd88")).Anchored =
            field.At(0);
        // Turns the grain by 180 degrees on every other cell, so that walls side by side don't
        // look alike: (1, 1) gets 0 and (1, 2) gets 180.
        foreach (var (x, y) in board.Walls)
            Make.Picture(gameBoard, Art("grain"), "grain", new Vector2(field.Cell), field.At(x, y)).Node.Angle =
                (x + y) % 2 * 180;
    }

    private async Task TurnBoard(Turn turn)
    {
        if (isTurning || answering)
            return;
        Busy();
        DisableButtons();
        Play("turn");
        // A right turn is clockwise, which is a negative angle. The pieces are children of the box
        // and ride along, so the board is moved only afterwards.
        await gameBoard.TurnTo(gameBoard.Angle + (turn == Turn.Right ? -90 : 90), TurnSpeed).Ease(Ease.InOutSine);
        // A turn that ends after the time is up counts for nothing: the result is on its way.
        if (model.IsTimeUp())
            return;
        // Apply puts a new array in place of the groups, so this list keeps the cells as they were
        // before the fall.
        var before = board.Groups;
        board.Apply(turn);
        if (board.IsSolved)
        {
            OnClickAnswer();
            Buddy.Cheer();
        }
        await FallingAnimation(before);
        await CheckVictory();
    }

    /// <summary>
    /// Only an unsolved board with time left gets its buttons back. After a win or at the end of
    /// the time they stay locked.
    /// </summary>
    private async Task CheckVictory()
    {
        if (board.IsSolved)
        {
            ShowCatOutside();
            await SubmitAnswer(true, null);
        }
        else if (!model.IsTimeUp())
        {
            EnableButtons();
            Free();
        }
    }

    private void DisableButtons()
    {
        isTurning = true;
        foreach (var button in Buttons.Values)
            button.Disable();
    }

    private void EnableButtons()
    {
        isTurning = false;
        foreach (var button in Buttons.Values)
            button.Reset();
    }

    /// <summary>It has landed well, and looks in over the lower edge.</summary>
    private void ShowCatOutside()
    {
        // The cat is placed in the graveyard's own units, so the window's size has to be divided
        // by the zoom.
        var window = graveyard.Parent!.Size / graveyard.Zoom;
        var size = window.Y * 0.3f;
        var cat = Make.Picture(
            graveyard,
            Art("cat_proud"),
            "cat",
            new Vector2(size),
            new Vector2(-window.Y / 4, -window.Y / 2 - size)
        ).Node;
        // The cat starts wholly below the edge and stops with a tenth still hidden. In a window
        // 1000 high it is 300 tall and rises from -800 to -380, with the edge at -500.
        cat.MoveYTo(-window.Y / 2 + size * 0.4f, 0.3f).Delay(0.15f).Ease(Ease.OutBack);
        Effects.Sparkles(cat);
    }

    private async Task FallingAnimation(IReadOnlyList<BlockGroup> before)
    {
        // Each turn sets Fallen back to 0 first, so these are the groups that moved in this one.
        var falls = Enumerable.Range(0, pieces.Count).Where(i => board.Groups[i].Fallen > 0).ToList();
        foreach (var i in falls)
            Fall(pieces[i], before[i], board.Groups[i]);
        // Only groups that are wholly gone lengthen the wait: one gone after 9 rows gives (9 - 4)
        // * 0.15 = 0.75 s. With none the maximum is 0 and the wait is a single row, so a longer
        // fall inside the box may still be running when the buttons come back.
        var rowsOut = falls
            .Select(i => board.Groups[i])
            .Where(group => group.Cells.Length == 0)
            .Select(group => group.Fallen)
            .DefaultIfEmpty()
            .Max();
        await Wait.Seconds(Math.Max(1, rowsOut - RowsUnseen) * FallSpeed);
    }

    private void Fall(TurnBlocksPiece piece, BlockGroup before, BlockGroup after)
    {
        var seconds = after.Fallen * FallSpeed;
        // An earlier fall may still be under way. It is brought to its end first, because MoveBy
        // counts from where the node stands.
        piece.Node.KillTweens(complete: true);
        if (board.IsSolved && after == board.Answer)
            piece.Cheer();
        if (after.Cells.Length == 0)
        {
            // The graveyard does not turn, so here down is always the screen's down. A piece that
            // stays in the box moves in the box's frame and needs board.Down, with Y negated
            // because rows count downwards.
            piece.Node.SetParent(graveyard);
            piece.Node.MoveBy(new Vector2(0, -after.Fallen * field.Cell), seconds).OnComplete(piece.Node.Destroy);
            return;
        }
        piece
            .Node.MoveBy(new Vector2(board.Down.X, -board.Down.Y) * after.Fallen * field.Cell, seconds)
            .OnComplete(() =>
            {
                Play("land");
                // The piece falls in its old shape, and is redrawn on landing if some of its cells
                // have left.
                if (after.Cells.Length < before.Cells.Length)
                    piece.Show(after, field);
            });
    }
}
