/*
 * Puts one plane puzzle on the screen and turns taps into moves. Build makes a panel for each cell
 * and subscribes to clicks on the planes; Animate then turns the tapped plane and redraws the hint
 * routes. TryOut shows the state of the whole board, Celebrate flies the planes away, and Fail
 * returns from the trouble view to the hints. The board holds numbers and angles, while the panels
 * remember which planes were tapped, so both must belong to the same question.
 */
namespace Games.FlightNumber;

/// <summary>The child turns planes until each has room for its flight. A wrong try shows who is in trouble, and costs only time.</summary>
[Game("flightnumber", Preview = 8)]
public sealed class FlightNumberController : BoardGame<FlightNumberBoard, int>
{
    private const float HintAlpha = 0.45f,
        WrongAlpha = 0.8f,
        BeatSeconds = 0.25f,
        PulseSeconds = 0.15f;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#7fd0f7", "#f4fbff", "#4ea6e0")),
        (20, new("#86e0d8", "#f2fffb", "#3fb5ae")),
        (40, new("#ffd08a", "#fffaee", "#e89c4c")),
        (60, new("#f7a8c0", "#fff5f8", "#d9709a")),
        (80, new("#6f6fd0", "#f1efff", "#4a48a6"))
    );

    /// <summary>
    /// True only in the first question of the easy stage outside a preview. The planes then pulse
    /// until the board is solved, after which the start button pulses instead.
    /// </summary>
    private bool onTapTutorial;
    private Tween? goButtonSequence;
    private Fill sky = null!;

    /// <summary>The routes of all planes that were turned stay in sight, not only that of the last one.</summary>
    public bool showAllHint { get; set; } = true;

    /// <summary>By cell.</summary>
    public List<FlightNumberPanelElement> TargetElements { get; private set; } = [];

    /// <summary>
    /// Worked out afresh from the panels at each use, so the new panels of the next question start
    /// with no turned planes.
    /// </summary>
    private List<int> Turned => [.. Board.Planes.Where(plane => TargetElements[plane].IsTapped)];

    /// <summary>Holds the button, which has a movement of its own when it is pressed.</summary>
    private Node GoButtonRect => GoButton!.Parent!;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        sky = Screen.AddLandscape(Colour.Hex("#f4fbff"), Art("airfield")).AddGround();
        GoButton = AnswerPads.Go(Screen.Side, HandIn, textKey: "ゲーム/flightnumber/しゅっぱつ").Node;
    }

    protected override FlightNumberBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        var cells = new CellField(Board.Grid);
        sky.Colour = colours.Panel;
        MazePictures.Slab(Field, cells.Size, cells.Cell, colours.Wall);
        // Follows the order of Grid.Cells, so that a plane's cell number is also its index in this
        // list.
        TargetElements =
        [
            .. Board.Grid.Cells.Select(cell => FlightNumberPanelElement.Create(Field, cells.At(cell), colours.Floor)),
        ];
        foreach (var plane in Board.Planes)
        {
            TargetElements[plane].SetAirplane(Board.Number(plane), Board.Angle(plane));
            // Each pass of the loop has its own plane variable, so each handler keeps its own
            // cell.
            TargetElements[plane].Clicked += () => Move(plane);
        }
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom), most: 1.25f);
        // The button outlives the question. A killed pulse can stop at any size, hence the reset
        // to 1.
        goButtonSequence?.Kill();
        GoButtonRect.Zoom = 1;
        onTapTutorial = isFirstQuestion && stage == Stage.easy && !GamePreview.IsRunning;
        AddTutorial(TapPlaneTutorial);
        if (gameReady)
            TapPlaneTutorial();
    }

    protected override void ShowBoard() { }

    /// <summary>The finger points beside the number, so as not to hide it.</summary>
    protected override void Guide()
    {
        // Points at the first tap of a shortest plan. The pattern fails on null (no plan) and on
        // an empty list (nothing left to turn), and then no finger appears.
        if (Board.Solve() is [var plane, ..])
            PlayAssist.Tap(Node, Node.ToLocal(TargetElements[plane].Node.ToCanvas(new Vector2(50, -45))));
    }

    /// <summary>
    /// The old board still has the old angle, so its route names the cells to clear; Board gives
    /// the angle to turn to. Clearing may also wipe a cell that another plane's hint uses, which
    /// the redraw after the turn restores.
    /// </summary>
    protected override async Task Animate(FlightNumberBoard before, int plane)
    {
        StopPulses();
        HidePreviousHint(before.MakeRoute(plane));
        Play("turn");
        await TargetElements[plane].RotatePanel(Board.Angle(plane));
        OnRotateFinished(plane);
    }

    protected override IEnumerable<Gesture> Gestures(int plane) => [Gesture.Tap(TargetElements[plane].Node.CanvasCentre)];

    /// <summary>
    /// A solved board shows all routes in full strength, otherwise only planes in trouble are
    /// marked. The pause leaves the picture in view before the outcome follows.
    /// </summary>
    protected override async Task TryOut()
    {
        StopPulses();
        if (Board.IsSolved)
            ShowHintRoad(Board.Planes, 1);
        else
            SetIncorrectRoad();
        await Wait.Seconds(BeatSeconds);
    }

    protected override Task Celebrate()
    {
        Play("takeoff");
        // The last cell of a route exists here because a solved board gives each plane its full
        // length, which is at least 2.
        foreach (var plane in Board.Planes)
            TargetElements[plane].CorrectAnimation(TargetElements[Board.MakeRoute(plane)[^1]]);
        return Task.CompletedTask;
    }

    /// <summary>
    /// The trouble stays in view for 2 × 0.25 = 0.5 seconds, then the hints replace it. An empty
    /// list still clears all route pieces, so with showAllHint off nothing but the planes remains.
    /// </summary>
    protected override async Task Fail()
    {
        Play("blocked");
        await Wait.Seconds(2 * BeatSeconds);
        ShowHintRoad(showAllHint ? Turned : [], HintAlpha);
        await Wait.Seconds(BeatSeconds);
        TapPlaneTutorial();
        await base.Fail();
    }

    private void HidePreviousHint(List<int> route) => route.ForEach(cell => TargetElements[cell].HideHint());

    private void OnRotateFinished(int plane)
    {
        ShowHintRoad(showAllHint ? Turned : [plane], HintAlpha);
        if (onTapTutorial && Board.IsSolved)
            TapGoButtonAnimation();
        else
            TapPlaneTutorial();
    }

    /// <summary>These and no others. A route is in the way of another only once its plane has been turned.</summary>
    private void ShowHintRoad(IEnumerable<int> planes, float alpha)
    {
        TargetElements.ForEach(element => element.HideHint());
        // Counted over all turned planes even when only one is drawn, so a crossing also shows
        // with showAllHint off.
        var overlapped = Board.Overlapped(Turned);
        foreach (var plane in planes)
        {
            foreach (var (step, cell) in Board.MakeRoute(plane).Index())
            {
                // A crossing wins over the end piece. For number 3 the steps are 0, 1 and 2, and
                // only 2 + 1 = 3 gets the end; a route cut short after two cells has none.
                var state =
                    overlapped.Contains(cell) ? RoadState.Overlapped
                    : step + 1 == Board.Number(plane) ? RoadState.Last
                    : RoadState.Default;
                TargetElements[cell].SetRoadSprite(state, Board.Number(plane), Board.Angle(plane), alpha);
            }
        }
    }

    /// <summary>Each as far as its first crossing.</summary>
    private void SetIncorrectRoad()
    {
        TargetElements.ForEach(element => element.HideHint());
        var overlapped = Board.Overlapped(Board.Planes);
        // A plane is listed if its route is too short or crosses another. A short route without a
        // crossing is drawn to its last free cell.
        foreach (var plane in Board.Planes.Where(plane => !Board.CorrectCheck(plane)))
        {
            TargetElements[plane].IncorrectAnimation();
            foreach (var cell in Board.MakeRoute(plane))
            {
                var state = overlapped.Contains(cell) ? RoadState.Overlapped : RoadState.Default;
                TargetElements[cell].SetRoadSprite(state, Board.Number(plane), Board.Angle(plane), WrongAlpha);
                if (state == RoadState.Overlapped)
                    break;
            }
        }
    }

    private void TapPlaneTutorial() => PulsePlanes(onTapTutorial);

    private void StopPulses()
    {
        PulsePlanes(false);
        // Needed besides the planes, as the button may be pulsing after the tutorial's last turn.
        Heartbeat.Calm(goButtonSequence, GoButtonRect);
    }

    private void PulsePlanes(bool pulse)
    {
        foreach (var plane in Board.Planes)
            TargetElements[plane].TapPlaneAnimation(pulse);
    }

    private void TapGoButtonAnimation()
    {
        // Clears a pulse that is still running, so that two never pull at the same scale.
        GoButtonRect.KillTweens();
        var beats = Tween.Sequence(GoButtonRect);
        // Four steps of 0.15 seconds and a rest of 0.5 make a loop of 1.1 seconds. It ends at
        // scale 1, so the repeat starts without a jump.
        foreach (var scale in new[] { 1.15f, 1, 1.25f, 1 })
            beats.Append(GoButtonRect.ScaleTo(scale, PulseSeconds));
        goButtonSequence = beats.Wait(2 * BeatSeconds).Loop();
    }
}
