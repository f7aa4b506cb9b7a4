namespace Games.ColorPuzzle;

public enum TileType
{
    Rotatable,
    Fixed,

    /// <summary>Not drawn; its corner colours are shown beside the tiles that it touches.</summary>
    Guide,
    Hidden,
}

public enum TileOption
{
    Upward,
    Downward,
    None,
}

/// <summary>A tile with a colour in each corner, counted clockwise. Tiles are numbered from 1 in reading order; 0 is no tile.</summary>
public abstract record TileBase(int TileId, TileType TileType, TileOption TileOption, string CornerColors)
{
    public const char NoColor = '-',
        Placeholder = '!';

    /// <summary>The clockwise steps turned so far.</summary>
    public int OriginShift { get; init; }

    public float ClickRotationAngle => -360f / CornerColors.Length;

    /// <summary>For the top, left, right and bottom neighbour: which of its corners touch which of this tile's.</summary>
    protected abstract (int Own, int Its)[][] Touching { get; }

    public static int TopTileId(int id, int col) => Math.Max(0, id - col);

    public static int LeftTileId(int id, int col) => id % col == 1 ? 0 : id - 1;

    public static int RightTileId(int id, int col) => id % col == 0 ? 0 : id + 1;

    public static int BottomTileId(int id, int col, int row) => id + col > col * row ? 0 : id + col;

    /// <summary>Where its corners lie on the lattice that all tiles share, with Y growing downward.</summary>
    public (int X, int Y)[] Corners(int col) => CornersAt((TileId - 1) % col, (TileId - 1) / col);

    public string CurrentRotation() => CornerColors[^OriginShift..] + CornerColors[..^OriginShift];

    public TileBase Turned(int steps = 1) => this with { OriginShift = (OriginShift + steps) % CornerColors.Length };

    public char[] GetGuideColors(IReadOnlyDictionary<int, TileBase> tilesData, int col, int row)
    {
        var colors = new string(NoColor, CornerColors.Length).ToCharArray();
        int[] neighbours =
        [
            TopTileId(TileId, col),
            LeftTileId(TileId, col),
            RightTileId(TileId, col),
            BottomTileId(TileId, col, row),
        ];
        foreach (var (id, corners) in neighbours.Zip(Touching))
        {
            if (tilesData.GetValueOrDefault(id) is not { TileType: TileType.Guide } guide)
                continue;
            foreach (var (own, its) in corners)
                colors[own] = guide.CornerColors[its];
        }
        return colors;
    }

    protected abstract (int X, int Y)[] CornersAt(int x, int y);
}

/// <summary>Its first corner is the upper left.</summary>
public sealed record Square(int TileId, TileType TileType, TileOption TileOption, string CornerColors)
    : TileBase(TileId, TileType, TileOption, CornerColors)
{
    protected override (int Own, int Its)[][] Touching =>
        [
            [(0, 3), (1, 2)],
            [(0, 1), (3, 2)],
            [(1, 0), (2, 3)],
            [(3, 0), (2, 1)],
        ];

    protected override (int X, int Y)[] CornersAt(int x, int y) => [(x, y), (x + 1, y), (x + 1, y + 1), (x, y + 1)];
}

/// <summary>Its first corner is the left one. Across, a step of the lattice is half a side.</summary>
public sealed record Triangle(int TileId, TileType TileType, TileOption TileOption, string CornerColors)
    : TileBase(TileId, TileType, TileOption, CornerColors)
{
    protected override (int Own, int Its)[][] Touching =>
        TileOption switch
        {
            TileOption.Upward =>
            [
                [(1, 2)],
                [(1, 1), (0, 2)],
                [(1, 0), (2, 2)],
                [(0, 0), (2, 1)],
            ],
            TileOption.Downward =>
            [
                [(0, 0), (1, 2)],
                [(0, 1), (2, 2)],
                [(1, 1), (2, 0)],
                [(2, 1)],
            ],
            _ => [],
        };

    protected override (int X, int Y)[] CornersAt(int x, int y) =>
        TileOption == TileOption.Downward ? [(x - 1, y), (x + 1, y), (x, y + 1)] : [(x - 1, y + 1), (x, y), (x + 1, y + 1)];
}
