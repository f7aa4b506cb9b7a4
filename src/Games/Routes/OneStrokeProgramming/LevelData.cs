using Games.Kit.Dots;

namespace Games.OneStrokeProgramming;

public enum TileTypes
{
    Empty,
    LightBulb,
    Start,
}

/// <summary>A question: a square map, row by row, and the pieces that lie in the tray.</summary>
public sealed record LevelData(int map_dimensions, int[] map, string[] pieces)
{
    private const int LargestMap = 12;

    /// <summary>Of several starts the last one counts.</summary>
    public Dot Start => CellOf(Array.LastIndexOf(map, (int)TileTypes.Start));

    /// <summary>All that has a tile, also those of unknown codes.</summary>
    public IEnumerable<Dot> Tiles => Enumerable.Range(0, map.Length).Select(CellOf).Where(cell => this[cell] != TileTypes.Empty);

    public IEnumerable<Dot> Bulbs => Tiles.Where(cell => this[cell] == TileTypes.LightBulb);

    /// <summary>Beyond the map all is empty.</summary>
    public TileTypes this[Dot cell] =>
        cell.X >= 0 && cell.X < map_dimensions
            ? (TileTypes)map.ElementAtOrDefault(cell.Y * map_dimensions + cell.X)
            : TileTypes.Empty;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static LevelData Read(JsonMap question)
    {
        var data = new LevelData(question.Int("map_dimensions"), [.. question.Ints("map")], [.. question.Texts("pieces")]);
        if (data.map_dimensions is < 1 or > LargestMap || data.map.Length > data.map_dimensions * data.map_dimensions)
            throw new FormatException($"The map must fit a square of \"map_dimensions\", 1 to {LargestMap}.");
        return data.map.Contains((int)TileTypes.Start) ? data : throw new FormatException("The map has no start.");
    }

    /// <exception cref="FormatException">A code means no piece.</exception>
    public List<Command> Commands() => [.. pieces.Select(Command.Parse)];

    public bool IsOnPath(Dot cell) => this[cell] is TileTypes.LightBulb or TileTypes.Start;

    private Dot CellOf(int index) => new(index % map_dimensions, index / map_dimensions);
}
