/*
 * Runs the rock game on screen. Furnish sets up the screen, its sky and the undo button; Build
 * then lays out rocks, rocket and rule board for a question. A tap enters through
 * OnClickedElement, which filters it, records it and hands it to Move; Animate plays a rock that
 * breaks and Bump a miss. A miss runs on its own, so both the next tap and an undo must first end
 * it with StopMiss. The tutorial narrows the taps to one colour at a time.
 */
namespace Games.TapInOrder;

/// <summary>The child shoots the lowest rocks in the order of their colours until none is left. A miss costs nothing.</summary>
[Game("tapinorder", Preview = 2)]
public sealed class TapInOrderController : BoardGame<TapInOrderBoard, int>
{
    private const float StartSeconds = 0.25f,
        UndoSeconds = 0.2f,
        RuleRoom = TapInOrderRuleBoard.Height + 30,
        RocketRoom = TapInOrderRocket.Size + 20;
    /// <summary>
    /// Steps are numbered like colours: step 3 asks for colour 3.
    /// </summary>
    private const int LastTutorialStep = 3;

    private static readonly Vector2 Pitch = new(216, 130);

    private static readonly ColourBands<Level> Levels = new(
        (1, Level.Easy),
        (40, Level.Normal),
        (60, Level.Hard),
        (80, Level.VeryHard)
    );

    /// <summary>
    /// By cell. Broken rocks keep their tile, so that an undo can show it again.
    /// </summary>
    private readonly Dictionary<int, TapInOrderTile> tiles = [];

    /// <summary>Right or wrong; the rocket stands below the last.</summary>
    private readonly Stack<int> tappedTileList = new();
    private TapInOrderBackground background = null!;
    private TapInOrderRocket rocket = null!;
    private TapInOrderRuleBoard ruleBoard = null!;
    private Node rockGridRect = null!;
    /// <summary>
    /// The last miss, kept so that StopMiss can cut it short; null before the first one.
    /// </summary>
    private Routine? incorrectRoutine;

