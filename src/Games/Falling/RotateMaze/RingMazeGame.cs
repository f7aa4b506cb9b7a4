/*
 * Runs the ring maze from loading to answer. LoadQuestion builds the maze and hangs its pictures
 * and the ball under the wheel's RootDrag; from then on OnFrame rolls the ball by the wheel's
 * angle and tests save points, goal and escape, in that order. Touching the goal leads through the
 * goal's callback to OnFinished, which hands in the answer. For automatic play, Show plans wheel
 * strokes from the same maze and ball.
 */
using Games.InGameEditor;

namespace Games.RotateMaze;

/// <summary>The child turns the wheel, and the ball rolls where gravity takes it, until it touches the goal.</summary>
public abstract class RingMazeGame : MiniGame, IPlaysMoves
{
    /// <summary>
    /// Bounds the strokes spent on one move, so a ball that keeps slipping back can't hold up the
    /// play for ever.
    /// </summary>
    private const int MostDoorsForOneMove = 30;

    private readonly List<RotateMazeSavePoint> savePoints = [];
    private RingMaze? maze;
    /// <summary>
    /// Null until a point is touched, and again after each return.
    /// </summary>
    private RotateMazeSavePoint? recorded;
    private RotateMazeGoal currentGoal = null!;
    private Node rootSavePoints = null!,
        rootWalls = null!;

    public SteeringWheel Wheel { get; private set; } = null!;

    public RotateMazeBall CurrentBall { get; private set; } = null!;

    bool IPlaysMoves.IsReady => maze is not null && Wheel.IsInputEnabled;

    /// <summary>
    /// Points below this node are in the maze's own frame, so turning it turns walls, goal and save
    /// points together while their coordinates stay the same.
    /// </summary>
    protected Node RootDrag => Wheel.RootDrag;

