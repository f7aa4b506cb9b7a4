/*
 * Shows a pipe board, animates its slides and lets the water run when it is solved. Build draws
 * the bed first, then one node per tile group and one outlet per source or flower, and files them
 * in three dictionaries. Animate and Bump find the group's node there, and Celebrate uses the
 * tiles and outlets to replay the water path that the board works out. Slides that leave the board
 * unsolved go through ReportTry.
 */
namespace Games.WaterPipeMaze;

/// <summary>The child slides pipes until they join the tank to every flower. The water then runs by itself.</summary>
[Game("waterpipemaze")]
public sealed class WaterPipeMazeController : BoardGame<WaterPipeMazeBoard, Slide>
{
    private const string GuidedQuestion = "waterpipemaze0101";
    private const float FillSeconds = 0.05f,
        LevelSeconds = 0.08f,
        BloomSeconds = 0.35f;

    private static readonly Colour Soil = Colour.Hex("#9c6b45");

    private static readonly ColourBands<(Colour Lawn, Colour Tile, Colour Petals)> Colours = new(
        (1, Set("#a5e58c", "#ffc94d", "#ff8fb8")),
        (11, Set("#8fe0b0", "#ff9f80", "#ffe45c")),
        (21, Set("#c9e884", "#ff9fc6", "#b79bff")),
        (41, Set("#86d9c4", "#c3a6ff", "#ff9d4a")),
        (61, Set("#7fcf8a", "#ffb057", "#ff6f7d"))
    );

    /// <summary>
    /// Keyed by the tile, not its cell, so the entries stay valid while the tiles slide. Outlets
    /// never move and are keyed by cell.
    /// </summary>
    private readonly Dictionary<PipeTile, WaterPipeMazeTileScript> allMovableTiles = [];
    private readonly Dictionary<int, WaterPipeMazeOutlet> outlets = [];
    private readonly Dictionary<int, Node> groups = [];
    private Fill lawn = null!;

    public CellField Cells => new(Board.Grid);

