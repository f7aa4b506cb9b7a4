using Games.Kit.Solids;

namespace Games.Projection;

/// <summary>A stack and its wall on one grid: (0, 0) is the wall's lower left tile, and the stack's front row lies at z = 0.</summary>
public readonly struct LevelData
{
    private const int LargestWall = 30;

    private readonly List<bool[]> fake_tiles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public LevelData(JsonMap question)
    {
        sortingnum = question.Int("sortingnum");
        fake_tiles = CubeRows.Read(question.GetValueOrDefault("fakepanel"));
        TilesRow = IsBlockCanThoughQuestion() ? question.Int("tiles_row") : fake_tiles.Count;
        var blocks = question.List("cubes").ConvertAll(CubeRows.Read);
        var widths = blocks.SelectMany(rows => rows).Select(cells => cells.Length).Distinct().ToList();
        if (widths is not [var width] || Math.Max(width, blocks.Count) > TilesRow || TilesRow > LargestWall)
            throw new FormatException($"\"cubes\" must have rows of one length and fit a wall of up to {LargestWall} rows.");
        var corner = HolePosition = new Cube((TilesRow - width) / 2, (TilesRow - blocks.Count) / 2, 0);
        Stack = new CubeFigure(
            from layer in blocks.Index()
            from row in layer.Item.Index()
            from cell in row.Item.Index()
            where cell.Item
            select corner + new Cube(cell.Index, layer.Index, -row.Index)
        );
        Outline = new FlatFigure(Stack.Cubes.Select(cube => (cube.X, cube.Y)));
        Hole = IsBlockCanThoughQuestion() ? Outline : CubeRows.Hole(fake_tiles);
    }

    public int sortingnum { get; }

    public int TilesRow { get; }

    /// <summary>The wall's column and row at which the stack begins.</summary>
    public Cube HolePosition { get; }

    public CubeFigure Stack { get; }

    public FlatFigure Outline { get; }

    public FlatFigure Hole { get; }

    public bool IsBlockCanThoughQuestion() => fake_tiles.Count == 0;

    /// <summary>The cubes that have a tile ahead of them.</summary>
    public List<Cube> Blocked()
    {
        var gaps = Hole.Cells;
        return [.. Stack.Cubes.Where(cube => !gaps.Contains((cube.X, cube.Y)))];
    }
}
