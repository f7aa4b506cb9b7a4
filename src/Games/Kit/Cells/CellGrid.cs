namespace Games.Kit;

/// <summary>The cells of a board, numbered row by row from the upper left.</summary>
public readonly record struct CellGrid(int Columns, int Rows)
{
    public int Count => Columns * Rows;

    public IEnumerable<int> Cells => Enumerable.Range(0, Count);

    /// <summary>For a question that lists only its cells.</summary>
    /// <exception cref="FormatException">So many cells make no square with a side in this range.</exception>
    public static CellGrid Square(int count, int smallestSide, int largestSide) =>
        (int)Math.Sqrt(count) is var side && side * side == count && side >= smallestSide && side <= largestSide
            ? new(side, side)
            : throw new FormatException($"{count} cells make no square with a side of {smallestSide} to {largestSide}.");

    public int Column(int cell) => cell % Columns;

    public int Row(int cell) => cell / Columns;

    /// <summary>One colour of a chessboard; the upper left cell has it.</summary>
    public bool IsEven(int cell) => (Column(cell) + Row(cell)) % 2 == 0;

    /// <returns>Null outside the board.</returns>
    public int? At(int column, int row) =>
        column >= 0 && column < Columns && row >= 0 && row < Rows ? row * Columns + column : null;

    /// <returns>Null beyond the board's edge.</returns>
    public int? Next(int cell, Direction way)
    {
        var (columns, rows) = way.Step();
        return At(Column(cell) + columns, Row(cell) + rows);
    }

    /// <summary>The cells that share a side with it.</summary>
    public int[] Neighbours(int cell)
    {
        var grid = this;
        return [.. Ways.All.Select(way => grid.Next(cell, way)).OfType<int>()];
    }
}