    /// <summary>The only colour that can be tapped; null outside the tutorial.</summary>
    private int? tutorialStep;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private bool HasTutorial => isFirstQuestion && stage == Stage.easy;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.Tint(Colour.White);
        background = Screen.Panel.Add<TapInOrderBackground>();
        UndoButton = GamePads.Undo(Screen, Undo);
        Onlooker.AboveUndo(this, "space_pup");
    }

    public Vector2 OnCanvas(int cell) => Field.ToCanvas(At(cell));

    protected override TapInOrderBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        background.SetBackground(Levels[question.sortingnum]);
        var width = MathF.Max(Board.Grid.Columns * Pitch.X, Board.Colours * TapInOrderRuleBoard.Pitch);
        // From top to bottom: the rule board, the rows of rocks, the rocket.
        Field.Size = new Vector2(width, Board.Grid.Rows * Pitch.Y + RuleRoom + RocketRoom);
        Field.Zoom = Screen.FillScale(Field.Size, most: 1.25f);
        rockGridRect = new Node("rocks", Field);
        // Cells of the last question would otherwise point to rocks that are gone.
        tiles.Clear();
        tappedTileList.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.Stands))
            tiles[cell] = Make.Box(rockGridRect, $"rock{cell}", Pitch, At(cell))
                .Add(new TapInOrderTile { Value = Board[cell], OnClicked = () => OnClickedElement(cell) });
        // Half the rocket's size above the lower edge: in a field 900 high it stands at (170 -
        // 900) / 2 = -365 and its foot at -450.
        var foot = new Vector2(0, (TapInOrderRocket.Size - Field.Size.Y) / 2);
        rocket = Make.Box(Field, "rocket", Vector2.Zero, foot).Add<TapInOrderRocket>();
        var head = new Vector2(0, (Field.Size.Y - TapInOrderRuleBoard.Height) / 2);
        ruleBoard = Make.Box(Field, "rule", Vector2.Zero, head).Add(new TapInOrderRuleBoard { Colours = Board.Colours });
        // Only now, since it walks through the tiles made above.
        SetTutorialStep(HasTutorial ? 1 : null);
        if (!isScreenshot)
            WhileLocked(PlayStartAnimation);
    }

    protected override void ShowBoard()
    {
        foreach (var (cell, tile) in tiles)
            tile.Show(Board.Stands(cell), Board.IsInReach(cell));
        ruleBoard.SetCursor(Board.Expected);
        rocket.SetRocketColor(Board.Expected);
    }

    protected override async Task Animate(TapInOrderBoard before, int move)
    {
        Play("beam");
        rocket.ShootAnimation(At(move));
        // The rock breaks when the beam has reached it, and ShowBoard waits for the break, so the
        // next colour shows only after that.
        await Wait.Seconds(TapInOrderRocket.ShotSeconds);
        await tiles[move].RockBreakAnimation();
        ShowBoard();
    }

    /// <summary>The next tap need not wait for it.</summary>
    protected override Task Bump(int move)
    {
        incorrectRoutine = Run(() => IncorrectAnimation(move));
        return Task.CompletedTask;
    }

    /// <summary>It takes a moment, or one tap on the repeating button would bring back two rocks.</summary>
    protected override async Task TakeBack(TapInOrderBoard undone)
    {
        StopMiss();
        tappedTileList.TryPop(out _);
        // With no move left to take back, misses from before the first move are dropped too, and
        // the rocket returns to the middle.
        if (UndoSteps == 0)
            tappedTileList.Clear();
        rocket.Node.X = tappedTileList.TryPeek(out var last) ? At(last).X : 0;
        ShowBoard();
        // The one rock that stands now but was broken on the board just undone. Without such a
        // rock First would throw.
        var restored = tiles.Keys.First(cell => Board.Stands(cell) && !undone.Stands(cell));
        // Taking back a tutorial rock resumes the tutorial at its colour; any other undo leaves it
        // off.
        SetTutorialStep(HasTutorial && IsTutorialRock(restored) ? Board[restored] : null);
        await Wait.Seconds(UndoSeconds);
    }

    protected override async Task Celebrate()
    {
        await Wait.Seconds(0.1);
        Play("complete");
        // Not awaited: the flight lasts longer than this method.
        rocket.CompleteRocketAnimation();
        background.WakePlanet();
        await Wait.Seconds(0.25);
    }

    /// <summary>The rocks pulse instead.</summary>
    protected override void Guide() { }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(OnCanvas(move))];

    /// <summary>
    /// The field is centred on 0, so the rocks' middle is shifted by half the difference between
    /// the room below and the room above. RocketRoom is 170 + 20 = 190; a larger RuleRoom pushes
    /// the rocks down.
    /// </summary>
    private Vector2 At(int cell) =>
        new CellField(Board.Grid.Columns, Board.Grid.Rows, 1).At(cell) * Pitch + new Vector2(0, (RocketRoom - RuleRoom) / 2);

    private async Task PlayStartAnimation()
    {
        rocket.Node.MoveYTo(rocket.Node.Y, StartSeconds).From(rocket.Node.Y - 100).Ease(Ease.OutBack);
        foreach (var cell in tiles.Keys.Where(Board.IsInReach))
            tiles[cell].ActivateTileAnimation(StartSeconds);
        // The rocks drop from above into place. All three animations take the same time, so
        // awaiting this one holds the lock until they are done.
        await rockGridRect.MoveYTo(0, StartSeconds).From(RuleRoom);
    }

    private void OnClickedElement(int cell)
    {
        // While step 2 is asked, a tap on colour 1 is ignored altogether: it is neither recorded
        // nor shown as a miss.
        if (!IsReady || tutorialStep is { } asked && asked != Board[cell])
            return;
        // Goes from 1 to 2 to 3 and then to null, which opens all colours.
        if (tutorialStep is { } step)
            SetTutorialStep(step < LastTutorialStep ? step + 1 : null);
        StopMiss();
        tappedTileList.Push(cell);
        Move(cell);
    }

    private async Task IncorrectAnimation(int cell)
    {
        // The beam stops at the lowest rock of the unbroken run below the tapped one. If that is
        // the tapped rock itself, it was in reach but had the wrong colour, and it wiggles;
        // otherwise the rock in the way clatters.
        var target = Board.GetBelowTilePos(cell);
        rocket.ShootAnimation(At(target));
        await Wait.Seconds(TapInOrderRocket.ShotSeconds);
        if (target == cell)
            tiles[cell].RockWiggleAnimation();
        else
            tiles[target].RockClutterAnimation();
        ruleBoard.Pulse(() => Play("incorrect"));
    }

    private void StopMiss()
    {
        // The routine goes first, or it could start a new wiggle or pulse after the others were
        // stopped.
        incorrectRoutine?.Stop();
        ruleBoard.KillSequence();
        foreach (var tile in tiles.Values)
            tile.StopMiss();
    }

    private void SetTutorialStep(int? colour)
    {
        // Null matches no colour, so it only clears the hints.
        tutorialStep = colour;
        foreach (var (cell, tile) in tiles)
        {
            tile.KillTutorialAnimation();
            if (Board[cell] == colour && IsTutorialRock(cell))
                tile.TapTutorialAnimation();
        }
    }

    /// <summary>The first two colours in the bottom row, and the third in the row above.</summary>
    private bool IsTutorialRock(int cell) =>
        (Board[cell], Board.Grid.Rows - 1 - Board.Grid.Row(cell)) is (1 or 2, 0) or (LastTutorialStep, 1);
}
