namespace Games.Tiles;

/// <summary>Tiles in rows, and the paths between them. A path is written once and joins its ends both ways.</summary>
/// <typeparam name="TTile">What the game makes of a cell's text.</typeparam>
public sealed class TileMap<TTile>
{
    private readonly ILookup<TilePosition, TilePosition> joined;

    /// <param name="rows">Cells between commas.</param>
    /// <param name="cutsLongRows">Cells beyond the length of the first row are left out.</param>
    /// <exception cref="FormatException">There are no rows or no paths, or a path cannot be read.</exception>
    public TileMap(List<string> rows, List<string> paths, Func<string, TTile> read, bool cutsLongRows = false)
    {
        if (rows.Count == 0)
            throw new FormatException("The question has no maze.");
        if (paths.Count == 0)
            throw new FormatException("The maze has no path.");
        var cells = rows.ConvertAll(row => row.Split(','));
        Grid = new CellGrid(cells[0].Length, cells.Count);
        Tiles = cells
            .Select(row => cutsLongRows ? row.Take(Grid.Columns) : row)
            .SelectMany((row, y) => row.Select((cell, x) => (new TilePosition(x, y), read(cell))))
            .ToDictionary();
        Paths = paths.ConvertAll(ReadPath);
        joined = Paths
            .Concat(Paths.Select(path => (Start: path.End, End: path.Start)))
            .ToLookup(path => path.Start, path => path.End);
    }

    /// <summary>As wide as the first row.</summary>
    public CellGrid Grid { get; }

    /// <summary>In reading order.</summary>
    public IReadOnlyDictionary<TilePosition, TTile> Tiles { get; }

    /// <summary>A path starts at its left end; an upright one at the end written second.</summary>
    public IReadOnlyList<(TilePosition Start, TilePosition End)> Paths { get; }

    public TTile this[TilePosition tile] => Tiles[tile];

    public IEnumerable<TilePosition> Joined(TilePosition tile) => joined[tile];

    /// <summary>The last tile in reading order that fits.</summary>
    /// <param name="what">Its name for the complaint: "start", "goal".</param>
    /// <exception cref="FormatException">There is none.</exception>
    public TilePosition Last(string what, Predicate<TTile> fits) =>
        Tiles.Where(tile => fits(tile.Value)).ToList() is [.., var last]
            ? last.Key
            : throw new FormatException($"The maze has no {what}.");

    /// <summary>For <see cref="Forms.OfCells"/>. A path is a mark near each of its ends, which tells two crossing ones apart.</summary>
    public IEnumerable<(int X, int Y, string What)> Parts() =>
        Tiles
            .Select(tile => (4 * tile.Key.X, 4 * tile.Key.Y, $"{tile.Value}"))
            .Concat(joined.SelectMany(ends => ends.Select(far => (3 * ends.Key.X + far.X, 3 * ends.Key.Y + far.Y, "path"))));

    private (TilePosition Start, TilePosition End) ReadPath(string text)
    {
        if (text.Length < 5)
            throw new FormatException($"\"{text}\" is no path.");
        var (first, second) = (new TilePosition(text[0] - '0', text[1] - '0'), new TilePosition(text[3] - '0', text[4] - '0'));
        if (!Tiles.ContainsKey(first) || !Tiles.ContainsKey(second))
            throw new FormatException($"The path \"{text}\" leaves the board.");
        return first.X >= second.X ? (second, first) : (first, second);
    }
}