    private bool IsGuide => isSortingNumOne || question.name == GuidedQuestion;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddScenery(Folder);
        lawn = screen.AddLandscape(Colour.Hex("#5fbf6e"), Art("garden")).AddGround();
        WaterPipeMazeExample.Show(screen, Art("corner_water"));
        Furnish(screen);
    }

    protected override WaterPipeMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Colours[question.sortingnum];
        lawn.Colour = colours.Lawn;
        GridSettingSetup();
        CreateBed();
        allMovableTiles.Clear();
        outlets.Clear();
        groups.Clear();
        // Group 0, the fixed tiles, comes first, so the sliding groups are made after it and lie
        // over it.
        foreach (var tiles in Board.Groups.OrderBy(tiles => tiles.Key))
            groups[tiles.Key] = MakeGroupTile([.. tiles], colours.Tile);
        foreach (var cell in Board.AllFlowerIndex.Append(Board.FountainIndex))
        {
            // Null petals mark the source.
            var outlet = new WaterPipeMazeOutlet
            {
                Inwards = Board.Inwards(cell),
                Petals = cell == Board.FountainIndex ? null : colours.Petals,
            };
            outlets[cell] = Make.Box(Field, "outlet", new Vector2(Cells.Cell), Cells.At(cell)).Add(outlet);
        }
    }

    /// <summary>The tiles are made where they stand, and there is no undo.</summary>
    protected override void ShowBoard()
    {
        // Only the question named above is guided from the start here; with isSortingNumOne set,
        // this method leaves the guide alone, and ReportTry calls it after a try.
        if (IsGuide && !isSortingNumOne)
            Guide();
    }

    protected override async Task Animate(WaterPipeMazeBoard before, Slide move)
    {
        const float SlideSeconds = 0.01f,
            SquashSeconds = 0.04f;
        Play("movingPanel");
        // Looked up in the board before the move, since the tile has already left this cell in the
        // current one.
        var group = groups[before[move.Cell]!.Group];
        // Flattened along the way of travel and widened across it, as if it had run into
        // something.
        var squashed = move.Way.IsVertical() ? new Vector3(1.2f, 0.8f, 1) : new Vector3(0.8f, 1.2f, 1);
        await Tween
            .Sequence(this)
            .Append(group.MoveBy(CellField.Way(move.Way) * Cells.Cell, SlideSeconds).Ease(Ease.Linear))
            .Append(group.ScaleTo(squashed, SquashSeconds))
            .Append(group.ScaleTo(1, SquashSeconds));
        if (!Board.IsSolved)
            ReportTry();
    }

    protected override async Task Bump(Slide move)
    {
        const float Reach = 20,
            Seconds = 0.0625f;
        Play("stuckBlock");
        // Pushed 20 out and the same back, so the node ends where it began and still matches the
        // board, which has not changed.
        var push = CellField.Way(move.Way) * Reach;
        var group = groups[Board[move.Cell]!.Group];
        await Tween.Sequence(this).Append(group.MoveBy(push, Seconds)).Append(group.MoveBy(-push, Seconds));
        // On a board that is already solved, a blocked slide counts as the answer and wins,
        // provided that time is left.
        if (!Board.IsSolved)
            ReportTry();
        else if (!model.IsTimeUp())
        {
            OnClickAnswer();
            await Win();
        }
    }

    protected override async Task Celebrate()
    {
        // The path is null when water leaks, so this may run only on a solved board.
        await FlowingWater(Board.BuildingWaterPath()!);
        Play("bloomingFlower");
        foreach (var flower in Board.AllFlowerIndex)
            outlets[flower].DoFlowerBlooming();
        await Wait.Seconds(BloomSeconds);
    }

    protected override IEnumerable<Gesture> Gestures(Slide move)
    {
        var from = Cells.At(move.Cell);
        return [Gesture.Stroke(0.2f, Field.ToCanvas(from), Field.ToCanvas(from + CellField.Way(move.Way) * Cells.Cell))];
    }

    private static (Colour, Colour, Colour) Set(string lawn, string tile, string petals) =>
        (Colour.Hex(lawn), Colour.Hex(tile), Colour.Hex(petals));

    /// <summary>Every move is a try. The pipes stay where they are, in a dungeon too, or no board of two moves could be solved there.</summary>
    private void ReportTry()
    {
        if (model.IsTimeUp())
            return;
        OnClickAnswer();
        MoveFinished();
        if (IsGuide)
            Guide();
    }

    private async Task FlowingWater(List<List<int>> levels)
    {
        Play("flowingWater");
        // Lasts longer than the waits below: with three levels it drains for 0.32 s, while the
        // last level fills after 0.05 + 2 * 0.08 = 0.21 s.
        outlets[Board.FountainIndex].StartDraining((levels.Count + 1) * LevelSeconds);
        foreach (var (step, level) in levels.Index())
        {
            await Wait.Seconds(step == 0 ? FillSeconds : LevelSeconds);
            foreach (var cell in level)
            {
                // Water reaches a cell without a tile only at the source or a flower, so an outlet
                // is sure to be there.
                if (Board[cell] is { } tile)
                    allMovableTiles[tile].DoPathAnimation();
                else
                    outlets[cell].Fill();
            }
        }
    }

    /// <summary>A side of the ring on which nothing stands takes hardly any room.</summary>
    private void GridSettingSetup()
    {
        const float LargestZoom = 1.25f,
            BareRing = 0.85f;
        // An outlet opens away from its own side of the ring, so the opposite of Inwards is the
        // side it stands on.
        var used = Board.AllFlowerIndex.Append(Board.FountainIndex).Select(cell => Board.Inwards(cell).Opposite());
        var spared = Ways.All.Except(used).Select(side => CellField.Way(side) * Cells.Cell * BareRing).ToList();
        var size = spared.Aggregate(Cells.Size, (size, strip) => size - Vector2.Abs(strip));
        // Half of each spared strip, so that what remains is centred. With cells of 100 and only
        // the left side bare, the strip is (-85, 0): the width shrinks by 85 and the field moves
        // 42.5 to the left, times its zoom. Strips on opposite sides cancel out.
        var shift = spared.Aggregate(Vector2.Zero, (shift, strip) => shift + strip / 2);
        Field.Zoom = Screen.FillScale(size, LargestZoom);
        Field.Anchored = shift * Field.Zoom;
        // A tree beside the flowers would want water too.
        Screen.FitScenery(Make.Box(Field, "garden", size, -shift));
    }

    private void CreateBed()
    {
        // One cell less on each side leaves out the ring but keeps the same middle, so the bed's
        // cells fall exactly under the inner cells of the board.
        var bed = new CellField(Cells.Columns - 2, Cells.Rows - 2, Cells.Cell);
        MazePictures.Slab(Field, bed.Size, bed.Cell, MazeColours.Shade(Soil, 0.3f));
        foreach (var cell in bed.Grid.Cells)
            Make.Picture(Field, Art("soil"), "soil", new Vector2(bed.Cell), bed.At(cell));
        MazePictures.Walls(Field, bed, [], Colour.Hex("#e0a763"));
    }

    /// <returns>An object in the middle of the tiles, so that they squash as one.</returns>
    private Node MakeGroupTile(List<PipeTile> tiles, Colour colour)
    {
        // The mean of the tiles' centres. Everything in the group is placed relative to it, so the
        // tiles still appear in their own cells. A lookup has no empty groups, so the count is
        // never zero.
        var middle = tiles.Aggregate(Vector2.Zero, (sum, tile) => sum + Cells.At(tile.Start)) / tiles.Count;
        var group = Make.Box(Field, "group", Vector2.Zero, middle);
        var cells = tiles.ConvertAll(tile => (Board.Grid.Column(tile.Start), Board.Grid.Row(tile.Start)));
        // Only sliding groups get a coloured backing. Its cells are counted from the grid's first
        // cell, hence the offset from there to the middle.
        if (!tiles[0].IsFixed)
            CellBlob.Create(group, cells, Cells.Cell, colour).Position = new Vector3(Cells.At(0) - middle, 0);
        foreach (var tile in tiles)
            allMovableTiles[tile] = Make.Box(group, "tile", new Vector2(Cells.Cell), Cells.At(tile.Start) - middle)
                .Add(new WaterPipeMazeTileScript { MainController = this, Tile = tile });
        return group;
    }
}
