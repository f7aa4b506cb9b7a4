using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

/// <summary>Paving the fawn's way home, counting each tile, so that every stone is reached at its number.</summary>
public sealed class KazuKazoeMichiController : PathGame<KazuKazoeMichiBoard>
{
    public const float RoadWidth = 76;

    /// <summary>Of the roof and of the finished road, by level.</summary>
    public static readonly Colour[] LevelColours =
    [
        Colour.Hex("#ff7f8e"),
        Colour.Hex("#2fc4b2"),
        Colour.Hex("#55b2ff"),
        Colour.Hex("#b388ff"),
    ];

    private bool isInitialTutorial = true;
    private RoadHint? gestureHint;

    public IReadOnlyList<KazuKazoeMichiTile> AllTiles { get; private set; } = [];

    protected override string Rider => "fawn";

    protected override float LineWidth => RoadWidth;

    protected override Colour LineColour => KazuKazoeMichiTile.Road;

    private LevelData Level => Board.Level;

    private Colour LevelColour => LevelColours[Level.level - 1];

    protected override KazuKazoeMichiBoard Read(JsonMap question) => new(new LevelData(question));

    protected override void Build(Node field, CellPen pen)
    {
        AllTiles =
        [
            .. Board.Grid.Cells.Select(tile => KazuKazoeMichiTile.Create(field, Cells.At(tile), Board.Grid.IsEven(tile))),
        ];
        foreach (var tile in Board.Grid.Cells.Where(Level.IsPreset))
            AllTiles[tile]
                .InitializePreset(Level.tileNums[tile], Level.tileNums[tile] == Level.endNumberTile ? LevelColour : null);
        var start = Level.startTileIndex;
        AllTiles[start].SetSelectedNumber(LevelData.startNumberTile, Direction.Left);
        OnTileLeft(start);
        var beside = start + 1 < Board.Grid.Count ? start + 1 : start - 1;
        gestureHint = isInitialTutorial && isSortingNumOne ? RoadHint.Create(field, Cells.At(start), Cells.At(beside).X) : null;
        pen.Entered += OnTileSelected;
        pen.Left += OnTileLeft;
    }

    protected override void OnSelected(int tile)
    {
        AllTiles[tile].SetSelectedNumber(Board.CurrentSelectedNumber, GetTileDirectionToLastTile());
        Play("connected");
        Onlooker?.Calm();
        isInitialTutorial = false;
        gestureHint?.Node.SetActive(false);
        UpdateTileDesigns();
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        foreach (var tile in released)
            AllTiles[tile].ResetSelectedTile();
        UpdateTileDesigns();
    }

    protected override void Celebrate(int tile, float delay)
    {
        Line.Colour = LevelColour;
        AllTiles[tile].ClearedAnimation(LevelColour, delay);
    }

    private void OnTileSelected(int tile)
    {
        AllTiles[tile].UpdateTileDesign(Board.CurrentSelectedNumber);
        if (Board.Holds(tile))
            Play(tile == Level.startTileIndex ? "start" : "connected");
        if (Enter(tile) || Board.Holds(tile) || Level.IsPreset(tile) || !Board.DueTiles.Any())
            return;
        foreach (var due in Board.DueTiles)
            AllTiles[due].WrongWayAlertAnimation();
        Play("blink");
        Onlooker?.Startle();
    }

    private void OnTileLeft(int tile)
    {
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
