using Games.Kit.Solids;

namespace Games.SymetryFlip;

/// <summary>A flat figure around the pole's pivot, as plain data.</summary>
public sealed class FlipFigure(IEnumerable<Quarter> quarters)
{
    /// <summary>A cell is written as the sum of its quarters: upper 1, right 2, lower 4, left 8.</summary>
    private const string CellCodes = ".123456789abcdef";

    private readonly HashSet<Quarter> quarters = [.. quarters];

    public IReadOnlyCollection<Quarter> Quarters => quarters;

    /// <summary>From the pivot to the farthest corner.</summary>
    public float Radius =>
        quarters.SelectMany(quarter => quarter.Corners).Select(corner => corner.Length()).DefaultIfEmpty().Max();

    /// <summary>The side of the smallest square around the pivot that it can be written in.</summary>
    public int Cells =>
        2
        * (
            quarters.Select(quarter => Math.Max(Math.Abs(quarter.X), Math.Abs(quarter.Y))).DefaultIfEmpty().Max()
                / Quarter.CellSize
            + 1
        );

    /// <param name="rows">From the top, as many as each has cells.</param>
    public static FlipFigure Read(IReadOnlyList<string> rows)
    {
        if (rows.Count == 0 || rows.Count % 2 != 0 || rows.Any(row => row.Length != rows.Count || !row.All(CellCodes.Contains)))
            throw new FormatException($"A figure is a square of an even number of rows, written with \"{CellCodes}\".");
        return new(
            from row in rows.Index()
            from cell in row.Item.Index()
            from quarter in Quarter.OfCell(cell.Index, row.Index, rows.Count).Index()
            where (CellCodes.IndexOf(cell.Item) & 1 << quarter.Index) != 0
            select quarter.Item
        );
    }

    public List<string> Write(int cells)
    {
        char Code(int column, int row) =>
            CellCodes[Quarter.OfCell(column, row, cells).Select((quarter, i) => quarters.Contains(quarter) ? 1 << i : 0).Sum()];
        return
        [
            .. Enumerable
                .Range(0, cells)
                .Select(row => string.Concat(Enumerable.Range(0, cells).Select(column => Code(column, row)))),
        ];
    }

    public FlipFigure KeptBy(Pole pole) => new(quarters.Where(pole.Keeps));

    /// <summary>The kept side and its mirror image; what lay on the other side is gone.</summary>
    public FlipFigure Flipped(Pole pole) =>
        new(quarters.Where(pole.Keeps).SelectMany(quarter => (Quarter[])[quarter, pole.Mirror(quarter)]));

    /// <summary>After one flip at each of these positions.</summary>
    public FlipFigure After(IEnumerable<Pole> poles) =>
        poles.Index().Aggregate(this, (figure, flip) => figure.Flipped(flip.Item.AfterFlips(flip.Index)));

    /// <summary>The quarters that only one of the two has.</summary>
    public int Difference(FlipFigure other) =>
        quarters.Count + other.quarters.Count - 2 * quarters.Count(other.quarters.Contains);

    /// <summary>The closed lines around its parts and holes.</summary>
    public List<List<Vector2>> Outline()
    {
        var edges = new List<(Vector2 From, Vector2 To)>();
        foreach (var corners in quarters.Select(quarter => quarter.Corners))
        {
            for (var i = 0; i < corners.Length; i++)
            {
                var next = corners[(i + 1) % corners.Length];
                if (!edges.Remove((next, corners[i])))
                    edges.Add((corners[i], next));
            }
        }
        return Rings.Join(edges);
    }
}
