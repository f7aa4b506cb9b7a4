using System.Globalization;

namespace Games.AroundTheWorld;

/// <summary>Regions on a grid of cells: which of them touch, where they end, and where a figure has room to stand.</summary>
public sealed class RegionMap
{
    public const int StartId = 0,
        GoalId = 1,
        NoRegion = -1;

    private const int MostRows = 12,
        MostColumns = 16,
        LargestMarker = 3;

    private readonly int[] field;
    private readonly SortedSet<int>[] connected;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public RegionMap(JsonMap question)
    {
        var rows = question.List("field").ConvertAll(row => row as List<object?> ?? []);
        Grid = new CellGrid(rows.FirstOrDefault()?.Count ?? 0, rows.Count);
        if (Grid.Rows > MostRows || Grid.Columns > MostColumns || rows.Exists(row => row.Count < Grid.Columns))
            throw new FormatException($"The field needs rows of one length, {MostRows} by {MostColumns} at most.");
        field = [.. rows.SelectMany(row => row.Take(Grid.Columns)).Select(ReadId)];
        NumRegions = field.Where(id => id != NoRegion).Distinct().Count();
        if (NumRegions <= GoalId || field.Any(id => id < NoRegion || id >= NumRegions))
            throw new FormatException("The regions must be numbered from 0 without gaps, with a start and a goal among them.");
        connected =
        [
            .. Regions.Select(id => new SortedSet<int>(
                CellsOf(id).SelectMany(Grid.Neighbours).Select(cell => field[cell]).Except([id, NoRegion])
            )),
        ];
    }

    public CellGrid Grid { get; }
    public int NumRegions { get; }

    public IEnumerable<int> Regions => Enumerable.Range(0, NumRegions);

    public IEnumerable<int> CellsOf(int region) => Grid.Cells.Where(cell => field[cell] == region);

    public IReadOnlySet<int> Neighbours(int region) => connected[region];

    public int GetRegion(int i, int j) => Grid.At(j, i) is { } cell ? field[cell] : NoRegion;

    /// <summary>The side of the largest square, up to three cells, that every region holds.</summary>
    public int MarkerSize() =>
        Enumerable.Range(1, LargestMarker).Last(size => Regions.All(region => Squares(region, size).Count > 0));

    /// <returns>The upper left cell of the region's square that lies nearest to the middle of all its squares.</returns>
    public int GetCenterPosition(int region, int size)
    {
        var squares = Squares(region, size);
        var row = (squares.Min(Grid.Row) + squares.Max(Grid.Row)) / 2;
        var column = (squares.Min(Grid.Column) + squares.Max(Grid.Column)) / 2;
        return squares.MinBy(cell => Math.Abs(Grid.Row(cell) - row) + Math.Abs(Grid.Column(cell) - column));
    }

    /// <summary>The closed lines around a region, through corners of cells counted from the upper left.</summary>
    public IEnumerable<List<(int X, int Y)>> Outlines(int region)
    {
        var edges = CellsOf(region).SelectMany(cell => Borders(Grid.Row(cell), Grid.Column(cell))).ToList();
        while (edges.Count > 0)
        {
            List<(int X, int Y)> loop = [edges[0].From];
            while (edges.FindIndex(edge => edge.From == loop[^1]) is var next and >= 0)
            {
                loop.Add(edges[next].To);
                edges.RemoveAt(next);
            }
            yield return loop;
        }
    }

    private static int ReadId(object? value) =>
        int.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var id)
            ? id
            : throw new FormatException($"\"{value}\" is no region.");

    /// <summary>The sides of a cell behind which its region ends, clockwise.</summary>
    private IEnumerable<((int X, int Y) From, (int X, int Y) To)> Borders(int i, int j)
    {
        var region = GetRegion(i, j);
        if (GetRegion(i - 1, j) != region)
            yield return ((j, i), (j + 1, i));
        if (GetRegion(i, j + 1) != region)
            yield return ((j + 1, i), (j + 1, i + 1));
        if (GetRegion(i + 1, j) != region)
            yield return ((j + 1, i + 1), (j, i + 1));
        if (GetRegion(i, j - 1) != region)
            yield return ((j, i + 1), (j, i));
    }

    private List<int> Squares(int region, int size) =>
        [.. CellsOf(region).Where(cell => CheckAllIsland(Grid.Row(cell), Grid.Column(cell), size, region))];

    private bool CheckAllIsland(int i, int j, int size, int region) =>
        Enumerable.Range(0, size * size).All(step => GetRegion(i + step / size, j + step % size) == region);
}
