namespace Games.Kit;

/// <summary>
/// A maze in which one press of a direction pad is one move: it reads the question, locks the board while something moves, keeps the undo steps,
/// and hands in the answer at the goal. A game says how its board looks and moves.
/// </summary>
public abstract class PadMaze<TBoard> : SimpleGameController, IPlaysMoves where TBoard : Board<Direction>
{
    private readonly Stack<TBoard> history = new();
    private bool isMoving, isPlaced;

    public GameScreen Screen { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    /// <summary>Holds all that belongs to the board, in the middle of the play area.</summary>
    public Node Field { get; set; } = null!;

    protected TBoard Board { get; private set; } = null!;

    /// <summary>What the server is told of a right answer.</summary>
    protected virtual string? AnswerData => null;

    bool IPlaysMoves.IsReady => isPlaced && !isMoving && !answering;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        history.Clear();
        isMoving = isPlaced = false;
        Board = Read(question);
        Field.DestroyChildren();
        Field.KillTweens();
        Field.Zoom = 1;
        Build();
        Run(Appear);
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void OnPad(DirectionButtonType pad)
    {
        if (pad > DirectionButtonType.Right || !isPlaced || isMoving || answering) return;
        PlayAssist.Finish();
        Run(() => Move(WayOf(pad)));
    }

    public void Undo()
    {
        if (!isPlaced || isMoving || answering || !history.TryPop(out var before)) return;
        Board = before;
        ShowBoard();
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var tag = PlayAssist.TagOf(Enum.Parse<DirectionButtonType>(move));
        yield return Gesture.Tap(Node.WithAllBelow().First(node => node.Tag == tag).CanvasCentre);
    }

    protected abstract TBoard Read(JsonMap question);

    /// <summary>Makes the pictures of a new board below <see cref="Field"/>.</summary>
    protected abstract void Build();

    /// <summary>Puts everything where the board says, without a movement: after an undo.</summary>
    protected abstract void ShowBoard();

    /// <summary>The board has made the move; show the way there.</summary>
    protected abstract Task Animate(TBoard before, Direction way);

    /// <summary>The move is not possible.</summary>
    protected virtual Task Bump(Direction way) => Task.CompletedTask;

    /// <summary>Joy at the goal, before the answer is handed in.</summary>
    protected virtual Task Celebrate() => Task.CompletedTask;

    private static Direction WayOf(DirectionButtonType pad) => Enum.Parse<Direction>(pad.ToString());

    private async Task Appear()
    {
        Field.Group().Alpha = 0;
        // Layouts have placed everything by then.
        await Wait.EndOfFrame();
        ShowBoard();
        await Field.FadeTo(1, 0.15f).Ease(Ease.Linear);
        isPlaced = true;
        if (isSortingNumOne && Board.Solve() is [var first, ..]) PlayAssist.Tap(Enum.Parse<DirectionButtonType>(first.ToString()));
    }

    private async Task Move(Direction way)
    {
        isMoving = true;
        var before = (TBoard)Board.Copy();
        if (Board.Apply(way))
        {
            history.Push(before);
            // Solved is solved: from here on nothing else may be touched.
            if (Board.IsSolved) OnClickAnswer();
            await Animate(before, way);
        }
        else
        {
            Buddy.Startle();
            await Bump(way);
        }
        isMoving = false;
        if (!Board.IsSolved) return;
        Buddy.Cheer();
        await Celebrate();
        await SubmitAnswer(true, AnswerData);
    }
}

/// <summary>The usual screen of such a maze: board, partner, four pads with undo in their middle.</summary>
public abstract class PadMazeTemplate<TGame, TBoard> : GameTemplate where TGame : PadMaze<TBoard>, new() where TBoard : Board<Direction>
{
    /// <summary>Which panel lies below the board.</summary>
    protected virtual string Panel => "panel_green";

    protected virtual bool HasUndo => true;

    public override void BuildPreview(Node preview) => GamePads.Preview(preview);

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, Panel);
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            GamePads.Arrows(root, game.OnPad, HasUndo ? game.Undo : null);
        });
    }
}
