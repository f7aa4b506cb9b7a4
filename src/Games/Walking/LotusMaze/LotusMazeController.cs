/*
 * Plays the lotus pond on screen: Build lays out water, frame, leaves and hamster from the board,
 * ShowBoard brings them in step with it at once, and Animate plays an accepted move. Board already
 * holds the result when Animate runs, so the landing cell is worked out from the old position,
 * while the resting cell is Board.NowPos. A refused move goes to Bump, whose flag makes Ignores
 * turn down further presses until a pad is released or a new question is built.
 */
namespace Games.LotusMaze;

/// <summary>A hamster rides lotus leaves across a garden pond to a sunflower.</summary>
[Game("lotusmaze", Preview = 6)]
public sealed class LotusMazeController : PadMaze<LotusMazeBoard>
{
    private const float DriftSecondsPerCell = 0.2f,
        FrameWidth = 46,
        LargestScale = 1.15f;

    /// <summary>The garden through the year.</summary>
    private static readonly ColourBands<Level> Levels = new(
        (1, Level.VeryEasy),
        (20, Level.Easy),
        (40, Level.Normal),
        (60, Level.Hard),
        (80, Level.VeryHard)
    );

    /// <summary>By <see cref="Level"/>.</summary>
    private static readonly (string Lawn, string Water, string Frame)[] Looks =
    [
        ("#bfe8a0", "#4db4e6", "#f3e9d8"),
        ("#8fd69a", "#37a9cf", "#d9e2e8"),
        ("#f0d48a", "#3f97d6", "#e8b98a"),
        ("#e8b0a0", "#4a7fd0", "#f5c9c0"),
        ("#7f86c9", "#3558ad", "#c9c4f0"),
    ];

    /// <summary>
    /// Holds a tile for each water cell, with or without a leaf at the start, because a leaf may
    /// drift there later. Land cells have no entry, which is why Hop looks tiles up with
    /// GetValueOrDefault.
    /// </summary>
    private readonly Dictionary<int, LotusMazeTile> tiles = [];
    private readonly Dictionary<int, Image> goals = [];
    private CellField cells;
    private LotusMazePlayer player = null!;
    private Fill ground = null!;
    private bool playerFailedFlag;

