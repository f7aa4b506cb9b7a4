/*
 * Runs one question of the mirror puzzle: taps turn mirrors on the board, and a shot sends the
 * beams out one after another along the paths that the board works out. Build makes a mirror for
 * each cell of Board.Moves() and a LightPair for each laser; pairs and Board.Lasers are matched by
 * index from then on. A turn wipes the beams, and once the hint has been used HintEmittion draws
 * them again. While the tutorial holds IsInteractive at false, a mirror takes taps only when its
 * own flag allows it.
 */
using Games.Kit.Beams;
using Games.LaserBeam;

namespace Games.DoubleLaserBeam;

/// <summary>On the sea at night the child turns mirrors until each lighthouse shines on its own boat. A shot that misses costs only time.</summary>
[Game("doublelaserbeam", Preview = 6)]
public sealed class DoubleLaserBeamController : BoardGame<DoubleLaserBeamBoard, int>
{
    private const float NextBeamSeconds = 0.2f,
        FailSeconds = 0.8f;

    private static readonly Vector2 Rim = new(40, 56);

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#2f62b0", "#3567ad", "#d9a066")),
        (20, new("#1f7590", "#2b7796", "#e8c48a")),
        (40, new("#55489f", "#4b5aa8", "#f0a58f")),
        (60, new("#1e4a86", "#2a5c8f", "#a9d3e8")),
        (80, new("#1f2760", "#324283", "#ffcf6b"))
    );

    /// <summary>
    /// Sorted by cell, so mirrors.Values hands the tutorial the mirrors with the lowest cell
    /// numbers first.
    /// </summary>
    private readonly SortedDictionary<int, DoubleLaserBeamAnimateController> mirrors = [];
    private List<LightPair> pairs = [];
    private CellField cells;
    private DoubleLaserBeamTutorial? tutorial;
    private Fill sea = null!;

    /// <summary>The most mirrors that a hint shows. A large board keeps the limit of the last small one.</summary>
    private int maxHintCollide = 1000;

    /// <summary>All mirrors take taps; in the tutorial only one does.</summary>
    public bool IsInteractive { get; private set; }

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        sea = screen.AddLandscape(Colour.Hex("#4f86c9"), Art("coast")).AddGround();
        // A beam that misses shines out to sea, but not out of the panel.
        var window = Make.Box(screen.Board, "window", screen.Panel.Size - Rim);
        // Corners can lead a beam a whole board's length past its last corner; the clip cuts that
        // off at the window.
        window.Add<ClipBox>();
        Field = new Node("field", window);
        Furnish(screen);
        useHint = true;
        GoButton = AnswerPads.Go(screen.Side, Submit, textKey: "ゲーム/doublelaserbeam/ひかれ").Node;
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Guide();
    }

    public override void Hint()
    {
        base.Hint();
        // Checked after the base call, so a hint asked for at a busy moment is still noted there,
        // but nothing is drawn now.
        if (!IsReady)
            return;
        pairs.ForEach(pair => pair.Beam.IsHint = true);
        HintEmittion();
    }

    /// <summary>Fires.</summary>
    public void Submit()
    {
        // Also true without a tutorial. With one, only its first stage blocks the shot, so the
        // button works from the first turn on.
        if (tutorial is not { AllowsShot: false })
            HandIn();
    }

    protected override DoubleLaserBeamBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        sea.Colour = colours.Panel;
        DarkFloor.Lay(Field, cells, colours);
        mirrors.Clear();
        foreach (var cell in Board.Moves())
        {
            mirrors[cell] = LaserBeamAnimateController.Create<DoubleLaserBeamAnimateController>(
                Field,
                cells.At(cell),
                Board[cell]!.Value
            );
            // Each pass of foreach has its own cell variable, so each handler moves its own
            // mirror.
            mirrors[cell].Tapped += () => Move(cell);
        }
        pairs = [.. Board.Lasers.Select((laser, index) => LightPair.Create(Field, cells, laser, index))];
        pairs.ForEach(pair => pair.Beam.IsHint = usedHint);
        Fit(cells);
        // Three or four rows allow 3, five rows allow 5. A six-row board after a five-row one
        // keeps 5; with no small board before it, the initial 1000 in effect sets no limit.
        maxHintCollide = cells.Rows switch
        {
            3 or 4 => 3,
            5 => 5,
            _ => maxHintCollide,
        };
        IsInteractive = true;
        tutorial = null;
        isTutorial =
            isSortingNumOne && isFirstQuestion && mirrors.Count >= DoubleLaserBeamTutorial.Turns && !GamePreview.IsRunning;
    }

    protected override void ShowBoard() { }

    protected override void Guide()
    {
        // Guide may be called repeatedly: it starts one tutorial per Build, and none once a move
        // has been made.
        if (!isTutorial || !gameReady || tutorial is not null || UndoSteps > 0)
            return;
        IsInteractive = false;
        tutorial = Make.Box(Field, "tutorial", cells.Size).Add(new DoubleLaserBeamTutorial { Game = this });
        Run(() => tutorial.Tutorial(mirrors.Values, pairs[0]));
    }

    /// <summary>
    /// After the tutorial the mirrors stay locked until a missed shot or the next Build sets
    /// IsInteractive again.
    /// </summary>
    protected override bool Ignores(int cell) => !IsInteractive && !mirrors[cell].IsTutorialInteractive;

    protected override Task Animate(DoubleLaserBeamBoard before, int cell)
    {
        // The old beams no longer fit the turned mirror, so they go first. OnClick then ends the
        // tutorial's wait for this turn, and clearing the flag at once keeps a quick second tap
        // from turning the mirror back. The hint waits until the mirror has come to rest.
        ResetLaser();
        tutorial?.OnClick();
        mirrors[cell].IsTutorialInteractive = false;
        mirrors[cell].Turn().Ease(Ease.OutExpo).OnComplete(HintEmittion);
        Play("rotate");
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int cell) => [Gesture.Tap(mirrors[cell].Node.CanvasCentre)];

    protected override async Task TryOut()
    {
        tutorial?.OnShot();
        ResetLaser();
        foreach (var (index, laser) in Board.Lasers.Index())
        {
            if (index > 0)
                await Wait.Seconds(NextBeamSeconds);
            // Awaited, so the next beam starts only after this one has ended and the pause has
            // passed.
            await DetectGoal(pairs[index], Board.Path(laser));
        }
    }

    protected override async Task Fail()
    {
        // The missed beams stay in view for a moment before they are cleared, so that the child
        // can see where they went.
        await Wait.Seconds(FailSeconds);
        ResetLaser();
        IsInteractive = true;
        await base.Fail();
    }

    private async Task DetectGoal(LightPair pair, BeamPath path)
    {
        Play("laser");
        pair.Fire();
        // In a shot only a beam that leaves the board shines on. One that ends neither there nor
        // at its boat stops at its last corner.
        await pair.Beam.Shoot(path, Corners(path, shinesOn: path.End == BeamEnd.Edge), cell => mirrors[cell].Glint());
        if (path.End != BeamEnd.Goal)
        {
            pair.CallOut();
            return;
        }
        pair.FlashDiamond();
        Play("shining");
    }

    /// <summary>Once the hint has been used, the ways that the beams would take follow every turn. Never in the middle of a shot.</summary>
    private void HintEmittion()
    {
        if (!usedHint || !IsReady)
            return;
        foreach (var (pair, laser) in pairs.Zip(Board.Lasers))
        {
            var path = Board.Path(laser);
            // The extra one is the lighthouse, which is the first point: a limit of 3 shows four
            // points, and so three stretches of light.
            pair.Beam.Show([.. Corners(path, shinesOn: path.End != BeamEnd.Goal).Take(maxHintCollide + 1)]);
        }
    }

    /// <param name="shinesOn">From its last corner it goes on for a board's length.</param>
    private List<Vector2> Corners(BeamPath path, bool shinesOn)
    {
        // The lighthouse and each mirror on the way. A beam without turns has just the lighthouse
        // here, and the next step goes on from there.
        List<Vector2> corners = [cells.At(path.From), .. path.Turns.Select(cell => cells.At(cell))];
        if (shinesOn)
            corners.Add(corners[^1] + CellField.Way(path.Heading) * cells.Size);
        else if (path.End == BeamEnd.Goal)
            corners.Add(cells.At(path.Last));
        return corners;
    }

    private void ResetLaser() => pairs.ForEach(pair => pair.Rest());
}
