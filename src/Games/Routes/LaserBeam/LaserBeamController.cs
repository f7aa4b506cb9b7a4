/*
 * Lays out a LaserBeamBoard as mirrors, robot and diamond, and plays the child's turns and shots
 * on them. A tap on a mirror becomes a Move that Animate shows; a tap on the robot goes through
 * Submit, and TryOut shoots the beam along the board's path. Celebrate or Fail shows the outcome,
 * and Fail clears the beam again. The tutorial stage, shared by these steps, holds back the shot
 * until a mirror is turned, and then the mirrors until the shot.
 */
using Games.Kit.Beams;

namespace Games.LaserBeam;

/// <summary>In a crystal cave the child turns mirrors and fires, until the beam wakes the diamond. A shot that misses costs only time.</summary>
[Game("laserbeam", Preview = 5)]
public sealed class LaserBeamController : BoardGame<LaserBeamBoard, int>
{
    public static readonly Colour BeamColour = Colour.Hex("#ff4f9a");

    private const float EndSeconds = 0.1f,
        UndoSeconds = 0.8f;

    /// <summary>A beam that misses shines so far past the board.</summary>
    private const float Overshoot = 30;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#5a55b8", "#6570c4", "#9f8cf0")),
        (20, new("#2f74a8", "#5288bd", "#6fd0ee")),
        (40, new("#27807f", "#4f929e", "#6fe0bd")),
        (60, new("#7d4399", "#8568b5", "#e79be8")),
        (80, new("#343a78", "#5c64a3", "#ffcf6b"))
    );

    /// <summary>
    /// Keyed by cell number, which is also the move that turns the mirror.
    /// </summary>
    private readonly Dictionary<int, LaserBeamAnimateController> mirrors = [];
    private CellField cells;
    private Beamer beamer = null!;
    private Diamond goal = null!;
    private Beam beam = null!;
    private LaserBeamTutorial tutorial = null!;
    private TutorialStage tutorialStage;

    /// <summary>
    /// AwaitsTurn blocks Submit, AwaitsShot blocks the mirrors, and None blocks neither.
    /// </summary>
    private enum TutorialStage
    {
        None,
        AwaitsTurn,
        AwaitsShot,
    }

    protected override bool KeepsBoardAfterWrongTry => true;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node, "panel_night");
        screen.AddScenery(Folder);
        LaserBeamExample.Show(screen);
        Furnish(screen);
        useHint = true;
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        // Only for the first question, with no turns made yet and outside a preview.
        if (isSortingNumOne && TakesInput && UndoSteps == 0 && !GamePreview.IsRunning)
            Tutorial();
    }

    public override void Hint()
    {
        base.Hint();
        if (!IsReady)
            return;
        beam.IsHint = true;
        HintEmittion();
    }

    /// <summary>Fires.</summary>
    public void Submit()
    {
        if (tutorialStage != TutorialStage.AwaitsTurn)
            HandIn();
    }

    /// <summary>Moves the tutorial on from the mirror to the beamer.</summary>
    public void OnClick()
    {
        if (tutorialStage != TutorialStage.AwaitsTurn)
            return;
        tutorialStage = TutorialStage.AwaitsShot;
        tutorial.MoveOnTo(beamer);
    }

    public bool CanClick() => tutorialStage != TutorialStage.AwaitsShot;

    protected override LaserBeamBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        DarkFloor.Lay(Field, cells, colours);
        // Mirrors of the last board would otherwise stay under cells that the new one may not use,
        // and Tutorial could pick one.
        mirrors.Clear();
        foreach (var cell in Board.Moves())
        {
            mirrors[cell] = LaserBeamAnimateController.Create(Field, cells.At(cell), Board[cell]!.Value);
            mirrors[cell].Tapped += () => Move(cell);
        }
        beam = Beam.Create(Field, BeamColour);
        // A hint used before this build keeps its look.
        beam.IsHint = usedHint;
        goal = Diamond.Create(Field, cells.At(Board.Laser.Goal));
        beamer = Beamer.Create(Field, cells.At(Board.Laser.Start), Board.Laser.Heading);
        // The robot itself is the button that fires, and it is made anew with each board.
        GoButton = beamer.Node;
        GoButton.Add<HitArea>();
        GoButton.Press(Submit, SEType.None);
        Fit(cells);

        // The stage is read before it is reset, because Tutorial begins only from None. A restart
        // in the middle of the tutorial thus starts it over.
        var wasInTutorial = restarted && tutorialStage != TutorialStage.None;
        tutorialStage = TutorialStage.None;
        if (wasInTutorial)
            Tutorial();
    }

    /// <summary>
    /// Animate turns the one mirror that changed, so there is no whole board to redraw.
    /// </summary>
    protected override void ShowBoard() { }

    /// <summary>The tutorial takes the finger's place.</summary>
    protected override void Guide() { }

    protected override bool Ignores(int cell) => !CanClick();

    protected override Task Animate(LaserBeamBoard before, int cell)
    {
        // The beam drawn so far does not match the mirrors once one has turned.
        beam.Clear();
        Play("rotate");
        // The turn is not awaited, so the move ends at once; the hinted way is drawn when the
        // mirror has come to rest.
        mirrors[cell].Turn().OnComplete(HintEmittion);
        OnClick();
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int cell) => [Gesture.Tap(mirrors[cell].Node.CanvasCentre)];

    protected override async Task TryOut()
    {
        // The tutorial's node exists only while a stage is set, so it is removed before the stage
        // is cleared.
        if (tutorialStage == TutorialStage.AwaitsShot)
            tutorial.Node.Destroy();
        tutorialStage = TutorialStage.None;
        beamer.Fire();
        beam.IsHint = false;
        Play("laser");
        var path = Board.Path(Board.Laser);
        await beam.Shoot(path, path.Points(cells, Overshoot), cell => mirrors[cell].Glint());
        // Only a beam that leaves the board sparks and makes the diamond call; a hit or a loop
        // ends here.
        if (path.End != BeamEnd.Edge)
            return;
        beam.Spark();
        goal.WrongTutorial();
    }

    protected override async Task Celebrate()
    {
        Play("shining");
        goal.FlashDiamond();
        goal.FlashLight();
        // Much shorter than the flashes, which play on after this returns.
        await Wait.Seconds(EndSeconds);
    }

    protected override async Task Fail()
    {
        await Wait.Seconds(EndSeconds);
        // The missed beam stays in sight for 0.1 + 0.8 seconds and is gone before the base class
        // goes on.
        await UndoLaser();
        await base.Fail();
    }

    private async Task UndoLaser()
    {
        await Wait.Seconds(UndoSeconds);
        beamer.Rest();
        beam.Clear();
    }

    /// <summary>Once the hint has been used, the way that the beam would take follows every turn.</summary>
    private void HintEmittion()
    {
        if (!usedHint || !IsReady)
            return;
        var path = Board.Path(Board.Laser);
        var points = path.Points(cells, Overshoot);
        if (path.End == BeamEnd.Loop)
            points.Add(path.Exit(cells, Overshoot));
        beam.Show([.. points]);
    }

    private void Tutorial()
    {
        // Without a mirror there is nothing to point at, and Max would throw on the empty keys.
        if (mirrors.Count == 0 || tutorialStage != TutorialStage.None)
            return;
        tutorialStage = TutorialStage.AwaitsTurn;
        // The tutorial lies inside the zoomed field, so the panel's size is divided by the zoom:
        // at 0.5, a width of 800 becomes 1600. It points at the mirror with the highest cell
        // number.
        tutorial = LaserBeamTutorial.Begin(
            Field,
            (Screen.Panel.Size - new Vector2(0, 16)) / Field.Zoom,
            mirrors[mirrors.Keys.Max()]
        );
    }
}
