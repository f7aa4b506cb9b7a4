namespace Games.RotateMaze;

/// <summary>
/// The preview: a hand takes the wheel by its rim and calmly turns one gap after the other to the bottom.
/// That is enough for a maze without walls, as the first question is.
/// </summary>
public sealed class RotateMazeDemonstration : Component
{
    private const float LookSeconds = 1.2f,
        ReachSeconds = 0.3f,
        DegreesPerSecond = 90,
        ShortestTurn = 0.8f;

    /// <summary>Where on the screen's wheel the hand takes hold, clockwise from the top.</summary>
    private const float GripAngle = 75;

    private RingMaze maze = null!;
    private RotateMazeBall ball = null!;
    private RotateMazeTutorialHand hand = null!;

    private Node RootDrag => Node.Parent!;

    /// <summary>It ends with the wheel's other children.</summary>
    public static void Start(Node rootDrag, RingMaze maze, RotateMazeBall ball, RotateMazeGoal goal, Action onFinished)
    {
        var show = new Node("demonstration", rootDrag).Add<RotateMazeDemonstration>();
        (show.maze, show.ball) = (maze, ball);
        show.hand = new Node("hand", show.Node) { Zoom = 1 / rootDrag.Zoom }.Add<RotateMazeTutorialHand>();
        show.hand.Wheel = rootDrag;
        show.Node.Add(new RotateMazeTutorialGoalTrigger(goal, () => maze.TouchesGoal(ball.Motion.Position), onFinished));
        show.Run(() => show.Play(new RotateMazeTutorialBallResetter(ball)));
    }

    private async Task Play(RotateMazeTutorialBallResetter resetter)
    {
        await resetter.Reset();
        await Wait.Seconds(LookSeconds);
        var sectors = new SectorBoard(maze);
        foreach (var door in sectors.Solve() ?? [])
        {
            await TurnToBottom(door.Angle);
            await Wait.Until(() => maze.CorridorOf(ball.Motion.Position) > door.Ring);
        }
    }

    private async Task TurnToBottom(float angle)
    {
        var turn = Polar.Wrap(angle - RootDrag.Angle) - 180;
        // The hand passes the grip half-way, so it stays beside the wheel and hides nothing.
        hand.Node.Anchored = Polar.Point(
            GripAngle + RootDrag.Angle + turn / 2,
            maze.Radius * (1 + RotateMazePictures.WheelScale) / 2
        );
        await hand.Node.FadeTo(1, ReachSeconds);
        await RootDrag.TurnBy(turn, MathF.Max(ShortestTurn, MathF.Abs(turn) / DegreesPerSecond)).Ease(Ease.InOutSine);
        await hand.Node.FadeTo(0, ReachSeconds);
    }
}

/// <summary>Rides on the wheel and stays upright.</summary>
public sealed class RotateMazeTutorialHand : Component
{
    private const float Size = 240;

    public Node Wheel { get; set; } = null!;

    protected override void OnCreated()
    {
        Make.Picture(Node, "icons/finger", new Vector2(Size)).Node.Pivot = TapAssistFinger.Tip;
        Node.Group().Alpha = 0;
    }

    protected override void OnLateFrame() => Node.Angle = -Wheel.Angle;
}

/// <summary>Lets the star rejoice when the shown ball arrives, once.</summary>
public sealed class RotateMazeTutorialGoalTrigger(RotateMazeGoal goal, Func<bool> isEntered, Action onEntered) : Component
{
    protected override void OnFrame()
    {
        if (!isEntered())
            return;
        Enabled = false;
        goal.ShowCleared();
        onEntered();
    }
}

/// <summary>Begins a round of the demonstration.</summary>
public sealed class RotateMazeTutorialBallResetter(RotateMazeBall ball)
{
    /// <summary>The preview's picture fades in for so long.</summary>
    private const float UnseenSeconds = 0.5f;

    /// <summary>The ball pops up where it can be seen to drop.</summary>
    public async Task Reset()
    {
        ball.Node.Zoom = 0;
        await Wait.Seconds(UnseenSeconds);
        ball.ResetBallToTutorialPosition();
        ball.Node.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
    }
}
