using Games.Kit.Solids;
using Games.RotateProjection;

namespace Games.RotateDice;

/// <summary>A figure drifts towards a wall. The child turns it until it fits the hole, and sends it off.</summary>
[Game("rotateprojection", Folder = "RotateProjection")]
public sealed class RotateProjectionController : TurningGame
{
    private const float PushSpeed = 10,
        JudgingSeconds = 1.5f;

    /// <summary>The seconds until the verdict are counted from when the figure has come this far.</summary>
    private const float JudgingWay = 0.5f;

    private const float AlienShare = 0.18f;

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

    /// <summary>How far the figure backs off when it has met the wall, or is turned too near it.</summary>
    private float clearX;
    private bool isBackingOff;

    /// <summary>Where it would meet the wall as it is turned now; null when it fits.</summary>
    private float? contactX;

    public SkyRoad Road { get; private set; } = null!;

    protected override TurningBoard? Board => board;

    // This class shares the die's namespace, but pictures and sounds lie with the other parts of the game.
    protected override SoundClip? RotateClip => GameSounds.Get(Touch, "rotate");

    public override void Furnish()
    {
        var art = $"{GameFolders.Of(typeof(SkyRoad))}/art";
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#8f8af0"), Pictures.Get($"{art}/space"));
        Road = new SkyRoad(Screen.Board);
        Hold(new FlyingFigure(Road.Space, Pictures.Get($"{art}/touched")));
        DecideButton = AnswerPads.Go(Screen.Side, OnClickDecide);
        var board = Screen.Board.Size;
        var size = board.X * AlienShare;
        var foot = new Vector2(board.X - size, -board.Y) / 2;
        Buddy.ShareFeelingsWith(new Onlooker(Touch, Screen.Board, "alien", size, foot));
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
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

    public void OnClickDecide()
    {
        if (!IsReady || Touch.Touching)
            return;
        OnClickAnswer();
        PlayAssist.Finish();
        Run(() => CollisionDetect(board!));
    }

    protected override void OnTurn()
    {
        contactX = ContactOf(board!);
        isBackingOff = Cubes.Node.X > clearX;
    }

    protected override void OnFrame()
    {
        if (board is not null && gameReady && !answering && !model.IsTimeUp())
            Drift(GameTime.FrameStep * GameTime.Scale);
    }

    private static int LevelNum(int level) =>
        level switch
        {
            1 or 10 => 0,
            30 => 1,
            50 => 2,
            _ => 3,
        };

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

    private void PlayHitAudio() => PlayAudio(GameSounds.Get(Touch, "hit"));

    private Tween PushTo(float x) => Cubes.Node.MoveXTo(x, MathF.Abs(x - Cubes.Node.X) / PushSpeed).Ease(Ease.Linear);
}
