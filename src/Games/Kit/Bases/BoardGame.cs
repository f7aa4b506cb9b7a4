namespace Games.Kit;

/// <summary>From when on all buttons are locked, and the end of the time waits for the game.</summary>
public enum CommitTime
{
    /// <summary>When the winning move has been shown. Who arrives after the time is up arrives too late.</summary>
    OnArrival,
    AtWinningMove,

    /// <summary>While any move is shown.</summary>
    AtEveryMove,
}

/// <summary>
/// A game whose play is a <see cref="Board{TMove}"/>: it reads the question, takes no move while one is shown, keeps the undo steps,
/// and hands in the answer. A game turns taps and drops into <see cref="Move"/>, and says how its board looks and moves.
/// </summary>
public abstract class BoardGame<TBoard, TMove> : MiniGame, IPlaysMoves, ITakesBack
    where TBoard : Board<TMove>
    where TMove : notnull
{
    private const float LongestMoveSeconds = 30;

    private readonly Stack<TBoard> history = new();
    private Tween? undoPulse;
    private bool isMoving,
        isPlaced;

    public LongPressButton? UndoButton { get; protected set; }

    /// <summary>What the child taps to call <see cref="HandIn"/>. Without one, a solved board is handed in by itself.</summary>
    public Node? GoButton { get; protected set; }

    /// <summary>Holds all that belongs to the board. It is emptied for each question.</summary>
    public Node Field { get; protected set; } = null!;

    public TBoard Board { get; private set; } = null!;

    /// <summary>A move would be taken now. Ask before a piece is lifted or a cell is marked.</summary>
    public bool IsReady => isPlaced && !isMoving && !answering && TakesInput;

    public int UndoSteps => history.Count;

    string ITakesBack.BoardKey => Board.Key;

    /// <summary>What the server is told of an answer.</summary>
    protected virtual string? AnswerData => null;

    /// <summary>False while something that outlasts its move (a flight, a fall) must not be taken back.</summary>
    protected virtual bool AllowsUndo => true;

    protected virtual CommitTime Commits => CommitTime.OnArrival;

    /// <summary>The move just shown has lost the game (no piece left, an empty battery): <see cref="LeaveDeadEnd"/> follows.</summary>
    protected virtual bool IsDeadEnd => false;

    /// <summary>The board is handed in by itself now.</summary>
    protected virtual bool HasWon => GoButton is null && Board.IsSolved;

    /// <summary>A game whose board does not lie in the middle of the panel sets <see cref="Field"/> before.</summary>
    protected override void Furnish(GameScreen screen, bool smallBuddy = false)
    {
        base.Furnish(screen, smallBuddy);
        useRestart = true;
        Field ??= new Node("field", screen.Board);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        history.Clear();
        ShowUndoButton();
        CalmUndoButton();
        isMoving = isPlaced = false;
        Field.DestroyChildren();
        Field.KillTweens();
        Field.Zoom = 1;
        Board = Read(question);
        Build();
        Run(Appear);
    }

    public void Move(TMove move)
    {
        if (IsReady && !Ignores(move))
            WhileLocked(() => MakeMove(move));
    }

    public void Undo()
    {
        if (IsReady && AllowsUndo && history.Count > 0)
            WhileLocked(StepBack);
    }

    /// <summary>The child says that the board is done.</summary>
    public void HandIn()
    {
        if (!IsReady)
            return;
        WhileLocked(async () =>
        {
            OnClickAnswer();
            await TryOut();
            if (Board.IsSolved)
            {
                await Win();
                return;
            }
            Buddy.Startle();
            await Fail();
        });
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        foreach (var gesture in Gestures(Parse(move)))
            yield return gesture;
        if (GoButton is null || !Board.IsSolved)
            yield break;
        for (var waited = 0.0; isMoving && waited < LongestMoveSeconds; waited += GameTime.FrameStep)
            yield return Gesture.Rest(0);
        yield return Gesture.Tap(GoButton.CanvasCentre);
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract TBoard Read(JsonMap question);

    /// <summary>Makes the pictures of a new board below <see cref="Field"/>.</summary>
    protected abstract void Build();

    /// <summary>Puts everything where the board says, without a movement: at the start and after an undo.</summary>
    protected abstract void ShowBoard();

    /// <summary>The board has made the move; show the way there. The next move is taken when this ends.</summary>
    protected abstract Task Animate(TBoard before, TMove move);

    /// <summary>What a finger does on the canvas to make this move.</summary>
    protected abstract IEnumerable<Gesture> Gestures(TMove move);

    /// <summary>The move that the solver has written so. For a solver that finds moves which the board does not list.</summary>
    protected virtual TMove Parse(string move) =>
        Board.Presses().Where(known => known.ToString() == move).ToList() is [var found, ..]
            ? found
            : throw new InvalidOperationException($"The board {Board.Key} offers no move \"{move}\".");

    /// <summary>On the easiest questions the guiding finger shows the first move.</summary>
    protected virtual void Guide()
    {
        if (Board.Solve() is not [var first, ..] || Gestures(first).FirstOrDefault().Points is not [var from, ..] points)
            return;
        if (points.Count == 1)
            PlayAssist.Tap(Node, Node.ToLocal(from));
        else
            PlayAssist.Move(Node, Node.ToLocal(from), Node.ToLocal(points[^1]));
    }

    /// <summary>A move that is not even worth a bump.</summary>
    protected virtual bool Ignores(TMove move) => false;

    /// <summary>The board has refused the move: a walker bumps, a piece flies back.</summary>
    protected virtual Task Bump(TMove move) => Task.CompletedTask;

    /// <summary>Takes the last move back. Show the mishap first, or <c>Restart</c> instead.</summary>
    protected virtual Task LeaveDeadEnd() => StepBack();

    /// <summary>After <see cref="HandIn"/>: shows what comes of the board, right or wrong (the beam is fired, the water flows).</summary>
    protected virtual Task TryOut() => Task.CompletedTask;

    /// <summary>A wrong board was handed in, and the child keeps trying. Where that ends the question, submit a wrong answer instead.</summary>
    protected virtual Task Fail()
    {
        IncorrectAnswerFinished();
        return Task.CompletedTask;
    }

    /// <summary>Joy at the goal. All buttons are locked already; the answer is handed in when this ends.</summary>
    protected virtual Task Celebrate() => Task.CompletedTask;

    /// <summary>Keeps what an undo of the move just made leads back to.</summary>
    protected virtual void Remember(TBoard before) => history.Push(before);

    /// <summary>The board is the earlier one again; show it. The next move is taken when this ends.</summary>
    protected virtual Task TakeBack(TBoard undone)
    {
        ShowBoard();
        return Task.CompletedTask;
    }

    /// <summary>Scales the board so that it fills the panel, rim and all.</summary>
    protected void Fit(CellField cells) =>
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom));

    /// <summary>The undo button asks to be pressed, until the child takes a move back or starts over.</summary>
    protected void BeatUndoButton(Heartbeat beat)
    {
        UndoButton!.Node.KillTweens(complete: true);
        undoPulse = beat.Start(UndoButton.Node);
    }

    /// <summary>The joy and the right answer, after <c>OnClickAnswer</c>.</summary>
    protected async Task Win()
    {
        Buddy.Cheer();
        await Celebrate();
        await SubmitAnswer(true, AnswerData);
    }

    /// <summary>For an editor: another board takes this one's place at once, with nothing to undo.</summary>
    protected void Replace(TBoard board)
    {
        history.Clear();
        ShowUndoButton();
        Field.DestroyChildren();
        Board = board;
        Build();
        ShowBoard();
    }

    private async Task Appear()
    {
        Field.Group().Alpha = 0;
        // Layouts have placed everything by then.
        await Wait.EndOfFrame();
        ShowBoard();
        World.Current.Settle(Node);
        // At once: if it faded in, the bare ground would flash up between two boards.
        Field.Group().Alpha = 1;
        isPlaced = true;
        if (isSortingNumOne)
            Guide();
    }

    /// <summary>No move and no undo is taken until the show has ended.</summary>
    protected void WhileLocked(Func<Task> show)
    {
        PlayAssist.Finish();
        isMoving = true;
        Run(async () =>
        {
            await show();
            isMoving = false;
            ShowUndoButton();
        });
    }

    private async Task MakeMove(TMove move)
    {
        var before = (TBoard)Board.Copy();
        if (!Board.Apply(move))
        {
            Buddy.Startle();
            await Bump(move);
            return;
        }
        Remember(before);
        ShowUndoButton();
        if (Commits == CommitTime.AtEveryMove || Commits == CommitTime.AtWinningMove && HasWon)
            OnClickAnswer();
        await Animate(before, move);
        if (HasWon)
        {
            await Arrive();
            return;
        }
        if (IsDeadEnd)
            await LeaveDeadEnd();
        if (answering)
            MoveFinished();
    }

    private Task Arrive()
    {
        if (answering)
            return Win();
        if (model.IsTimeUp())
            return Task.CompletedTask;
        OnClickAnswer();
        return Win();
    }

    private Task StepBack()
    {
        if (!history.TryPop(out var before))
            return Task.CompletedTask;
        CalmUndoButton();
        var undone = Board;
        Board = before;
        ShowUndoButton();
        return TakeBack(undone);
    }

    private void CalmUndoButton()
    {
        if (undoPulse is not null)
            Heartbeat.Calm(undoPulse, UndoButton!.Node);
    }

    private void ShowUndoButton()
    {
        if (history.Count == 0 || !TakesInput)
            UndoButton?.Disable();
        else if (UndoButton is { Pressed: false })
            UndoButton.Reset();
    }
}