    /// <summary>
    /// The order matters, since Build uses the number both as the row in Looks and in the name of
    /// the leaf picture: VeryEasy gives row 0 and lotus_0, VeryHard row 4 and lotus_4.
    /// </summary>
    private enum Level
    {
        VeryEasy,
        Easy,
        Normal,
        Hard,
        VeryHard,
    }

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        base.Furnish();
        ground = Screen.AddLandscape(Colour.Hex("#d9705f"), Art("garden")).AddGround();
    }

    /// <summary>A pad that is held against the water is refused once, not again and again.</summary>
    public void OnReleaseButton() => playerFailedFlag = false;

    protected override Node Pads() => GamePads.Arrows(Screen, Move, _ => OnReleaseButton());

    protected override LotusMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        playerFailedFlag = false;
        var level = (int)Levels[question.sortingnum];
        var (lawn, water, frame) = Looks[level];
        cells = new CellField(Board.Grid);
        ground.Colour = Colour.Hex(lawn);
        var size = cells.Size + new Vector2(2 * FrameWidth);
        // The water is 46 larger than the cells in each direction, 23 on either side, so it ends
        // in the middle of the frame.
        MazePictures.Slab(Field, size - new Vector2(FrameWidth), cells.Cell, Colour.Hex(water));
        CreateFrame(Colour.Hex(frame));
        CreateTile(Art($"lotus_{level}"));
        player = MazeWalker.Create<LotusMazePlayer>(Field, "hamster", cells.Cell * 0.85f);
        Field.Zoom = Screen.FillScale(size, LargestScale);
    }

    protected override void ShowBoard()
    {
        // ShowLotus also stops the leaf's tweens and puts it back in the middle of its cell, so a
        // drift that was cut short leaves nothing behind. The leaf under the hamster keeps still
        // while the others sway.
        foreach (var (cell, tile) in tiles)
        {
            tile.ShowLotus(Board[cell] == TileType.Lotus);
            if (Board[cell] == TileType.Lotus && cell != Board.NowPos)
                tile.LotusShake();
        }
        player.Place(cells.At(Board.NowPos));
        player.Idle(Board.Facing);
    }

    protected override bool Ignores(Direction way) => playerFailedFlag;

    protected override Task Bump(Direction way)
    {
        playerFailedFlag = true;
        Play("not_move");
        return player.Failure(way);
    }

    protected override Task Animate(LotusMazeBoard before, Direction way)
    {
        if (!Board.IsSolved)
            return Hop(before.NowPos, way);
        // The answer is handed in while the walker is still in the air.
        Run(() => Hop(before.NowPos, way));
        return Task.CompletedTask;
    }

    private void CreateFrame(Colour colour)
    {
        var reach = cells.Size / 2 + new Vector2(FrameWidth / 2);
        // A side without a neighbour is on the edge of the grid, so a cell in the corner of a
        // larger grid gets two pieces.
        foreach (var cell in Board.Grid.Cells)
        foreach (var side in Ways.All.Where(side => Board.Grid.Next(cell, side) is null))
        {
            var at = cells.Side(cell, side) + CellField.Way(side) * FrameWidth / 2;
            var edge = Make.Picture(Field, Art("frame_edge"), "frame", new Vector2(cells.Cell, 60), at);
            (edge.Colour, edge.Node.Angle) = (colour, side.IsVertical() ? 0 : 90);
        }
        foreach (var corner in (Vector2[])[new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)])
            Make.Picture(Field, Art("frame_corner"), "corner", new Vector2(80), corner * reach).Colour = colour;
    }

    private void CreateTile(Picture leaf)
    {
        // Hop, Drift and LotusAction look things up by cell number, so entries from the last
        // question would answer for the wrong pond.
        tiles.Clear();
        goals.Clear();
        var ground = new Node("ground", Field);
        // The leaves have a parent of their own, so a tile that moves last when it takes over a
        // leaf changes places only among water cells.
        var pond = new Node("leaves", Field);
        foreach (var cell in Board.Grid.Cells)
        {
            var isWater = Board[cell] is TileType.River or TileType.Lotus;
            Make.Picture(ground, Art(isWater ? "water" : "floor"), "tile", new Vector2(cells.Cell), cells.At(cell));
            if (isWater)
                tiles[cell] = LotusMazeTile.Create(pond, cells.At(cell), leaf);
            else if (Board[cell] == TileType.Goal)
                goals[cell] = MazePictures.Goal(Field, Art("sunflower"), cells.At(cell));
        }
    }

    private async Task Hop(int from, Direction way)
    {
        // Board.NowPos may already be further on, where the leaf comes to rest. The neighbour
        // exists, because the board has accepted this move.
        var landing = Board.Grid.Next(from, way)!.Value;
        Play("jump");
        await player.Move(cells.At(landing), way);
        tiles.GetValueOrDefault(from)?.LotusShake();
        tiles.GetValueOrDefault(landing)?.LotusIdle();
        player.Idle(way);
        await LotusAction(landing, way);
    }

    /// <summary>What the walker has landed on answers: the goal, or a leaf that has room to drift.</summary>
    private async Task LotusAction(int landing, Direction way)
    {
        if (goals.TryGetValue(landing, out var goal))
        {
            goal.Node.SetActive(false);
            player.ShowGoal();
        }
        else if (landing != Board.NowPos)
            await Drift(landing, way);
    }

    private async Task Drift(int from, Direction way)
    {
        var duration = 0f;
        // Each cell that the leaf leaves gets a ripple, the resting cell none. For a drift of
        // three cells the delays are 0, 0.14 and 0.28 seconds, and the duration ends at 0.6.
        for (var cell = from; cell != Board.NowPos; cell = Board.Grid.Next(cell, way)!.Value)
        {
            tiles[cell].Ripple(duration * 0.7f);
            duration += DriftSecondsPerCell;
        }
        Play("lotus_move");
        player.Oops(way);
        // Length and easing must match the leaf's own tween in MoveLotus, or the hamster would
        // slide off it on the way.
        player.Node.AnchoredTo(cells.At(Board.NowPos), duration).Ease(Ease.OutQuad);
        await tiles[Board.NowPos].MoveLotus(tiles[from], duration);
        player.Idle(way);
    }
}
