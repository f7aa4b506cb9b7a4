using Games.Logic;

namespace Games.Othello;

/// <summary>Suns turn the rain clouds between them into suns. When the last one is put and a cloud remains, the puzzle starts over.</summary>
[Game("othello")]
public sealed class OthelloController : BoardGame<OthelloBoard, int>
{
    private const float Swell = 1.15f,
        BeamSeconds = 0.1f,
        BeamShownSeconds = 0.3f,
        BeamWidth = 34;

    private static readonly Colour BeamColour = Colour.Hex("#fff27a");
    private static readonly ColourBands<Colour> Skies = new(
        (1, Colour.Hex("#8fd8ff")),
        (30, Colour.Hex("#9fe8dc")),
        (60, Colour.Hex("#ffc2b0")),
        (80, Colour.Hex("#c9b5ff"))
    );

    private readonly Dictionary<int, OthelloCellHandler> cells = [];
    private StockCount pieceCount = null!;

    protected override bool IsDeadEnd => Board.PieceCnt == 0;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node, "panel_blue"));
        Screen.AddScenery(Folder);
        pieceCount = StockSign.Create(Screen, Art("sun"), zeroColour: Colour.Hex("#fd4f4b"));
        UndoButton = GamePads.Undo(Screen, Undo);
    }

    public bool CanPut(int cell) => IsReady && Board.CanPut(cell);

    protected override OthelloBoard Read(JsonMap question) => new(question);

    protected override bool Ignores(int move) => !Board.CanPut(move);

    protected override void Build()
    {
        var field = new CellField(Board.Grid);
        var size = new Vector2(field.Cell);
        List<int> shown = [.. Board.Grid.Cells.Where(cell => Board[cell] != CellType.NONE)];
        Screen.Tint(Skies[question.sortingnum]);
        Field.Zoom = Screen.FillScale(field.Size);
        foreach (var cell in shown)
            Make.Picture(Field, Art(Board.Grid.IsEven(cell) ? "tile" : "tile_dark"), "tile", size, field.At(cell));
        cells.Clear();
        foreach (var cell in shown)
            cells[cell] = Make.Box(Field, $"{Board.Grid.Column(cell)} , {Board.Grid.Row(cell)}", size, field.At(cell))
                .Add(new OthelloCellHandler { Controller = this, Cell = cell });
    }

    protected override void ShowBoard()
    {
        foreach (var (cell, handler) in cells)
            handler.SetPiece(Board[cell]);
        pieceCount.Set(Board.PieceCnt);
    }

    protected override async Task Animate(OthelloBoard before, int move)
    {
        Play("piece");
        cells[move].SetPiece(CellType.YELLOW);
        pieceCount.Change(Board.PieceCnt);
        var captures = before.Captures(move);
        if (captures.Count == 0)
            return;
        cells[move].ChangePieceSize(Swell);
        await ShootBeamAnim(move, captures);
        Play("turn");
        cells[move].ChangePieceSize(1);
        cells[move].Wave();
        foreach (var (turnPieces, borderPiece) in captures)
        {
            cells[borderPiece].Pulse(Swell);
            cells[borderPiece].Wave();
            foreach (var cell in turnPieces)
            {
                cells[cell].TurnCell();
                cells[cell].Wave();
            }
        }
    }

    protected override async Task LeaveDeadEnd()
    {
        await Wait.Seconds(0.4);
        Play("miss");
        Buddy.Startle();
        foreach (var cell in cells.Keys.Where(cell => Board[cell] == CellType.BLUE))
            cells[cell].Tease();
        await Wait.Seconds(0.8);
        Restart();
    }

    protected override Task Celebrate()
    {
        foreach (var cell in cells.Keys.Where(cell => Board[cell] == CellType.YELLOW))
            cells[cell].Cheer(Board.Grid.Column(cell) * 0.05f);
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(cells[move].Node.CanvasCentre)];

    private async Task ShootBeamAnim(int placed, List<Capture> captures)
    {
        var beamObjects = new Node("beams", Field);
        var from = cells[placed].Node.Anchored;
        foreach (var capture in captures)
        {
            var beam = new Node("beam", beamObjects).Add(new Line { Width = BeamWidth, Colour = BeamColour });
            beam.Set(from, from);
            Tween.To(beam, () => from, end => beam.Set(from, end), cells[capture.BorderPiece].Node.Anchored, BeamSeconds);
        }
        Play("line");
        await Wait.Seconds(BeamShownSeconds);
        beamObjects.Destroy();
    }
}
