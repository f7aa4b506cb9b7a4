/*
 * Builds the maze and the tray for a JrPipingBoard and turns a panel let go over a hole into a
 * Drop for Move. The panel answers through Animate when it slides in and through Bump when it goes
 * back. Panels and tiles are found by the same indexes that the board uses, so both lists keep the
 * board's order. Celebrate sends the car along the board's route.
 */
namespace Games.JrPiping;

/// <summary>The child mends a road with panels from a tray, and the puppy drives to the coin. A panel that doesn't fit costs nothing.</summary>
[Game("jrpiping", Preview = 6)]
public sealed class JrPipingController : BoardGame<JrPipingBoard, Drop>
{
    private const float Tile = JrPipingTile.BasicSize,
        AreaGap = 130,
        TrayRim = 36,
        ColumnGap = 60,
        StrokeSeconds = 0.4f;

    private static readonly Colour Earth = Colour.Hex("#4c9a55");

    private List<JrPipingTile> tiles = [];
    private CellField cells;
    private JrPipingCar player = null!;

    public List<JrPipingSelect> Selects { get; private set; } = [];

    /// <summary>The panel that is in the hand or still sliding. No other can be picked up meanwhile.</summary>
    public JrPipingSelect? DragSelect { get; set; }

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWide(Node));
        Screen.AddLandscape(Colour.Hex("#ffc94d"), Art("village"));
    }

    protected override JrPipingBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        // A panel remembered from an earlier question would keep every new one from being picked
        // up.
        DragSelect = null;
        var mazeArea = CreateMaze();
        var selectArea = CreateSelect();
        // Comes after both areas are made, because each is placed by the other's width.
        SetScale(mazeArea, selectArea);
        WhileLocked(StartPanelAnimation);
    }

    /// <summary>
    /// Nothing to redraw here: the panel and its tile change their own pictures in EnterTile.
    /// </summary>
    protected override void ShowBoard() { }

    protected override Task Animate(JrPipingBoard before, Drop drop) => Selects[drop.Panel].EnterTile(tiles[drop.Hole]);

    protected override bool Ignores(Drop drop) => !Board.IsOpen(drop.Hole);

    protected override Task Bump(Drop drop) => Selects[drop.Panel].InCorrectAction(tiles[drop.Hole]);

    protected override IEnumerable<Gesture> Gestures(Drop drop) =>
        [Gesture.Stroke(StrokeSeconds, Selects[drop.Panel].Slot.CanvasCentre, tiles[drop.Hole].Node.CanvasCentre)];

    protected override async Task Celebrate()
    {
        Play("car");
        await player.Drive(Board.Route, cells);
        player.StartGoalAnimation();
        Play("goal");
        await tiles[Board.Route[^1].Cell].GoalCoinAnimation();
    }

    private Node CreateMaze()
    {
        cells = new CellField(Board.Grid.Columns, Board.Grid.Rows, Tile);
        var area = Make.Box(Field, "maze", cells.Size);
        MazePictures.Slab(area, cells.Size, Tile, Earth);
        tiles =
        [
            .. Board.Grid.Cells.Select(cell =>
                JrPipingTile.Create(area, cells.At(cell), Board[cell].Kind, Board[cell].Mask, cell)
            ),
        ];
        // Selects is still to be filled by CreateSelect; the handler looks the panel up only when
        // it is dropped.
        foreach (var hole in Board.Grid.Cells.Where(Board.IsOpen))
            tiles[hole].TakeDrops(select => Move(new Drop(Selects.IndexOf(select), hole)));
        // The route has at least one step, because the start cell is not the goal.
        player = JrPipingCar.Create(area, cells.At(Board.Start), Board.Route[0].Heading);
        return area;
    }

    private Node CreateSelect()
    {
        var (columns, rows) = Board.Tray;
        var gap = new Vector2(ColumnGap, rows < 4 ? 80 : 50);
        var pitch = new Vector2(Tile) + gap;
        // Cells of size 1 give positions in whole steps, which the pitch then stretches separately
        // across and down. Taking one gap off the size drops the one after the last column and
        // row.
        var steps = new CellField(columns, rows, 1);
        var area = Make.Picture(
            Field,
            "panels/panel_cream",
            steps.Size * pitch - gap + new Vector2(2 * TrayRim, 2.5f * TrayRim)
        ).Node;
        // Counts down each column first: with three rows, panel 4 gets column 1 and row 1.
        Node Slot(int panel) =>
            Make.Box(area, "slot", new Vector2(Tile), steps.At(panel / rows, panel % rows) * pitch + new Vector2(0, 6));
        Selects = [.. Board.Panels.Select((mask, panel) => JrPipingSelect.Create(this, Slot(panel), mask))];
        return area;
    }

    /// <summary>Sets the two side by side, the tray on the side of the child's hand.</summary>
    private void SetScale(Node mazeArea, Node selectArea)
    {
        var hand = IsLefty() ? -1 : 1;
        // Each area moves by half of the other's width and the gap, which centres the pair. A maze
        // 1000 wide and a tray 400 wide go to -265 and 565, and together reach from -765 to 765.
        mazeArea.X = -hand * (selectArea.Size.X + AreaGap) / 2;
        selectArea.X = hand * (mazeArea.Size.X + AreaGap) / 2;
        var rim = Tile * MazePictures.RimRoom;
        var size = new Vector2(
            mazeArea.Size.X + AreaGap + selectArea.Size.X + rim,
            MathF.Max(mazeArea.Size.Y + rim, selectArea.Size.Y)
        );
        Field.Zoom = Screen.FillScale(size, most: 1);
    }

    /// <summary>The panels pop up once the countdown is over, and can be taken from then on.</summary>
    private async Task StartPanelAnimation()
    {
        while (!gameReady)
            await Wait.Frame();
        // All panels start popping up at once and take equally long, so waiting for the last
        // covers the rest.
        await Selects.ConvertAll(select => select.Animation())[^1];
    }
}
