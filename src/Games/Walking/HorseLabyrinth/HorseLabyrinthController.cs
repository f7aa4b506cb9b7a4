using Games.Tiles;

namespace Games.HorseLabyrinth;

/// <summary>A pony leaps from one floating island to the next, and each drops into the clouds behind it.</summary>
[Game("horselabyrinth")]
public sealed class HorseLabyrinthController : BoardGame<HorseLabyrinthBoard, TilePosition>
{
    private const float LargestScale = 1.2f;

    /// <summary>Rows overlap: an island's rock hangs behind the grass of the next.</summary>
    private static readonly Vector2 Step = new(252, 225);

    /// <summary>For the pony's ears in the first row and the rock under the last.</summary>
    private static readonly Vector2 Overhang = new(0, 150);

    private readonly Dictionary<TilePosition, CellHandler> cells = [];
    private HorseManager horseManager = null!;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddLandscape(Colour.Hex("#ffc9de"), Art("sky"));
        Make.Picture(screen.Side, Art("guide"), "guide", new Vector2(290), new Vector2(0, -108));
        Furnish(screen, smallBuddy: true);
        UndoButton = GamePads.Undo(screen, Undo);
    }

    protected override HorseLabyrinthBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var places = new CellField(Board.Grid.Columns, Board.Grid.Rows, 1);
        cells.Clear();
        foreach (var position in Board.Cells)
        {
            var node = Make.Box(Field, $"{position.Y}-{position.X}", Step, places.At(position.X, position.Y) * Step);
            cells[position] = node.Add<CellHandler>();
            cells[position].SetCell(Board.TypeOf(position), isLight: (position.X + position.Y) % 2 == 0, () => Move(position));
        }
        horseManager = MazeWalker.Create<HorseManager>(Field, "pony", Step.Y);
        Field.Zoom = Screen.FillScale(places.Size * Step + Overhang, LargestScale);
    }

    protected override void ShowBoard()
    {
        foreach (var (position, cell) in cells)
            cell.SetType(Board.TypeOf(position));
        horseManager.SetHorse(cells[Board.HorsePosition].Node.Anchored);
        ObserveCells(Board.Moves());
    }

    protected override IEnumerable<Gesture> Gestures(TilePosition target) => [Gesture.Tap(cells[target].Node.CanvasCentre)];

    protected override bool Ignores(TilePosition target) => !Board.Moves().Contains(target);

    protected override async Task Animate(HorseLabyrinthBoard before, TilePosition target)
    {
        ObserveCells([]);
        Play("jump");
        await horseManager.MoveHorse(cells[target].Node.Anchored);
        if (Board.IsSolved)
            return;
        cells[before.HorsePosition].SinkCell(() => Play("sink"));
        cells[target].SetType(CellType.Horse);
        ObserveCells(Board.Moves());
    }

    protected override Task Celebrate()
    {
        Play("neigh");
        cells[Board.Carrot].GiveCarrot();
        horseManager.Cheer();
        return Task.CompletedTask;
    }

    private void ObserveCells(IEnumerable<TilePosition> targets)
    {
        var marked = targets.ToHashSet();
        foreach (var (position, cell) in cells)
            cell.Mark(marked.Contains(position));
    }
}
