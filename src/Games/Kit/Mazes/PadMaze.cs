namespace Games.Kit;

/// <summary>
/// A maze in which one press of a direction pad is one move: it reads the question, locks the board while something moves, keeps the undo steps,
/// and hands in the answer at the goal. A game says how its board looks and moves.
/// </summary>
public abstract class PadMaze<TBoard> : SimpleGameController, IPlaysMoves
    where TBoard : Board<Direction>
{
    private readonly Stack<TBoard> history = new();
    private bool isMoving,
        isPlaced;

    public GameScreen Screen { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public LongPressButton? UndoButton { get; set; }

    /// <summary>Holds all that belongs to the board, in the middle of the play area.</summary>
    public Node Field { get; set; } = null!;

    public TBoard Board { get; private set; } = null!;

    /// <summary>What the server is told of a right answer.</summary>
    protected virtual string? AnswerData => null;

    /// <summary>The pad that the guiding finger shows on the easiest questions; null in a game without the finger.</summary>
    protected virtual Direction? Finger => null;

    /// <summary>False while something that outlasts its move (a flight, a fall) must not be taken back.</summary>
    protected virtual bool AllowsUndo => true;

    /// <summary>The winning press locks all buttons at once, not only when its move has been shown.</summary>
    protected virtual bool CommitsAtThePress => false;

    private bool IsReady => isPlaced && !isMoving && !answering;

    bool IPlaysMoves.IsReady => IsReady;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        history.Clear();
        UndoButton?.Disable();
        isMoving = isPlaced = false;
        Field.DestroyChildren();
        Field.KillTweens();
        Field.Zoom = 1;
        Board = Read(question);
        Build();
        Run(Appear);
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void Move(Direction way)
    {
        if (!IsReady)
            return;
        PlayAssist.Finish();
        if (!Ignores(way))
            Run(() => MakeMove(way));
    }

    public void Undo()
    {
        if (!IsReady || !AllowsUndo || !history.TryPop(out var before))
            return;
        if (history.Count == 0)
            UndoButton?.Disable();
        var undone = Board;
        Board = before;
        Run(async () =>
        {
            isMoving = true;
            await TakeBack(undone);
            isMoving = false;
        });
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(GamePads.PlaceOf(Node, Enum.Parse<Direction>(move)))];

    protected abstract TBoard Read(JsonMap question);

    /// <summary>Makes the pictures of a new board below <see cref="Field"/>.</summary>
    protected abstract void Build();

    /// <summary>Puts everything where the board says, without a movement: at the start and after an undo.</summary>
    protected abstract void ShowBoard();

    /// <summary>The board has made the move; show the way there. The next press is taken when this ends.</summary>
    protected abstract Task Animate(TBoard before, Direction way);

    /// <summary>A press that is not even worth a bump.</summary>
    protected virtual bool Ignores(Direction way) => false;

    /// <summary>The board has refused the move.</summary>
    protected virtual Task Bump(Direction way) => Task.CompletedTask;

    /// <summary>Joy at the goal. All buttons are locked already; the answer is handed in when this ends.</summary>
    protected virtual Task Celebrate() => Task.CompletedTask;

    /// <summary>Keeps what an undo of the move just made leads back to.</summary>
    protected virtual void Remember(TBoard before)
    {
        history.Push(before);
        UndoButton?.Reset();
    }

    /// <summary>The board is the earlier one again; show it. The next press is taken when this ends.</summary>
    protected virtual Task TakeBack(TBoard undone)
    {
        ShowBoard();
        return Task.CompletedTask;
    }

    /// <summary>Scales the board so that it fills the panel, rim and all.</summary>
    protected void Fit(CellField cells) =>
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom));

    protected Picture Art(string name) => GameArt.Get(this, name);

    protected void Play(string sound) => PlayAudio(GameSounds.Get(this, sound));

    private async Task Appear()
    {
        Field.Group().Alpha = 0;
        // Layouts have placed everything by then.
        await Wait.EndOfFrame();
        ShowBoard();
        Field.FadeTo(1, 0.15f).Ease(Ease.Linear);
        isPlaced = true;
        if (isSortingNumOne && Finger is { } way)
            PlayAssist.Tap(GamePads.PadOf(way));
    }

    private async Task MakeMove(Direction way)
    {
        isMoving = true;
        var before = (TBoard)Board.Copy();
        if (!Board.Apply(way))
        {
            Buddy.Startle();
            await Bump(way);
            isMoving = false;
            return;
        }
        Remember(before);
        if (Board.IsSolved && CommitsAtThePress)
            OnClickAnswer();
        await Animate(before, way);
        isMoving = false;
        if (!Board.IsSolved)
            return;
        if (!CommitsAtThePress)
        {
            // Who arrives after the time is up arrives too late: the result is on its way.
            if (model.IsTimeUp())
                return;
            OnClickAnswer();
        }
        Buddy.Cheer();
        await Celebrate();
        await SubmitAnswer(true, AnswerData);
    }
}
