/*
 * Runs the maze in which holes and secret floors look alike until the X-ray is open. Each
 * DisappearMazeButton calls OpenXRay and CloseXRay, which work the machine and take the arrows
 * away while it is open, so that the child has to walk from memory. Furnish makes the console and
 * the buttons, and Build makes the cells, the player and the machine for a question. The machine's
 * twin of the player is moved or turned along with each step.
 */
namespace Games.DisappearMaze;

/// <summary>A hedgehog crosses a chasm on floors that only the X-ray machine shows.</summary>
[Game("disappearmaze")]
public sealed class DisappearMazeController : PadMaze<DisappearMazeBoard>
{
    private const float WalkSeconds = 0.2f,
        PushSeconds = 0.15f,
        FallSeconds = 0.75f;
    private const float TutorialDelay = 0.5f,
        TutorialSeconds = 1.5f,
        LookSeconds = 0.8f;
    private const float ConsoleWidth = 200,
        ButtonSize = 170,
        ButtonStep = 195;
    private const float LargestScale = 1.15f,
        ThinnestMist = 0.6f,
        MistSeconds = 1.2f;

    private static readonly ColourBands<int> Levels = new((1, 1), (20, 2), (40, 3), (60, 4), (80, 5));

    private CellField cells;
    private DisappearMazePlayer player = null!;
    private XRayMachine? machine;
    private Image cave = null!,
        goal = null!;
    private Node console = null!;
    /// <summary>
    /// Set while a bump is shown and after the goal is reached. ToggleDisabled changes it together
    /// with the buttons' colour.
    /// </summary>
    private bool isLocked;

    /// <summary>The X-ray buttons. The first shows set A.</summary>
    public DisappearMazeButton[] Triggers { get; private set; } = [];

    /// <summary>Both buttons take no press: they are locked, or one of them is held.</summary>
    public bool XRayDisabled => isLocked || IsXRayOn || !TakesInput || machine is not { Alive: true };

    public bool IsXRayOn => Array.Exists(Triggers, trigger => trigger.XrayOn);

    protected override bool HasUndo => false;

    public override void Furnish()
    {
        base.Furnish();
        cave = Screen.AddLandscape(Colour.Hex("#9c86e8"), Art("cave"));
        // Taken from the board's width before it shrinks: a board 1000 wide puts the console at
        // 410. The board then loses 200 in width and moves 100 to the left, so its left edge stays
        // and the strip on the right is free.
        var at = new Vector2((Screen.Board.Size.X - ConsoleWidth) / 2 + 10, -60);
        console = Make.Picture(Screen.Panel, Art("console"), "console", new Vector2(ConsoleWidth, 640), at).Node;
        Screen.Board.Size -= new Vector2(ConsoleWidth, 0);
        Screen.Board.X -= ConsoleWidth / 2;
        Triggers = [Button(buttonA: true), Button(buttonA: false)];
    }

