using Games.Kit.Solids;

namespace Games.SuperProjection;

/// <summary>The child flicks a group of cubes at the wall that has its outline. The direction is the answer; the flight is only shown.</summary>
public sealed class SuperProjectionController : SimpleGameController, IPlaysMoves
{
    /// <summary>In an easy play the cubes drop in until more answers than these have been given.</summary>
    private const int AnimatedAnswers = 2;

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

    private SuperProjectionPuzzle? puzzle;
    private int enableAnimationCount;

    public GameScreen Screen { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public Fill Sky { get; set; } = null!;
    public WallCourt Court { get; set; } = null!;
    public SuperProjectionBlocksMove Blocks { get; set; } = null!;
    public SuperProjectionTouchPanel TouchPanel { get; set; } = null!;

    public bool IsReady => gameReady && !answering && TouchPanel.TakesTouches;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // No answer is taken when the question cannot be read.
        TouchPanel.SetRaycastTarget(false);
        puzzle = new SuperProjectionPuzzle(question);
        var sortingnum = question.Int("sortingnum");
        Sky.Colour = Landscapes[sortingnum].Sky;
        Court.Show(puzzle, Landscapes[sortingnum].Lawn);
        Blocks.Show(puzzle, CubeColours.OfDifficulty(sortingnum));
        if (stage == Stage.easy && enableAnimationCount <= AnimatedAnswers)
            Run(DoGameStartAnimation);
        else
            TouchPanel.SetRaycastTarget(true);
    }

    public void OnMovedAnswer(WallSide side, float force)
    {
        PlayAudio(GameSounds.Get(this, "flick"));
        TouchPanel.SetRaycastTarget(false);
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
        TouchPanel.SetRaycastTarget(true);
    }

    private void OnReachedWall(WallSide side, bool gotThrough)
    {
        if (gotThrough)
        {
            Court.Celebrate(side);
            Buddy.Cheer();
            return;
        }
        PlayAudio(GameSounds.Get(this, "collision"));
        Buddy.Startle();
    }
}
