/*
 * Turns pen movement over a tile field into a numbered road. Build makes one tile per grid cell,
 * so tile numbers index AllTiles, and then hooks the pen. Entering a tile goes through
 * OnTileSelected to Enter; the board decides whether the tile may follow, while OnSelected and
 * OnBacked repaint the tiles from the board's path. The board's count is the shared state that
 * tells each tile whether it is the head, so the tiles are repainted after every change.
 */
using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

/// <summary>Paving the fawn's way home, counting each tile, so that every stone is reached at its number.</summary>
[Game("kazukazoemichi")]
public sealed class KazuKazoeMichiController : PathGame<KazuKazoeMichiBoard>
{
    /// <summary>Of the roof and of the finished road, by level.</summary>
    private static readonly Colour[] LevelColours =
    [
        Colour.Hex("#ff7f8e"),
        Colour.Hex("#2fc4b2"),
        Colour.Hex("#55b2ff"),
        Colour.Hex("#b388ff"),
    ];

    /// <summary>
    /// Holds until the first tile is selected. OnSelected clears it for good, so later boards built
    /// by this controller get no finger.
    /// </summary>
    private bool isInitialTutorial = true;
    private RoadHint? gestureHint;

    public IReadOnlyList<KazuKazoeMichiTile> AllTiles { get; private set; } = [];

    protected override string Rider => "fawn";

    protected override float LineWidth => 76;

    protected override Colour LineColour => KazuKazoeMichiTile.Road;

    private LevelData Level => Board.Level;

    /// <summary>
    /// LevelData clamps the level to 1 to 4, so the index stays within the four colours; level 4
    /// reads LevelColours[3].
    /// </summary>
    private Colour LevelColour => LevelColours[Level.level - 1];

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_green", "panel_cream");
        SetScene("autumn", "#e0823f", "doe");
        ShowExample(card);
    }

    protected override KazuKazoeMichiBoard Read(JsonMap question) => new(new LevelData(question));

    protected override void Build(Node field, CellPen pen)
    {
        AllTiles =
        [
            .. Board.Grid.Cells.Select(tile => KazuKazoeMichiTile.Create(field, Cells.At(tile), Board.Grid.IsEven(tile))),
        ];
        // Only a preset with the map's highest number is given a roof colour, which makes it the
        // house; the others pass null and get a stone.
        foreach (var tile in Board.Grid.Cells.Where(Level.IsPreset))
            AllTiles[tile]
                .InitializePreset(Level.tileNums[tile], Level.tileNums[tile] == Level.endNumberTile ? LevelColour : null);
        var start = Level.startTileIndex;
        // The board's constructor has already put the start on its path, so its tile is paved here
        // by hand.
        AllTiles[start].SetSelectedNumber(LevelData.startNumberTile, Direction.Left);
        // The start shows 1 and the count is 1, so it is painted as the head and then set back to
        // normal size, since no pen rests on it yet.
        OnTileLeft(start);
        // The start may be the last cell of the grid; the finger then points to the cell before
        // it. On nine cells, start 8 gives 7.
        var beside = start + 1 < Board.Grid.Count ? start + 1 : start - 1;
        gestureHint = isInitialTutorial && isSortingNumOne ? RoadHint.Create(field, Cells.At(start), Cells.At(beside).X) : null;
        pen.Entered += OnTileSelected;
        pen.Left += OnTileLeft;
    }

    protected override void OnSelected(int tile)
    {
        // The path already holds the new tile, so the count is this tile's own number. The
        // direction reads the last two places of the path, which exist because the start is always
        // there first.
        AllTiles[tile].SetSelectedNumber(Board.CurrentSelectedNumber, GetTileDirectionToLastTile());
        Play("connected");
        Onlooker?.Calm();
        isInitialTutorial = false;
        gestureHint?.Node.SetActive(false);
        UpdateTileDesigns();
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        // The tiles are released before the repaint, so that they turn white and the new last tile
        // is found as the head.
        foreach (var tile in released)
            AllTiles[tile].ResetSelectedTile();
        UpdateTileDesigns();
    }

    protected override void Celebrate(int tile, float delay)
    {
        Line.Colour = LevelColour;
        AllTiles[tile].ClearedAnimation(LevelColour, delay);
    }

    /// <summary>A short road that takes a bend to reach its house at the right count.</summary>
    private void ShowExample(Node card)
    {
        // On three columns this goes down, right, up and right. It reaches tile 2 as number 5,
        // where the straight way 0, 1, 2 would arrive there at 3.
        int[] road = [0, 3, 4, 1, 2];
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ShowExample(card, cells, road);
        var tiles = cells
            .Grid.Cells.Select(tile => KazuKazoeMichiTile.Create(example, cells.At(tile), cells.Grid.IsEven(tile)))
            .ToList();
        tiles[road[0]].InitializePreset(1, roof: null);
        tiles[road[^1]].InitializePreset(road.Length, LevelColours[0]);
        foreach (var (place, tile) in road.Index())
        {
            // Every tile is painted against the full length 5, so only the last one looks like the
            // head and the first four look passed.
            tiles[tile].SetSelectedNumber(place + 1, Direction.Left);
            tiles[tile].UpdateTileDesign(road.Length);
        }
    }

    private void OnTileSelected(int tile)
    {
        // Painting comes before Enter, so a pen that returns to the head makes it grow again even
        // though the path doesn't change.
        AllTiles[tile].UpdateTileDesign(Board.CurrentSelectedNumber);
        // Only a tile that is already on the road sounds here; a new one gets its sound from
        // OnSelected.
        if (Board.Holds(tile))
            Play(tile == Level.startTileIndex ? "start" : "connected");
        // The alert is for a free tile that was refused while a preset holds the next count. With
        // four tiles laid and a preset 5 on the map, a free tile makes the 5 blink.
        if (Enter(tile) || Board.Holds(tile) || Level.IsPreset(tile) || !Board.DueTiles.Any())
            return;
        foreach (var due in Board.DueTiles)
            AllTiles[due].WrongWayAlertAnimation();
        Play("blink");
        Onlooker?.Startle();
    }

    private void OnTileLeft(int tile)
    {
        // A solved road keeps its tiles enlarged by Celebrate; shrinking the last one as the pen
        // leaves would spoil that.
        if (Board.IsSolved)
            return;
        AllTiles[tile].UpdateTileDesign(Board.CurrentSelectedNumber);
        AllTiles[tile].ScaleBack();
    }

    private void UpdateTileDesigns()
    {
        foreach (var tile in AllTiles)
            tile.UpdateTileDesign(Board.CurrentSelectedNumber);
    }

    /// <summary>Rows come first: on a map of one column the tile above is also the one before.</summary>
    private Direction GetTileDirectionToLastTile() =>
        (Board.Path[^1] - Board.Path[^2]) switch
        {
            var step when step == Board.Grid.Columns => Direction.Top,
            var step when step == -Board.Grid.Columns => Direction.Bottom,
            1 => Direction.Left,
            _ => Direction.Right,
        };
}
