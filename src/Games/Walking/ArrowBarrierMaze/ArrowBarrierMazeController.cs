namespace Games.ArrowBarrierMaze;

/// <summary>A turtle swims over a reef to a pearl. The arrows that it passes stick to its shell, and only their pads work.</summary>
[Game("arrowbarriermaze", Preview = 6)]
public sealed class ArrowBarrierMazeController : PadMaze<ArrowBarrierMazeBoard>
{
    private const float DistancePerFrame = 0.3f,
        HopHeight = 32;
    private const int SmallestSide = 3;

    /// <summary>By the board's side, from the smallest: on the screen the walker is as fast on all.</summary>
    private static readonly float[] StepDistance = [2.22f, 1.67f, 1.335f, 1.11f];

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#6fdde0", "#fff6dc", "#ff8a78")),
        (20, new("#5cc8ee", "#fff4e0", "#ff7fa6")),
        (40, new("#55cfb8", "#fff7e2", "#ff9a52")),
        (60, new("#559fe6", "#f3f6ff", "#f277c6")),
        (80, new("#5670cf", "#eef0ff", "#ff8a78"))
    );

    private CellField cells;
    private ArrowBarrierMazePlayer player = null!;
    private Image goal = null!;
    private Fill ground = null!;

    protected override bool WalksOn => true;

    private float StepSeconds =>
        MathF.Ceiling(StepDistance[Board.Grid.Rows - SmallestSide] / DistancePerFrame) * (float)GameTime.FrameStep;

    public override void Furnish()
    {
        base.Furnish();
        ground = Screen.AddLandscape(Colour.Hex("#ff9f8a"), Art("reef")).AddGround();
    }

    /// <summary>Gives a tile other arrows, until the question is loaded again. The steps so far can't be undone any more.</summary>
    public void SetArrowDirection(int tile, string code)
    {
        Board.SetArrowDirection(tile, code);
        Replace(Board);
    }

    /// <summary>The same for its barriers.</summary>
    public void SetBarDirection(int tile, string code)
    {
        Board.SetBarDirection(tile, code);
        Replace(Board);
    }

    protected override ArrowBarrierMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        ground.Colour = colours.Panel;
        MazePictures.Floor(Field, cells, colours);
        Put("nest", cells.At(Board.Start));
        GenerateArrowForTiles();
        GenerateBarrierForTiles(colours.Wall);
        goal = MazePictures.Goal(Field, Art("pearl"), cells.At(Board.GoalTile));
        player = ArrowBarrierMazePlayer.Create(Field);
        Fit(cells);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.CurrentTile));
        player.Face(Direction.Down);
        PlayerHitNewKey();
    }

    protected override bool Ignores(Direction way) => !Board.Allowed.Has(way) || Board.CheckingBlock(way, Board.CurrentTile);

    /// <summary>Who takes back a step onto the start keeps the freedom that it gave.</summary>
    protected override void Remember(ArrowBarrierMazeBoard before) => base.Remember(Board.IsFree ? before.Freed() : before);

    protected override async Task Animate(ArrowBarrierMazeBoard before, Direction way)
    {
        Play("walk");
        await player.Walk(way, cells.At(Board.CurrentTile), StepSeconds).Ease(Ease.Linear);
        CheckKey();
    }

    protected override Task Celebrate()
    {
        Play("goal");
        player.Pose("proud");
        player.HopTwice(HopHeight / Field.Zoom);
        player.Take(goal.Node, new Vector2(0, cells.Cell * 0.45f));
        return Task.CompletedTask;
    }

    private Node Put(string art, Vector2 at) => Make.Picture(Field, Art(art), art, new Vector2(cells.Cell), at).Node;

    private void GenerateArrowForTiles()
    {
        foreach (var tile in Board.Grid.Cells.Where(tile => Board.ArrowsOf(tile).Count > 0))
            WayMarks.Lay(Put("plate", cells.At(tile)), Art("mark"), Board.ArrowsOf(tile));
    }

    /// <summary>Two barriers back to back are a wall. A single one is a current that lets the walker in and not out.</summary>
    private void GenerateBarrierForTiles(Colour colour)
    {
        List<(int Cell, Direction Side)> walls = [];
        foreach (var tile in Board.Grid.Cells)
        foreach (var side in Ways.All)
        {
            if (!Board.CheckingBlock(side, tile) || Board.Grid.Next(tile, side) is not { } other)
                continue;
            if (Board.CheckingBlock(side.Opposite(), other))
                walls.Add((tile, side));
            else
                Put("current", cells.Side(tile, side)).Angle = side.Opposite().Degrees();
        }
        MazePictures.Walls(Field, cells, walls, colour);
    }

    private void CheckKey()
    {
        if (!Board.IsKey(Board.CurrentTile))
            return;
        PlayerHitNewKey();
        if (Board.IsFree || Board.IsSolved)
            return;
        Play("cursor");
        player.Flash();
    }

    private void PlayerHitNewKey()
    {
        player.ShowKey(Board.IsFree || Board.IsSolved ? null : Board.Allowed);
        AllowPads(Board.IsSolved ? default : Board.Allowed);
    }
}
