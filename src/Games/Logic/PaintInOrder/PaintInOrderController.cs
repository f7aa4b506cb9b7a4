/*
 * Runs the game on screen: it builds the floor with its rollers and the small picture to copy, and
 * keeps both in step with Board. A tap or pull on a roller calls Move, and Animate then recolours
 * the tiles as the roller passes them. When the last roller has gone and the picture is not met,
 * LeaveDeadEnd marks the wrong tiles and lets the undo button pulse; TakeBack clears that again.
 * Panels is keyed by cell, while RollerList is indexed by roller number minus 1.
 */
using Games.Kit.Dragging;

namespace Games.PaintInOrder;

/// <summary>The child launches every roller once. If the floor then differs from the picture, rollers have to be taken back.</summary>
[Game("paintinorder")]
public sealed class PaintInOrderController : BoardGame<PaintInOrderBoard, int>
{
    private const float PictureSize = 320,
        LandSeconds = 0.35f,
        UndoSeconds = 0.2f,
        LookSeconds = 1,
        UndoHeight = 220,
        EaselWidth = 420;

    private DragTable table = null!;
    private Node floorArea = null!;
    private Tween? undoAnimation;

    public Dictionary<int, PaintInOrderPanel> Panels { get; private set; } = [];

    public List<PaintInOrderRoller> RollerList { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// True on a solved board as well, since IsSolved also needs all rollers launched; by itself it
    /// does not mean failure.
    /// </summary>
    protected override bool IsDeadEnd => Board.AllHaveRolled;

    private CellField Places => new(Board.Grid);

    public override void Furnish()
    {
        var screen = GameScreen.HasRoomForWhole ? GameScreen.CreateWhole(Node) : GameScreen.CreateWide(Node);
        screen.Tint(Colour.Hex("#bfeee4"));
        screen.AddScenery(Folder);
        table = new DragTable(screen, Art("cloth"), Art("easel"), UndoHeight, EaselWidth);
        Field = table.Field;
        Furnish(screen);
        UndoButton = GamePads.Undo(table.Buttons, Vector2.Zero, Undo);
    }

    public override void LoadQuestion(JsonMap question)
    {
        (Panels, RollerList) = ([], []);
        // Panels is already empty here, so this only ends the pulse of the undo button and leaves
        // the tiles of the last question alone.
        StopInCorrectAnsAnimation();
        base.LoadQuestion(question);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        // In a mix, a game that comes up later hears of the start before it has a floor.
        if (RollerList.Count == 0)
            return;
        RollerList.ForEach(roller => roller.StartFirstRollerAnimation());
        Run(async () =>
        {
            // The drop takes 0.1 s of delay and 0.4 s of fall, so the sound comes shortly before
            // the rollers come to rest.
            await Wait.RealSeconds(LandSeconds);
            Play("land");
        });
    }

    public override void SetToLeftHandMode() => table.SetToLeftHandMode();

    protected override PaintInOrderBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        floorArea = table.AddBoard(Places);
        // The border cells hold rollers and no stripe, so the slabs and the picture leave out one
        // cell on each side.
        var inner = Places.Size - new Vector2(2 * Places.Cell);
        var answerArea = Make.Box(table.AddTray(), "picture", inner, new Vector2(0, 16));
        answerArea.Zoom = PictureSize / inner.X;
        foreach (var area in (Node[])[floorArea, answerArea])
            MazePictures.Slab(area, inner, Places.Cell, Colour.Hex("#6f7fae"));
        foreach (var cell in Board.Grid.Cells)
        {
            // Blank cells get no tile. Code that looks up Panels by cell must allow for that.
            if (Board[cell] != PanelTypes.Blank)
                Panels[cell] = PaintInOrderPanel.Create(floorArea, Places, cell, Board[cell]);
            if (Board.Target(cell) is { } target)
                PaintInOrderPanel.Create(answerArea, Places, cell, target);
        }
        // Moves gives 1, 2, 3 and so on only while nothing has been launched. The index of roller
        // number minus 1 used elsewhere depends on that.
        RollerList = [.. Board.Moves().Select(CreateRoller)];
        RollerList.ForEach(roller => roller.SetPosition());
    }

