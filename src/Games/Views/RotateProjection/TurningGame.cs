namespace Games.RotateProjection;

/// <summary>A game in which swipes turn a figure by quarters, and a button sends it off.</summary>
public abstract class TurningGame : MiniGame, IPlaysMoves
{
    private bool animating;

    public FlyingFigure Cubes { get; private set; } = null!;
    public SwipeReader Touch { get; private set; } = null!;
    public GoButton DecideButton { get; protected set; } = null!;

    public bool IsReady => Board is not null && gameReady && !answering && !animating;

    /// <summary>Null while the question could not be read.</summary>
    protected abstract TurningBoard? Board { get; }

    protected virtual SoundClip? RotateClip => GameSounds.Get(this, "rotate");

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Touch.EndTouch();
        animating = false;
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        ShowTutorialHand();
    }

    public void Rotate(Move turn) =>
        Run(async () =>
        {
            animating = true;
            PlayAssist.Finish();
            PlayAudio(RotateClip);
            Board!.Apply(turn);
            OnTurn();
            await Cubes.Turn(TurningBoard.TurnOf(turn), Board.Figure);
            animating = false;
            Touch.EndTouch();
            ShowTutorialHand();
        });

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        if (move == nameof(Move.Decide))
            return [Gesture.Tap(DecideButton.Node.CanvasCentre)];
        var (from, to) = SwipeFor(Enum.Parse<Move>(move));
        return [Gesture.Stroke(0.1f, from, to)];
    }

    /// <summary>Lets swipes anywhere on the panel turn this figure.</summary>
    protected void Hold(FlyingFigure figure)
    {
        Cubes = figure;
        Screen.Panel.Add<HitArea>();
        Touch = Screen.Panel.Add(
            new SwipeReader
            {
                Figure = figure,
                IsFree = () => IsReady,
                OnSwipe = Rotate,
            }
        );
    }

    /// <summary>The board has made a turn, and the figure begins to follow.</summary>
    protected abstract void OnTurn();

    /// <summary>In the easiest questions it shows each next step.</summary>
    protected void ShowTutorialHand()
    {
        if (!isSortingNumOne || !IsReady || Board!.Solve() is not [var next, ..])
            return;
        if (next == Move.Decide)
        {
            PlayAssist.Tap(DecideButton.Node, Vector2.Zero);
            return;
        }
        var (from, to) = SwipeFor(next);
        PlayAssist.Move(Cubes.Marker, from - Cubes.CanvasCentre, to - Cubes.CanvasCentre);
    }

    private (Vector2 From, Vector2 To) SwipeFor(Move turn)
    {
        var (face, way) = Swipes.For(turn);
        var from = Cubes.PointOn(face);
        return (from, from + way * Swipes.Length * 1.5f);
    }
}
