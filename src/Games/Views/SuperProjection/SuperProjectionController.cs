using Games.Kit.Solids;

namespace Games.SuperProjection;

/// <summary>The child flicks a group of cubes at the wall that has its outline. The direction is the answer; the flight is only shown.</summary>
[Game("superprojection")]
public sealed class SuperProjectionController : MiniGame, IPlaysMoves
{
    /// <summary>In an easy play the cubes drop in until more answers than these have been given.</summary>
    private const int AnimatedAnswers = 2;

    private const float NarrowAspect = 1.65f;

    /// <summary>The partner moves up by this to let the balloon float below it.</summary>
    private const float PartnerLift = 150;

    private static readonly Colour Day = Colour.Hex("#3f7fe0"),
        Grass = Colour.Hex("#9be884");

    /// <summary>The cubes must stand out from both: green ones get sand, blue and violet ones an evening sky.</summary>
    private static readonly ColourBands<(Colour Sky, Colour Lawn)> Landscapes = new(
        (0, (Day, Grass)),
        (20, (Day, Colour.Hex("#ffe2a0"))),
        (40, (Colour.Hex("#7a4fb5"), Grass)),
        (60, (Day, Grass)),
        (80, (Colour.Hex("#1b7f94"), Grass))
    );

    private Image clouds = null!;
    private Fill sky = null!;
    private SuperProjectionTouchPanel touchPanel = null!;
    private SuperProjectionPuzzle? puzzle;
    private int enableAnimationCount;

    public WallCourt Court { get; private set; } = null!;
    public SuperProjectionBlocksMove Blocks { get; private set; } = null!;

    public bool IsReady => gameReady && !answering && touchPanel.TakesTouches;

    /// <summary>The scene is half as wide again as high: the partner stands wherever that leaves room, here below it.</summary>
    private static bool IsNarrow => World.Current.Aspect < NarrowAspect;

    public override void Furnish()
    {
        var screen = IsNarrow ? GameScreen.CreateWide(Node) : GameScreen.CreateWhole(Node);
        clouds = screen.AddLandscape(Colour.Hex("#fff3dc"), Art("cloud_sea"));
        sky = clouds.AddGround();
        if (!IsNarrow)
            screen.Side.Y += PartnerLift;
        var touch = Make.Cover(Node, "touch panel");
        touch.Add<HitArea>();
        Furnish(screen);
        Buddy.ShareFeelingsWith(
            IsNarrow
                ? new Onlooker(this, screen.Board, "llama", 190, new Vector2(-35, screen.Board.Size.Y / 2 - 185))
                : new Onlooker(this, screen.Side, "llama", 300, new Vector2(0, -screen.Board.Size.Y / 2 - PartnerLift))
        );
        Court = new WallCourt(screen, Art("lane_arrow"));
        Blocks = SuperProjectionBlocksMove.Create(Court);
        touchPanel = touch.Add(new SuperProjectionTouchPanel { Blocks = Blocks, OnPushed = OnMovedAnswer });
    }

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        clouds.Mirrored = !IsNarrow;
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // No answer is taken when the question cannot be read.
        touchPanel.SetRaycastTarget(false);
        puzzle = new SuperProjectionPuzzle(question);
        var sortingnum = question.Int("sortingnum");
        sky.Colour = Landscapes[sortingnum].Sky;
        Court.Show(puzzle, Landscapes[sortingnum].Lawn);
        Blocks.Show(puzzle, CubeColours.OfDifficulty(sortingnum));
        if (stage == Stage.easy && enableAnimationCount <= AnimatedAnswers)
            Run(DoGameStartAnimation);
        else
            touchPanel.SetRaycastTarget(true);
    }

    public void OnMovedAnswer(WallSide side, float force)
    {
        Play("flick");
        touchPanel.SetRaycastTarget(false);
        OnClickAnswer();
        enableAnimationCount++;
        Run(() => Blocks.Fly(side, force, gotThrough => OnReachedWall(side, gotThrough)));
        Run(() => SubmitAnswer(side == puzzle!.Answer, null));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var from = Court.Space.ToCanvas(Blocks.Rest);
        var length = 1.5f * SuperProjectionTouchPanel.DragOffset * Painter.WorldUnit;
        return
        [
            Gesture.Stroke(0.25f, from, from + new Vector2(Enum.Parse<WallSide>(move) == WallSide.Left ? -length : length, 0)),
        ];
    }

    private async Task DoGameStartAnimation()
    {
        Blocks.Hide();
        await Wait.Until(() => gameReady);
        await Blocks.DropIn();
        touchPanel.SetRaycastTarget(true);
    }

    private void OnReachedWall(WallSide side, bool gotThrough)
    {
        if (gotThrough)
        {
            Court.Celebrate(side);
            Buddy.Cheer();
            return;
        }
        Play("collision");
        Buddy.Startle();
    }
}