    protected override void ShowBoard()
    {
        foreach (var (cell, panel) in Panels)
            panel.SettingColor(Board[cell]);
    }

    /// <summary>
    /// The tiles take their colour from Board, not from the roller, so Board must already hold the
    /// move when this runs.
    /// </summary>
    protected override Task Animate(PaintInOrderBoard before, int rollerNo) =>
        RollerList[rollerNo - 1]
            .StartRollerMove(cell =>
            {
                // A stripe may cross Blank cells, which have no entry in Panels and would throw
                // below, and drains, which keep their look.
                if (!Board.TakesPaint(cell))
                    return;
                Panels[cell].SettingColor(Board[cell]);
                Panels[cell].Node.ScaleTo(1, 0.2f).From(0.8f).Ease(Ease.OutBack);
                Play("panel");
            });

    protected override async Task LeaveDeadEnd()
    {
        if (stage == Stage.dungeon)
        {
            // A dungeon starts over, and would take the marks along unseen.
            await StartIncorrectAnsAnimation();
            await Wait.Seconds(LookSeconds);
            IncorrectAnswerFinished();
            return;
        }
        // Outside a dungeon the marks and the pulse are left on, as a hint to undo, until TakeBack
        // or the next question stops them.
        IncorrectAnswerFinished();
        await StartIncorrectAnsAnimation();
        undoAnimation = table.Buttons.Pulse(1.1f, 0.3f);
    }

    /// <summary>It takes a moment, or one tap on the repeating button would take back two rollers.</summary>
    protected override async Task TakeBack(PaintInOrderBoard undone)
    {
        StopInCorrectAnsAnimation();
        ShowBoard();
        // Board is already one move back. The roller that is free on it but launched on undone is
        // the one to return: with {2} launched now and {2, 3} before, that is 3. Single throws if
        // the two boards differ by more than one launch.
        RollerList[Board.Moves().Single(undone.HasRolled) - 1].SetPosition();
        await Wait.Seconds(UndoSeconds);
    }

    protected override Task Celebrate()
    {
        Effects.Stars(floorArea);
        // The delay grows with column plus row, so the punch runs as a wave from the top left; the
        // cell in column 3, row 2 waits 0.1 s.
        foreach (var (cell, panel) in Panels)
            panel.Node.PunchScale(0.2f, 0.25f, 1, 0).Delay(0.02f * (Board.Grid.Column(cell) + Board.Grid.Row(cell)));
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int rollerNo) => [Gesture.Tap(RollerList[rollerNo - 1].Node.CanvasCentre)];

    /// <summary>The rollers beckon by themselves.</summary>
    protected override void Guide() { }

    /// <summary>
    /// IsLaunchable is a function, asked at each press, because readiness and the launched rollers
    /// change during play.
    /// </summary>
    private PaintInOrderRoller CreateRoller(int rollerNo)
    {
        var line = Board.Rollers[rollerNo - 1];
        return Make.Box(floorArea, $"roller {rollerNo}", new Vector2(Places.Cell), Places.At(line.Cell))
            .Add(
                new PaintInOrderRoller
                {
                    Line = line,
                    IsLaunchable = () => IsReady && !Board.HasRolled(rollerNo),
                    Launch = () => Move(rollerNo),
                }
            );
    }

    private async Task StartIncorrectAnsAnimation()
    {
        await Wait.Seconds(0.08);
        Buddy.Startle();
        // The picture may ask for a colour where the floor has no tile; such a cell gets no mark.
        foreach (var cell in Board.Mismatches)
            Panels.GetValueOrDefault(cell)?.SwitchProhibitAnimation(true);
        await Wait.Seconds(0.02);
        Play("incorrect");
    }

    private void StopInCorrectAnsAnimation()
    {
        foreach (var panel in Panels.Values)
            panel.SwitchProhibitAnimation(false);
        undoAnimation?.Kill();
        // The pulse can be killed at any size, so the zoom is set back by hand.
        table.Buttons.Zoom = 1;
    }
}
