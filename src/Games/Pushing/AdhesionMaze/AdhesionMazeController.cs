namespace Games.AdhesionMaze;

/// <summary>A rice cake slides about a lunch box until all the others stick to it.</summary>
[Game("adhesionmaze", Preview = 4)]
public sealed class AdhesionMazeController : PadMaze<AdhesionMazeBoard>
{
    private const float StuckPause = 0.1f,
        PulseDelayPerColumn = 0.05f;

    private static readonly ColourBands<(string Flavour, MazeColours Box)> Bands = new(
        (1, ("#ff8fbd", new("#a9e58a", "#fff8e2", "#f0564a"))),
        (20, ("#7fdc4f", new("#ffc6d9", "#fff8e8", "#e8506a"))),
        (40, ("#ffe666", new("#9fdcff", "#f4fbff", "#f0564a"))),
        (60, ("#bd8cff", new("#ffe08a", "#fffaea", "#f2703f"))),
        (80, ("#4fccff", new("#c3b0fa", "#fff8e8", "#e8506a")))
    );

    private CellField cells;
    private List<AdhesionMazeBlockTile> tiles = [];
    private AdhesionMazePlayerTile playerTile = null!;

    protected override AdhesionMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        cells = new CellField(Board.Grid);
        Fit(cells);
        var (flavour, box) = (Colour.Hex(Bands[question.sortingnum].Flavour), Bands[question.sortingnum].Box);
        Screen.Tint(box.Panel);
        MazePictures.Floor(Field, cells, box);
        foreach (var cell in Board.Grid.Cells.Where(cell => (cell * 3 + question.sortingnum) % 7 < 2))
            Make.Picture(Field, Art("petals"), "petals", new Vector2(cells.Cell), cells.At(cell)).Mirrored = cell % 2 == 0;
        MazePictures.Walls(Field, cells, Board.Walls.All, box.Wall);
        var dough = new Node("dough", Field);
        tiles = [.. Board.Cells.Skip(1).Select(_ => AdhesionMazeBlockTile.Create<AdhesionMazeBlockTile>(Field, dough, flavour))];
        playerTile = AdhesionMazeBlockTile.Create<AdhesionMazePlayerTile>(Field, dough, flavour);
        tiles.Insert(0, playerTile);
    }

    protected override void ShowBoard()
    {
        foreach (var (number, tile) in tiles.Index())
            tile.Show(PlaceOf(number), Board.IsAttached(number), side => Board.IsJoined(number, side));
    }

    protected override async Task Animate(AdhesionMazeBoard before, Direction way)
    {
        Play("move");
        await Together(before.ListAttachedBlocks.Select(tile => tiles[tile].GetTweenMove(PlaceOf(tile))));
        await EnumApplyAttachmentsAndWaitForCompletion(before);
    }

    protected override async Task Bump(Direction way)
    {
        Play("walk_fail");
        playerTile.PlayGotStuckAnimation(way);
        await Together(Board.ListAttachedBlocks.Select(tile => tiles[tile].GetSequenceStuck(way)));
        await Wait.Seconds(StuckPause);
    }

    protected override Task Celebrate()
    {
        playerTile.PlayFinishedAnimation();
        var firstColumn = Board.Cells.Min(Board.Grid.Column);
        foreach (var (tile, cell) in tiles.Zip(Board.Cells))
            tile.GetSequenceFinished((Board.Grid.Column(cell) - firstColumn) * PulseDelayPerColumn, () => Play("finished"));
        return Task.CompletedTask;
    }

    /// <summary>What has newly stuck wakes up, and all who touch hold on to each other.</summary>
    private async Task EnumApplyAttachmentsAndWaitForCompletion(AdhesionMazeBoard before)
    {
        var taken = Board.ListAttachedBlocks.Skip(before.ListAttachedBlocks.Count).ToList();
        if (taken.Count > 0)
        {
            playerTile.PlayLookAtAnimation(taken.Select(tile => PlaceOf(tile) - PlaceOf(0)).MinBy(towards => towards.Length()));
            Play("squish");
        }
        await Together(
            from tile in Board.ListAttachedBlocks
            from side in Ways.All
            where Board.IsJoined(tile, side) && !(before.IsAttached(tile) && before.IsJoined(tile, side))
            select tiles[tile].GetTweenAttachment(side)
        );
    }

    private static async Task Together(IEnumerable<Tween> tweens)
    {
        foreach (var tween in tweens.ToList())
            await tween;
    }

    private Vector2 PlaceOf(int tile) => cells.At(Board.Cells[tile]);
}
