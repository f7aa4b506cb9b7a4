using Games.Kit.Solids;

namespace Games.RotateProjection;

/// <summary>A figure drifts towards a wall. The child turns it until it fits the hole, and sends it off.</summary>
public sealed class RotateProjectionController : SimpleGameController, IPlaysMoves
{
    private const float PushSpeed = 10,
        JudgingSeconds = 1.5f;

    /// <summary>The seconds until the verdict are counted from when the figure has come this far.</summary>
    private const float JudgingWay = 0.5f;

    private const float WallFace = SkyRoad.WallX - HoleWall.Thickness / 2;

    /// <summary>Kept between figure and wall; any nearer it would hide the hole.</summary>
    private const float ViewingGap = 1.6f;

    /// <summary>Units a second, by <see cref="LevelNum"/>.</summary>
    private static readonly float[] Speeds = [0.05f, 0.1f, 0.15f, 0.2f];

    private RotateProjectionBoard? board;
    private int levelNum;
    private bool animating;

    /// <summary>Where the figure stops drifting and waits for the decision.</summary>
    private float lastX;

    public GameScreen Screen { get; set; } = null!;
    public SkyRoad Road { get; set; } = null!;
    public FlyingFigure Cubes { get; set; } = null!;
    public SwipeReader Touch { get; set; } = null!;
    public GoButton DecideButton { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    public bool IsReady => board is not null && gameReady && !answering && !animating;

    public static int LevelNum(int level) =>
        level switch
        {
            1 or 10 => 0,
            30 => 1,
            50 => 2,
            _ => 3,
        };

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Touch.EndTouch();
        animating = false;
        board = null;
        board = new RotateProjectionBoard(question);
        levelNum = LevelNum(question.Int("level"));
        var reach = board.Figure.Radius;
        lastX = MathF.Max(SkyRoad.StartX, WallFace - reach - ViewingGap);
        Road.Show(board.Hole, reach);
        Cubes.Show(board.Figure, CubeColours.All[levelNum]);
        Cubes.Node.X = SkyRoad.StartX;
        ShowTutorialHand();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        ShowTutorialHand();
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void Rotate(Move turn) =>
        Run(async () =>
        {
            animating = true;
            PlayAssist.Finish();
            PlayAudio(GameSounds.Get(this, "rotate"));
            board!.Apply(turn);
            await Cubes.Turn(RotateProjectionBoard.TurnOf(turn), board.Figure);
            animating = false;
            Touch.EndTouch();
            ShowTutorialHand();
        });

    public void OnClickDecide()
    {
        if (!IsReady || Touch.Touching)
            return;
        OnClickAnswer();
        PlayAssist.Finish();
        Run(() => CollisionDetect(board!));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        if (move == nameof(Move.Decide))
            return [Gesture.Tap(DecideButton.Node.CanvasCentre)];
        var (from, to) = SwipeFor(Enum.Parse<Move>(move));
        return [Gesture.Stroke(0.1f, from, to)];
    }

    protected override void OnFrame()
    {
        if (board is not null && gameReady && !answering)
            Cubes.Node.X = MathF.Min(lastX, Cubes.Node.X + Speeds[levelNum] * GameTime.FrameStep * GameTime.Scale);
    }

    private (Vector2 From, Vector2 To) SwipeFor(Move turn)
    {
        var (face, way) = Swipes.For(turn);
        var from = Cubes.PointOn(face);
        return (from, from + way * Swipes.Length * 1.5f);
    }

    /// <summary>In the easiest questions it shows each next step.</summary>
    private void ShowTutorialHand()
    {
        if (!isSortingNumOne || !IsReady || board!.Solve() is not [var next, ..])
            return;
        if (next == Move.Decide)
        {
            PlayAssist.Tap(DecideButton.Node, Vector2.Zero);
            return;
        }
        var (from, to) = SwipeFor(next);
        var middle = Road.Space.ToCanvas(Cubes.Node.Position);
        PlayAssist.Move(Cubes.Marker, from - middle, to - middle);
    }

    private async Task CollisionDetect(RotateProjectionBoard decided)
    {
        var isRight = decided.Apply(Move.Decide);
        var wayLeft = MathF.Max(0, SkyRoad.StartX + JudgingWay - Cubes.Node.X);
        Run(() => isRight ? FlyThrough() : RunIntoWall(decided));
        await Wait.Seconds(wayLeft / PushSpeed + JudgingSeconds);
        await SubmitAnswer(isRight, null);
    }

    private async Task FlyThrough()
    {
        const float WayOut = 5;
        await PushTo(SkyRoad.WallX);
        Road.Celebrate();
        Buddy.Cheer();
        Cubes.FadeOut(WayOut / PushSpeed).Ease(Ease.InCubic);
        await PushTo(SkyRoad.WallX + WayOut);
    }

    private async Task RunIntoWall(RotateProjectionBoard decided)
    {
        const float Rebound = 1.2f;
        var blocked = decided.Blocked.ToList();
        var contact = WallFace - (blocked.Max(cube => cube.X) - decided.Figure.Middle.X + 0.5f);
        await PushTo(contact);
        PlayHitAudio();
        Road.Knock();
        Buddy.Startle();
        Cubes.MarkBumped(blocked);
        await Cubes.Node.MoveXTo(contact - Rebound, 0.5f).Ease(Ease.OutCubic);
    }

    private void PlayHitAudio() => PlayAudio(GameSounds.Get(this, "hit"));

    private Tween PushTo(float x) => Cubes.Node.MoveXTo(x, MathF.Abs(x - Cubes.Node.X) / PushSpeed).Ease(Ease.Linear);
}
