namespace Games.PaintInOrder;

/// <summary>Where a roller faces, in eighths of a turn clockwise from up.</summary>
public readonly record struct Heading(int Digit)
{
    public const int Count = 8;

    private static readonly (int Columns, int Rows)[] Steps =
    [
        (0, -1),
        (1, -1),
        (1, 0),
        (1, 1),
        (0, 1),
        (-1, 1),
        (-1, 0),
        (-1, -1),
    ];

    public static IEnumerable<Heading> All => Enumerable.Range(0, Count).Select(digit => new Heading(digit));

    public int Degree => 45 * Digit;

    public bool IsDiagonal => Digit % 2 == 1;

    /// <summary>From one cell to the next on the canvas, in cells.</summary>
    public Vector2 Step => new(Steps[Digit].Columns, -Steps[Digit].Rows);

    /// <exception cref="FormatException">It is no digit.</exception>
    public static Heading Read(char digit) =>
        char.IsAsciiDigit(digit) ? new((digit - '0') % Count) : throw new FormatException($"\"{digit}\" is no direction.");

    /// <summary>The form of a board whose cells hold headings as digits, and no other digits.</summary>
    public static string FormOf(CellGrid grid, Func<int, string> marks)
    {
        static string Changed(string cell, Func<int, int> change) =>
            string.Concat(cell.Select(mark => char.IsAsciiDigit(mark) ? (char)('0' + change(mark - '0') % Count) : mark).Order());
        return Forms.OfCells(
            grid.Cells.Select(cell => (grid.Column(cell), grid.Row(cell), Changed(marks(cell), digit => digit))),
            turned: cell => Changed(cell, digit => digit + 2),
            mirrored: cell => Changed(cell, digit => Count - digit)
        );
    }

    public static bool IsBorder(CellGrid grid, int cell) => grid.Neighbours(cell).Length < Ways.All.Count;

    /// <summary>The cells ahead as far as the grid's edge, nearest first.</summary>
    public IEnumerable<int> Ahead(CellGrid grid, int cell)
    {
        while (grid.At(grid.Column(cell) + Steps[Digit].Columns, grid.Row(cell) + Steps[Digit].Rows) is { } next)
            yield return cell = next;
    }

    /// <summary>The cells ahead that lie inside the border.</summary>
    public int[] Across(CellGrid grid, int cell) => [.. Ahead(grid, cell).TakeWhile(next => !IsBorder(grid, next))];
}