    protected abstract bool HidesBallAtTimeUp { get; }

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddScenery(Folder);
        useRestart = true;
        Wheel = SteeringWheel.Create(screen);
        Furnish(screen);
        var size = new Vector2(MathF.Min(screen.Side.Size.X - 40, 420), 130);
        var foot = new Vector2(0, 110 - screen.Side.Size.Y / 2);
        Make.Button(screen.Side, "orange", LocalText.Get("rotatemaze/return"), size, foot, OnPressedReturnToSavePoint);
    }

    /// <summary>Either hand reaches the wheel: there is nothing to swap.</summary>
    public override void SetToLeftHandMode() { }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // LookOf and RingMaze can both throw a FormatException, so they run before the previous
        // maze's save points and pictures are cleared.
        var look = LookOf(question);
        maze = new RingMaze(question);
        recorded = null;
        savePoints.Clear();
        Wheel.Clear(maze);
        // The maze field must be set by now, because AddSavePoint takes its size from there.
        CreateMap(maze, look);
        CurrentBall = new Node("ball", RootDrag).Add<RotateMazeBall>(ball => ball.Radius = maze.Parameters.BallRadius);
        EnableInput(!GamePreview.IsRunning);
        // In a preview the wheel takes no input, and the demonstration gets the callback in place
        // of the goal.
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
        recorded?.UseUp();
        recorded = null;
    }

    /// <summary>Puts one more thing into the maze, half-way between two of its points.</summary>
    public void AddObjectMidPoint(Vector2 lastPos, Vector2 currentPos, ObjectTypes type)
    {
        var point = (lastPos + currentPos) / 2;
        switch (type)
        {
            case ObjectTypes.Wall:
                maze!.AddWall(point);
                // A wall changes the maze's barriers, so their pictures are all drawn anew; the
                // other nodes hang elsewhere and stay.
                rootWalls.DestroyChildren();
                RotateMazePictures.Barriers(rootWalls, maze, LookOf(nextQuestion));
                break;
            case ObjectTypes.SavePoint:
                AddSavePoint(point);
                break;
            case ObjectTypes.Goal:
                // Picture and maze must get the same point, as TouchesGoal goes by the maze's.
                currentGoal.Node.Anchored = maze!.Goal = point;
                break;
            case ObjectTypes.DebugPoint:
                RotateMazeDebugPoint.Create(RootDrag, point, 0);
                break;
        }
    }

    /// <summary>
    /// Each stroke is planned only when the caller asks for it, from the ball's state at that time.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var sectors = new SectorBoard(maze!);
        var way = sectors.Solve()!;
        // The doors still to pass once this move is done. If the way has five doors and the move
        // is the third, SkipWhile leaves three and this is 2.
        var doorsAfter = way.SkipWhile(door => $"{door}" != move).Count() - 1;
        // Taking hold stops a wheel that swings by itself, which no plan could foresee.
        yield return Wheel.Stroke([]);
        // A ball that has slipped through another door is led on from where it is.
        for (var i = 0; i < MostDoorsForOneMove && !answering; i++)
        {
            // Planning starts from where the ball will be after LeadFrames with the wheel held
            // still, not from where it is now.
            var ball = CurrentBall.Motion.After(SteeringWheel.LeadFrames, maze!, RootDrag.Angle);
            // The move is done when no more than doorsAfter doors remain, counted afresh from the
            // ball's sector. Without any way to the goal the play ends too.
            if (sectors.StartingIn(sectors.SectorOf(ball.Position)).Solve() is not { } rest || rest.Count <= doorsAfter)
                yield break;
            if (new TurnPlanner(maze!, sectors).Plan(ball, RootDrag.Angle, rest[0]) is not { } turns)
                yield break;
            yield return Wheel.Stroke(turns);
        }
    }

    /// <exception cref="FormatException">The question names no look.</exception>
    protected abstract RotateMazePictures.Look LookOf(JsonMap question);

    protected abstract Picture GoalPicture(int sortingnum);

    protected override void OnFrame()
    {
        // Nothing rolls before the first question, during an answer or while the game's time
        // stands still.
        if (maze is null || answering || GameTime.Scale == 0)
            return;
        if (model.IsTimeUp())
        {
            CurrentBall.Node.SetActive(!HidesBallAtTimeUp);
            return;
        }
        CurrentBall.Roll(maze, RootDrag.Angle);
        // Turning against the wheel keeps the goal's picture upright on the screen.
        currentGoal.Node.Angle = -RootDrag.Angle;
        var ball = CurrentBall.Motion.Position;
        foreach (var savePoint in savePoints)
        {
            if (savePoint.Notices(CurrentBall))
                OnEnteredSavePoint(savePoint);
        }
        // The goal is tested first, so a ball that touches it is not sent back. The escape limit
        // lies one ring width, 40, beyond the outermost ring.
        if (maze.TouchesGoal(ball))
            currentGoal.OnTouched();
        // Out through a gap without the goal, it would fall for ever.
        else if (ball.Length() > maze.Radius + Ring.LineRadiusIncrement)
            OnPressedReturnToSavePoint();
    }

    private void CreateMap(RingMaze maze, RotateMazePictures.Look look)
    {
        Screen.Tint(Colour.Hex(look.Background));
        RotateMazePictures.Wheel(this, RootDrag, maze, look);
        rootSavePoints = new Node("save points", RootDrag);
        foreach (var at in maze.Rings.SelectMany(ring => ring.SavePoints))
            AddSavePoint(at);
        rootWalls = new Node("walls", RootDrag);
        RotateMazePictures.Barriers(rootWalls, maze, look);
        currentGoal = new Node("goal", RootDrag) { Anchored = maze.Goal }.Add<RotateMazeGoal>();
        currentGoal.Setup(GoalPicture(question.sortingnum), Colour.Hex(look.Goal), maze.Parameters.GoalSize);
        if (InGameLevelEditor.IsEditorRun)
            RotateMazeDebugPoint.MarkSlots(RootDrag, maze);
    }

    private void AddSavePoint(Vector2 at) =>
        savePoints.Add(
            Make.Box(rootSavePoints, "save point", new Vector2(maze!.Parameters.SavePointSize), at).Add<RotateMazeSavePoint>()
        );

    private void OnEnteredSavePoint(RotateMazeSavePoint savePoint)
    {
        // While one point is recorded, others are passed over and stay unrecorded, so they can
        // still serve after the next return.
        if (recorded is not null)
            return;
        recorded = savePoint;
        savePoint.Record();
    }

    private void OnFinished() => Run(EnumOnFinished);

    /// <summary>
    /// Input goes off first, so the wheel can't be turned during the cheering. The answer is
    /// submitted as correct, since only reaching the goal leads here.
    /// </summary>
    private async Task EnumOnFinished()
    {
        EnableInput(false);
        OnClickAnswer();
        Play("goal");
        CurrentBall.Cheer(maze!.Goal);
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }
}
