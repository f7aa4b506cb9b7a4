/*
 * Shows a BreakBlockBoard as tiles, and plays the cascade that a tap sets off. Views are keyed by
 * the cell in which their tile started, a number that stays the same while the tile falls; the
 * board's map tells where it is now. Build makes the views, ShowBoard puts them straight to where
 * the map has them, and Animate plays the beats that the board recorded in Cascade, so the move
 * must be applied before it runs.
 */
namespace Games.BreakBlock;

/// <summary>The child breaks one gem and watches the avalanche. When the last pickaxe leaves gems behind, that tap is taken back.</summary>
[Game("breakblock", Preview = 6)]
public sealed class BreakBlockController : BoardGame<BreakBlockBoard, int>
{
    /// <summary>
    /// Sounds run from break_0 to break_3; a fifth beat and later ones repeat the last.
    /// </summary>
    private const int HighestPop = 3;
    private const float FrameRoom = 50,
        LargestZoom = 1.1f,
        GoatSize = 190;

    private static readonly Colour Quarry = Colour.Hex("#4a4a8c");

    private readonly Dictionary<int, BreakBlockSelectableScript> allSelectableList = [];
    private CellField cells;

    /// <summary>Watches from its crag, and jumps at every chain.</summary>
    private Image goat = null!;

    public BreakBlockPickAxeHolderScript PickAxes { get; private set; } = null!;

    protected override CommitTime Commits => CommitTime.AtEveryMove;

    protected override bool KeepsBoardAfterWrongTry => true;

    /// <summary>
    /// Also true when the last pickaxe has cleared the board, so on its own it does not mean that
    /// the tap failed.
    /// </summary>
    protected override bool IsDeadEnd => Board.PickAxeCurrentNum == 0;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        var window = screen.AddLandscape(Colour.Hex("#8fd8f0"), Art("mountains")).Node.Parent!;
        // The board gives way to the crag.
        screen.Board.Size -= new Vector2(GoatSize - 30, 0);
        // The board gave up 190 - 30 = 160 in width; a shift by half of that, 80, frees the left
        // side for the goat. Change both together.
        Field = new Node("field", screen.Board) { X = GoatSize / 2 - 15 };
        var crag = new Vector2((GoatSize - window.Size.X) / 2, -window.Size.Y / 2);
        Make.Picture(window, Art("crag"), "crag", new Vector2(300, 320), crag + new Vector2(-10, 150));
        goat = Make.Picture(window, null, "goat", new Vector2(GoatSize), crag + new Vector2(0, 375));
        var aboveUndo = new Vector2(0, 275 - screen.Side.Size.Y / 2);
        PickAxes = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(140), aboveUndo)
            .Node.Add<BreakBlockPickAxeHolderScript>();
        Furnish(screen);
        UndoButton = GamePads.Undo(screen, Undo);
    }

    /// <param name="indexOrigin">The cell in which the tile started.</param>
    public void OnClickColorTile(int indexOrigin) => Move(Array.IndexOf(Board.MazeMap, indexOrigin));

    protected override BreakBlockBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        cells = new CellField(Board.Grid);
        var size = new Vector2(cells.Cell);
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(FrameRoom), LargestZoom);
        // The extra 10 and the shift by -5 belong together: the frame reaches 25 beyond the cells
        // at the top and 35 at the bottom.
        var frame = cells.Size + new Vector2(FrameRoom, FrameRoom + 10);
        Make.Picture(Field, "panels/panel_tint", frame, new Vector2(0, -5)).Colour = Quarry;
        foreach (var cell in Board.Grid.Cells)
            Make.Picture(Field, Art("cell"), "cell", size, cells.At(cell));
        // Tile numbers begin anew with each board, so views left from the last one would be
        // mistaken for tiles of this one.
        allSelectableList.Clear();
        foreach (var tile in Board.MazeMap.Where(tile => tile != BreakBlockBoard.Blank))
        {
            var view = allSelectableList[tile] = Make.Box(Field, "tile", size).Add<BreakBlockSelectableScript>();
            view.SetGroupStr(Board.GetGroupStr(tile));
            // Hands over the tile, not a cell: its place is looked up at the click, as it may have
            // fallen since.
            view.onClickColorTile = () => OnClickColorTile(tile);
        }
        PickAxes.Init(Board.BreakCount);
    }

    protected override void ShowBoard()
    {
        foreach (var (tile, view) in allSelectableList)
        {
            // A broken tile is in no cell and gives -1. Its view is hidden but kept, so that it
            // can be shown again once undo brings the tile back.
            if (Array.IndexOf(Board.MazeMap, tile) is var cell and >= 0)
                view.Show(cells.At(cell));
            else
                view.Hide();
        }
        PickAxes.Show(Board.PickAxeCurrentNum);
        goat.Picture = Art("goat");
    }

    /// <summary>
    /// Covers rocks, gaps, the -1 of a broken tile and taps without a pickaxe, since Moves lists
    /// none of them.
    /// </summary>
    protected override bool Ignores(int move) => !Board.Moves().Contains(move);

    protected override async Task Animate(BreakBlockBoard before, int move)
    {
        PickAxes.UsePickAxe(Board.PickAxeCurrentNum);
        foreach (var (link, beat) in Board.Cascade.Index())
        {
            Play($"break_{Math.Min(link, HighestPop)}");
            foreach (var tile in beat.Broken)
                allSelectableList[tile].SetBroken();
            if (link > 0)
                Hop();
            await Wait.Seconds(BreakBlockSelectableScript.BreakSeconds);
            // Each beat holds its own map. With the board's final one, tiles would drop past stops
            // on the way, and those that break later would be missing.
            await Fall(beat.Map);
        }
        // Reached after any tap that leaves gems, even while pickaxes remain.
        if (!Board.IsSolved)
            IncorrectAnswerFinished();
    }

    protected override async Task LeaveDeadEnd()
    {
        Buddy.Startle();
        goat.Picture = Art("goat_surprised");
        foreach (var cell in Board.Grid.Cells.Where(Board.HasBlock))
            allSelectableList[Board.MazeMap[cell]].WrongAnimStart();
        // Lets the wobble end before the base class goes on.
        await Wait.Seconds(BreakBlockSelectableScript.WobbleSeconds);
        await base.LeaveDeadEnd();
    }

    protected override Task Celebrate()
    {
        goat.Picture = Art("goat_happy");
        Hop();
        Effects.Stars(Make.Box(Field, "joy", cells.Size));
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(Field.ToCanvas(cells.At(move)))];

    private async Task Fall(int[] map)
    {
        var seconds = 0f;
        // The calls to Fall start all drops at once and return their lengths; drops of 0.3 and 0.5
        // s make a wait of 0.5 s.
        foreach (var cell in Board.Grid.Cells.Where(cell => map[cell] != BreakBlockBoard.Blank))
            seconds = MathF.Max(seconds, allSelectableList[map[cell]].Fall(cells.At(cell)));
        // Nothing moved, as after the last beat of a cascade: no wait and no crash.
        if (seconds == 0)
            return;
        await Wait.Seconds(seconds);
        Play("crash");
    }

    private void Hop() => goat.Node.PunchPosition(new Vector2(0, 50), 0.35f, vibrations: 1, elasticity: 0);
}
