using Games.Kit.Dots;
using Games.Kit.Paths;

namespace Games.ByMySide;

/// <summary>A gardener waters seeds by walking past them. When all bloom, the fence lets it into its rocket.</summary>
[Game("bymyside", Preview = 12)]
public sealed class ByMySideController : BoardGame<ByMySideBoard, int>
{
    private const float StepSeconds = 0.2f,
        RouteWidth = 40;

    private const int OverTheEdge = -1;

    private static readonly Colour RouteColour = Colour.Hex("#ffd76b");

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#b9a6f2", "#d5f5c0", "#ff9fc4")),
        (20, new("#8fd3f0", "#d9f7c8", "#ffb45c")),
        (40, new("#ffc39b", "#d2f4cd", "#a98cf0")),
        (60, new("#f7a8cf", "#cdf5d8", "#5fc4e8")),
        (80, new("#7f86dd", "#cff2e2", "#ffd05c"))
    );

    private ByMySideTileController[] allTileController = [];
    private CellField cells;
    private ByMySidePlayerController player = null!;
    private PathLine line = null!;
    private Direction direction;

    /// <summary>The route is drawn with a finger instead of walked with the pads.</summary>
    public bool usingDrag { get; init; }

    protected override bool IsDeadEnd => !usingDrag && Board.IsShocked;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: !usingDrag);
        Screen.AddScenery(Folder);
        Field.Add<Layer>();
        if (!usingDrag)
            UndoButton = GamePads.UndoAmid(GamePads.Arrows(Screen, TakeAction), Undo);
    }

    public ByMySideTileController GetTargetTile(int index) => allTileController[index];

    public void TakeAction(Direction way)
    {
        if (!IsReady)
            return;
        direction = way;
        Move(Board.Grid.Next(Board.Path[^1], way) ?? OverTheEdge);
    }

    protected override ByMySideBoard Read(JsonMap question) => new(question, usingDrag);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        var ground = new Node("ground", Field);
        ground.Add<DrawOrder>().Order = InkLine.Ground - 1;
        MazePictures.Floor(ground, cells, colours);
        MazePictures.Walls(Field, cells, [], colours.Wall);
        line = PathLine.Create(Field, cells, RouteWidth, RouteColour);
        allTileController = [.. Board.Grid.Cells.Select(cell => ByMySideTileController.Create(Field, Board, cell))];
        player = MazeWalker.Create<ByMySidePlayerController>(Field, "gardener", cells.Cell * 0.94f);
        if (usingDrag)
            AddPen();
        Field.Size = cells.Size;
        Fit(cells);
        Screen.FitScenery(Field);
    }

    protected override void ShowBoard()
    {
        ShowRoute();
        player.Place(cells.At(Board.Path[^1]));
        player.Face(Direction.Down);
    }

    /// <summary>This game has no guiding finger.</summary>
    protected override void Guide() { }

    /// <summary>Of all that a drawing finger cannot enter, only the closed goal answers it.</summary>
    protected override bool Ignores(int cell) =>
        usingDrag && (Board.Holds(cell) ? cell == Board.Head : !Board.IsNextToHead(cell) || Board.IsSeed(cell));

    protected override async Task Animate(ByMySideBoard before, int cell)
    {
        ShowRoute();
        if (Board.Seeds.Any(seed => Board.Missing(seed) == 0 && before.Missing(seed) > 0))
            Play("bloom");
        if (usingDrag)
        {
            FollowPen(before, cell);
            return;
        }
        Play("step");
        await player.Walk(direction, cells.At(cell), StepSeconds).Ease(Ease.Linear);
    }

    protected override async Task Bump(int cell)
    {
        if (usingDrag)
        {
            StartHintAnim();
            return;
        }
        Play("bump");
        await player.Bump(direction, StepSeconds);
    }

    protected override async Task LeaveDeadEnd()
    {
        await Shock();
        await player.Walk(direction.Opposite(), cells.At(Board.Path[^2]), StepSeconds).Ease(Ease.Linear);
        await base.LeaveDeadEnd();
    }

    protected override async Task Celebrate()
    {
        if (usingDrag)
            await Wait.Seconds(StepSeconds);
        Play("launch");
        Run(() => player.RocketLaunch(allTileController[Board.Path[^1]].Fence!));
    }

    protected override int Parse(string move)
    {
        var dot = Dot.Parse(move);
        return Board.Grid.At(dot.X, dot.Y) ?? OverTheEdge;
    }

    protected override IEnumerable<Gesture> Gestures(int cell)
    {
        var head = Board.Path[^1];
        if (usingDrag)
            return [Gesture.Stroke(0.1f, Field.ToCanvas(cells.At(head)), Field.ToCanvas(cells.At(cell)))];
        return [Gesture.Tap(GamePads.PlaceOf(Node, Ways.All.First(way => Board.Grid.Next(head, way) == cell)))];
    }

    private void StartHintAnim()
    {
        foreach (var tile in allTileController)
            tile.HintAnim();
    }

    private void AddPen()
    {
        var sheet = Make.Box(Field, "sheet", cells.Size);
        sheet.Add<HitArea>();
        var pen = new CellPen
        {
            Field = Field,
            Cells = cells,
            IsLikely = cell => Board.IsLikely(cell),
        };
        sheet.Add(pen).Entered += Move;
    }

    private void FollowPen(ByMySideBoard before, int cell)
    {
        player.Place(cells.At(cell));
        if (Board.Path.Count > before.Path.Count)
            AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        if (Board.Seeds.Any(seed => Board.Missing(seed) < 0 && before.Missing(seed) >= 0))
            After(StepSeconds, () => Run(Shock));
    }

    private Task Shock()
    {
        Play("shock");
        Buddy.Startle();
        return player.Shock();
    }

    private void ShowRoute()
    {
        line.Show(Board.Path);
        foreach (var tile in allTileController)
            tile.Show(Board);
    }
}
