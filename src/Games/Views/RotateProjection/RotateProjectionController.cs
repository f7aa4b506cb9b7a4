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

    /// <summary>Between figure and wall; any nearer it hides the hole and has no room to turn.</summary>
    private const float ViewingGap = 1.6f;

    private const float BackingSpeed = 5;

    /// <summary>A figure that has drifted so far through the hole counts as sent off.</summary>
    private const float WayThrough = 3;

    /// <summary>Units a second, by <see cref="LevelNum"/>.</summary>
    private static readonly float[] Speeds = [0.05f, 0.1f, 0.15f, 0.2f];

    private RotateProjectionBoard? board;
    private int levelNum;
    private bool animating;

    /// <summary>How far the figure backs off when it has met the wall, or is turned too near it.</summary>
    private float clearX;
    private bool isBackingOff;

    /// <summary>Where it would meet the wall as it is turned now; null when it fits.</summary>
    private float? contactX;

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
        clearX = MathF.Max(SkyRoad.StartX, WallFace - reach - ViewingGap);
        contactX = ContactOf(board);
        isBackingOff = false;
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
            contactX = ContactOf(board);
            isBackingOff = Cubes.Node.X > clearX;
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
        if (board is not null && gameReady && !answering && !model.IsTimeUp())
            Drift(GameTime.FrameStep * GameTime.Scale);
    }

    private static float? ContactOf(RotateProjectionBoard board) =>
        WallFace - (board.Blocked.Max(cube => (int?)cube.X) - board.Figure.Middle.X + 0.5f);

    private void Drift(float seconds)
    {
        var figure = Cubes.Node;
        if (isBackingOff)
        {
            figure.X = MathF.Max(clearX, figure.X - BackingSpeed * seconds);
            isBackingOff = figure.X > clearX;
            return;
        }
        figure.X += Speeds[levelNum] * seconds;
        if (figure.X >= contactX)
        {
            PlayHitAudio();
            Road.Knock();
            isBackingOff = true;
        }
        else if (figure.X + board!.Figure.Size.X / 2f >= SkyRoad.WallX + WayThrough)
            OnClickDecide();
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
        await PushTo(MathF.Max(SkyRoad.WallX, Cubes.Node.X));
        Road.Celebrate();
        Buddy.Cheer();
        Cubes.FadeOut(WayOut / PushSpeed).Ease(Ease.InCubic);
        await PushTo(SkyRoad.WallX + WayOut);
    }

    private async Task RunIntoWall(RotateProjectionBoard decided)
    {
        const float Rebound = 1.2f;
        var contact = ContactOf(decided)!.Value;
        await PushTo(contact);
        PlayHitAudio();
        Road.Knock();
        Buddy.Startle();
        Cubes.MarkBumped([.. decided.Blocked]);
        await Cubes.Node.MoveXTo(contact - Rebound, 0.5f).Ease(Ease.OutCubic);
    }

    private void PlayHitAudio() => PlayAudio(GameSounds.Get(this, "hit"));

    private Tween PushTo(float x) => Cubes.Node.MoveXTo(x, MathF.Abs(x - Cubes.Node.X) / PushSpeed).Ease(Ease.Linear);
}