    public override void LoadQuestion(JsonMap question)
    {
        foreach (var trigger in Triggers)
            trigger.ShowOn(false);
        // Blocks the buttons until Build has made the machine for the new question.
        machine = null;
        if (isFirstQuestion)
            AddTutorial(() => Run(Tutorial, scope: null));
        base.LoadQuestion(question);
    }

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        console.X = -console.X;
        cave.Mirrored = true;
    }

    public void OpenXRay(bool isFloorA)
    {
        Play("button");
        Play("open");
        machine?.Open(isFloorA);
        AllowPads(default);
    }

    public void CloseXRay()
    {
        // Comes before the closing sounds, or it would cut them off as well.
        StopAudio();
        Play("button");
        Play("close");
        machine?.Close();
        AllowPads(WaySet.All);
    }

    protected override DisappearMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var level = Levels[question.sortingnum];
        cells = new CellField(Board.Grid);
        var rim = Make.Picture(Field, Art("chasm"), "chasm", cells.Size + new Vector2(XRayMachine.Rim)).Node;
        Make.Picture(Field, Art("depths"), "depths", cells.Size + new Vector2(XRayMachine.Rim / 3));
        foreach (var cell in Board.Grid.Cells)
        {
            // Both kinds get the same picture and the same mist, so that the floor gives nothing
            // away.
            var isUnknown = Board.TypeOf(cell) is TileType.Bad or TileType.Secret;
            var tile = Make.Picture(Field, Art(isUnknown ? "unknown" : "floor"), "tile", new Vector2(cells.Cell), cells.At(cell));
            // Each cell takes between 1.2 and 2.4 seconds for one way of its fade, so they drift
            // apart.
            if (isUnknown)
                tile.FadeTo(ThinnestMist, MistSeconds * (1 + Chance.Share())).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        }
        goal = MazePictures.Goal(Field, Art($"goal_{level}"), cells.At(Board.Goal));
        player = MazeWalker.Create<DisappearMazePlayer>(Field, "hedgehog");
        machine = XRayMachine.Create(Field, Board, level);
        // Measured by the rim, which is larger than the cells by XRayMachine.Rim.
        Field.Zoom = Screen.FillScale(rim.Size, LargestScale);
        // Lifts the lock that Celebrate leaves on.
        ToggleDisabled(false);
        // Without a secret floor of the second set, its button would show nothing new.
        Triggers[1].Node.SetActive(Board.HasFloorB);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        machine!.ShowTwin(cells.At(Board.Player), Direction.Down);
    }

    /// <summary>Like a child, the finger looks before it sets out.</summary>
    protected override IEnumerable<Gesture> Gestures(Direction way)
    {
        // Holds each visible button for a look, but only while no step has been made.
        foreach (var trigger in Triggers.Where(trigger => UndoSteps == 0 && trigger.Node.ActiveSelf))
            yield return Gesture.Hold(trigger.Node.CanvasCentre, LookSeconds);
        // The arrows are off while the X-ray is open, for instance in the tutorial, so the finger
        // rests one frame at a time until it closes. It gives up after 2 * 1.5 = 3 seconds.
        for (var waited = 0.0; IsXRayOn && waited < 2 * TutorialSeconds; waited += GameTime.FrameStep)
            yield return Gesture.Rest(0);
        foreach (var gesture in base.Gestures(way))
            yield return gesture;
    }

    protected override async Task Animate(DisappearMazeBoard before, Direction way)
    {
        Play("walk");
        // The board has already moved, so Board.Player is the cell the walk leads to.
        machine!.ShowTwin(cells.At(Board.Player), way);
        await player.Walk(way, cells.At(Board.Player), WalkSeconds);
    }

    protected override async Task Bump(Direction way)
    {
        machine!.ShowTwin(cells.At(Board.Player), way);
        // Locked until the push or the fall is over, so that the X-ray can't be opened in the
        // middle of it.
        ToggleDisabled(true);
        var isWall = Board.OutsideWall(way);
        Play(isWall ? "wall" : "otto");
        // A step off the grid is a push of 0.15 seconds; otherwise the way led into a hole, and
        // the fall takes 0.75.
        await (isWall ? player.Bump(way, PushSeconds) : player.ShowFall(way, FallSeconds));
        ToggleDisabled(false);
    }

    protected override Task Celebrate()
    {
        ToggleDisabled(true);
        Play("goal");
        player.Take(goal.Node, new Vector2(0, cells.Cell * 0.55f));
        player.Cheer();
        return Task.CompletedTask;
    }

    private DisappearMazeButton Button(bool buttonA) =>
        Make.Box(console, buttonA ? "xray_a" : "xray_b", new Vector2(ButtonSize), new Vector2(0, buttonA ? 0 : -ButtonStep))
            .Add(new DisappearMazeButton(this, buttonA));

    private void ToggleDisabled(bool disable)
    {
        isLocked = disable;
        foreach (var trigger in Triggers)
            trigger.ToggleDisabled(disable);
    }

    private async Task Tutorial()
    {
        await Wait.Seconds(TutorialDelay);
        // Goes through the same check as a finger, so nothing opens if the buttons are blocked at
        // that moment.
        Triggers[0].XRayPress(true);
        await Wait.Seconds(TutorialSeconds);
        Triggers[0].EndShowing();
    }
}
