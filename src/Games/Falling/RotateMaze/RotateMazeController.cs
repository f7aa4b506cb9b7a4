using Games.InGameEditor;

namespace Games.RotateMaze;

/// <summary>The child turns the wheel, and the hamster rolls where gravity takes it, until it touches the star.</summary>
public sealed class RotateMazeController : SimpleGameController, IPlaysMoves
{
    private const int MostDoorsForOneMove = 30;

    private readonly List<RotateMazeSavePoint> savePoints = [];
    private RingMaze? maze;
    private RotateMazeSavePoint? recorded;
    private RotateMazeGoal currentGoal = null!;

    public GameScreen Screen { get; set; } = null!;
    public SteeringWheel Wheel { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    public RotateMazeBall CurrentBall { get; private set; } = null!;

    bool IPlaysMoves.IsReady => maze is not null && Wheel.IsInputEnabled;

    private Node RootDrag => Wheel.RootDrag;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        maze = new RingMaze(question);
        recorded = null;
        savePoints.Clear();
        RootDrag.DestroyChildren();
        RootDrag.KillTweens();
        RootDrag.Angle = 0;
        RootDrag.Zoom = (Screen.Board.Size.Y + 50) / (2 * maze.Radius * RotateMazePictures.WheelScale);
        CreateMap(maze, RotateMazePictures.Looks[this.question.sortingnum]);
        CurrentBall = new Node("ball", RootDrag).Add<RotateMazeBall>(ball => ball.Radius = maze.Parameters.BallRadius);
        EnableInput(!GamePreview.IsRunning);
        if (GamePreview.IsRunning)
            RotateMazeDemonstration.Start(RootDrag, maze, CurrentBall, currentGoal, OnFinished);
        else
            currentGoal.SetOnFinishedCallback(OnFinished);
    }

    public void EnableInput(bool active) => Wheel.IsInputEnabled = active;

    /// <summary>To the save point that was touched first, which is then used up; without one to the centre.</summary>
    public void OnPressedReturnToSavePoint()
    {
        if (answering)
            return;
        CurrentBall.Reset(recorded?.Node.Anchored ?? Vector2.Zero);
        CurrentBall.Node.ScaleTo(1, 0.25f).From(0.3f).Ease(Ease.OutBack);
        recorded?.ShowRecorded(false);
        recorded = null;
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var sectors = new SectorBoard(maze!);
        var way = sectors.Solve()!;
        var doorsAfter = way.SkipWhile(door => $"{door}" != move).Count() - 1;
        // A ball that has slipped through another door is led on from where it is.
        for (var i = 0; i < MostDoorsForOneMove && !answering; i++)
        {
            var ball = CurrentBall.Motion.After(SteeringWheel.LeadFrames, maze!, RootDrag.Angle);
            if (sectors.StartingIn(sectors.SectorOf(ball.Position)).Solve() is not { } rest || rest.Count <= doorsAfter)
                yield break;
            if (new TurnPlanner(maze!, sectors).Plan(ball, RootDrag.Angle, rest[0]) is not { } turns)
                yield break;
            yield return Wheel.Stroke(turns);
        }
    }

    protected override void OnFrame()
    {
        if (maze is null || answering || GameTime.Scale == 0)
            return;
        if (model.IsTimeUp())
        {
            CurrentBall.Node.SetActive(false);
            return;
        }
        CurrentBall.Roll(maze, RootDrag.Angle);
        currentGoal.Node.Angle = -RootDrag.Angle;
        var ball = CurrentBall.Motion.Position;
        foreach (var savePoint in savePoints)
        {
            if (savePoint.Notices(CurrentBall))
                OnEnteredSavePoint(savePoint);
        }
        if (maze.TouchesGoal(ball))
            currentGoal.OnTouched();
        // Out through a gap without the goal, it would fall for ever.
        else if (ball.Length() > maze.Radius + Ring.Spacing)
            OnPressedReturnToSavePoint();
    }

    private void CreateMap(RingMaze maze, RotateMazePictures.Look look)
    {
        Screen.Tint(Colour.Hex(look.Background));
        RotateMazePictures.Wheel(this, RootDrag, maze, look);
        foreach (var at in maze.Rings.SelectMany(ring => ring.SavePoints))
            savePoints.Add(
                Make.Box(RootDrag, "save point", new Vector2(maze.Parameters.SavePointSize), at).Add<RotateMazeSavePoint>()
            );
        RotateMazePictures.Barriers(RootDrag, maze, look);
        currentGoal = new Node("goal", RootDrag) { Anchored = maze.Goal }.Add<RotateMazeGoal>();
        currentGoal.Setup(Colour.Hex(look.Goal), maze.Parameters.GoalSize);
        if (InGameLevelEditor.IsEditorRun)
            RotateMazeDebugPoint.MarkSlots(RootDrag, maze);
    }

    private void OnEnteredSavePoint(RotateMazeSavePoint savePoint)
    {
        if (recorded is not null)
            return;
        recorded = savePoint;
        savePoint.ShowRecorded(true);
    }

    private void OnFinished() => Run(EnumOnFinished);

    private async Task EnumOnFinished()
    {
        EnableInput(false);
        OnClickAnswer();
        PlayAudio(GameSounds.Get(this, "goal"));
        CurrentBall.Cheer(maze!.Goal);
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }
}
