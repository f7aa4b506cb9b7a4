namespace Games.BreakBlock;

/// <summary>The child breaks one gem and watches the avalanche. When the last pickaxe leaves gems behind, that tap is taken back.</summary>
public sealed class BreakBlockController : BoardGame<BreakBlockBoard, int>
{
    private const int HighestPop = 3;
    private const float FrameRoom = 50,
        LargestZoom = 1.1f;

    private static readonly Colour Quarry = Colour.Hex("#4a4a8c");

    private readonly Dictionary<int, BreakBlockSelectableScript> allSelectableList = [];
    private CellField cells;

    public required BreakBlockPickAxeHolderScript PickAxes { get; init; }

    /// <summary>Watches from its crag, and jumps at every chain.</summary>
    public required Image Goat { get; init; }

    protected override CommitTime Commits => CommitTime.AtEveryMove;

    protected override bool KeepsBoardAfterWrongTry => true;

    protected override bool IsDeadEnd => Board.PickAxeCurrentNum == 0;

    /// <param name="indexOrigin">The cell in which the tile started.</param>
    public void OnClickColorTile(int indexOrigin) => Move(Array.IndexOf(Board.MazeMap, indexOrigin));

    protected override BreakBlockBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        cells = new CellField(Board.Grid);
        var size = new Vector2(cells.Cell);
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(FrameRoom), LargestZoom);
        var frame = cells.Size + new Vector2(FrameRoom, FrameRoom + 10);
        Make.Picture(Field, "panels/panel_tint", frame, new Vector2(0, -5)).Colour = Quarry;
        foreach (var cell in Board.Grid.Cells)
            Make.Picture(Field, Art("cell"), "cell", size, cells.At(cell));
        allSelectableList.Clear();
        foreach (var tile in Board.MazeMap.Where(tile => tile != BreakBlockBoard.Blank))
        {
            var view = allSelectableList[tile] = Make.Box(Field, "tile", size).Add<BreakBlockSelectableScript>();
            view.SetGroupStr(Board.GetGroupStr(tile));
            view.onClickColorTile = () => OnClickColorTile(tile);
        }
        PickAxes.Init(Board.BreakCount);
    }

    protected override void ShowBoard()
    {
        foreach (var (tile, view) in allSelectableList)
        {
            if (Array.IndexOf(Board.MazeMap, tile) is var cell and >= 0)
                view.Show(cells.At(cell));
            else
                view.Hide();
        }
        PickAxes.Show(Board.PickAxeCurrentNum);
        Goat.Picture = Art("goat");
    }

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
            await Fall(beat.Map);
        }
        if (!Board.IsSolved)
            IncorrectAnswerFinished();
    }

    protected override async Task LeaveDeadEnd()
    {
        Buddy.Startle();
        Goat.Picture = Art("goat_surprised");
        foreach (var cell in Board.Grid.Cells.Where(Board.HasBlock))
            allSelectableList[Board.MazeMap[cell]].WrongAnimStart();
        await Wait.Seconds(BreakBlockSelectableScript.WobbleSeconds);
        await base.LeaveDeadEnd();
    }

    protected override Task Celebrate()
    {
        Goat.Picture = Art("goat_happy");
        Hop();
        Effects.Stars(Make.Box(Field, "joy", cells.Size));
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(Field.ToCanvas(cells.At(move)))];

    private async Task Fall(int[] map)
    {
        var seconds = 0f;
        foreach (var cell in Board.Grid.Cells.Where(cell => map[cell] != BreakBlockBoard.Blank))
            seconds = MathF.Max(seconds, allSelectableList[map[cell]].Fall(cells.At(cell)));
        if (seconds == 0)
            return;
        await Wait.Seconds(seconds);
        Play("crash");
    }

    private void Hop() => Goat.Node.PunchPosition(new Vector2(0, 50), 0.35f, vibrations: 1, elasticity: 0);
}
