using Games.Kit.Dots;

namespace Games.SquarePuzzle;

/// <summary>A rectangle of cells, its last column and row included. Rows count from the top.</summary>
public readonly record struct Plot(int Left, int Top, int Right, int Bottom)
{
    public int Columns => Right - Left + 1;
    public int Rows => Bottom - Top + 1;
    public int Area => Columns * Rows;
    public Plot LowerLeft => new(Left, Bottom, Left, Bottom);

    public static Plot Of(CellGrid grid, int cell) => new(grid.Column(cell), grid.Row(cell), grid.Column(cell), grid.Row(cell));

    /// <summary>All that have this cell at their upper left.</summary>
    public static IEnumerable<Plot> From(CellGrid grid, int cell) =>
        grid
            .Cells.Where(last => last >= cell && grid.Column(last) >= grid.Column(cell))
            .Select(last => Of(grid, cell).With(Of(grid, last)));

    /// <summary>Reads what <see cref="ToString"/> writes.</summary>
    public static Dot[] ParseCorners(string text) => Array.ConvertAll(text.Split('-'), Dot.Parse);

    /// <summary>The smallest that holds both.</summary>
    public Plot With(Plot other) =>
        new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    public bool Overlaps(Plot other) => Left <= other.Right && other.Left <= Right && Top <= other.Bottom && other.Top <= Bottom;

    public IEnumerable<int> Cells(CellGrid grid)
    {
        for (var row = Top; row <= Bottom; row++)
        for (var column = Left; column <= Right; column++)
            yield return row * grid.Columns + column;
    }

    public override string ToString() => $"{Left},{Top}-{Right},{Bottom}";
}
