namespace Games.ExArrowBarrierMaze;

/// <summary>A lion cub crosses the savanna to his crown, with arrows in his mane that whirlwinds turn about.</summary>
[Game("exarrowbarriermaze", Preview = 4)]
public sealed class ExArrowBarrierMazeController : PadMaze<ExArrowBarrierMazeBoard>
{
    private const float HopHeight = 32,
        WhirlSeconds = 5;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#aee6f7", "#fff3cf", "#7cc45a")),
        (20, new("#ffe9a8", "#fff5dc", "#5fb872")),
        (40, new("#ffc58f", "#fff1d6", "#6fae5a")),
        (60, new("#ff9fa0", "#fff0dc", "#8fae4a")),
        (80, new("#7f74d0", "#fdeedd", "#4fb8a0"))
    );

    private CellField cells;
    private ExArrowBarrierMazePlayer player = null!;
    private Image goal = null!;
    private Fill sky = null!;

    protected override bool WalksOn => true;

    private WaySet? Worn => Board.IsDefaultHead ? null : Board.HoldArrow;

    public override void Furnish()
    {
        base.Furnish();
        sky = Screen.AddLandscape(Colour.Hex("#c9834a"), Art("savanna")).AddGround();
    }

    protected override ExArrowBarrierMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        sky.Colour = colours.Panel;
        MazePictures.Floor(Field, cells, colours);
        foreach (var cell in Board.Grid.Cells)
        {
            if (Board.CheckIsArrow(cell))
                WayMarks.Lay(Put("plate", cell), Art("mark"), Board.GetArrowInTile(cell));
            else if (Board.CheckIsRotation(cell))
                Put("whirl", cell).KeepTurning(WhirlSeconds);
        }
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall);
        goal = MazePictures.Goal(Field, Art("crown"), cells.At(Board.GoalTile));
        player = ExArrowBarrierMazePlayer.Create(Field);
        Fit(cells);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.CurrentTile));
        player.ShowHead(Worn);
        AllowPads(Board.HoldArrow);
    }

    protected override bool Ignores(Direction way) => !Board.HoldArrow.Has(way);

    protected override async Task Bump(Direction way) => await player.Shake();

    protected override async Task Animate(ExArrowBarrierMazeBoard before, Direction way)
    {
        Play("walk");
        await player.Step(way, cells.At(Board.CurrentTile));
        if (!Board.IsSolved)
            await CheckSymbolInTile();
    }

    protected override Task Celebrate()
    {
        Play("goal");
        player.ShowHead(null, "face_proud");
        player.HopTwice(HopHeight / Field.Zoom);
        player.Take(goal.Node, new Vector2(0, cells.Cell * 0.52f));
        goal.Node.ScaleTo(0.7f, 0.25f);
        return Task.CompletedTask;
    }

    private Node Put(string art, int cell) => Make.Picture(Field, Art(art), art, new Vector2(cells.Cell), cells.At(cell)).Node;

    private async Task CheckSymbolInTile()
    {
        if (Board.CheckIsArrow(Board.CurrentTile))
        {
            Play("cursor");
            player.ShowHead(Worn);
            player.Flash();
        }
        else if (Board.CheckIsRotation(Board.CurrentTile))
        {
            Play("rotate");
            AllowPads(default);
            UndoButton?.Disable();
            await player.RotationAnimation(Worn);
        }
        AllowPads(Board.HoldArrow);
    }
}
