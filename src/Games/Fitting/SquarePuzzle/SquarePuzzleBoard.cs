/*
 * Reads a square field and keeps the laid rectangles by colour number. A value above 0 is a
 * number, 0 a plain cell and anything lower a missing one. Callers test a rectangle with
 * CheckCorrectRect, clear what ColorsUnder names and only then call Lay, which does not check the
 * plot itself; CheckFinished relies on that order.
 */
namespace Games.SquarePuzzle;

/// <summary>A grid with numbers, and the rectangles that have been drawn on it. Only valid ones are kept.</summary>
public sealed class SquarePuzzleBoard
{
    public const int NoCell = -1;

    private static readonly char[] delemeters = [' ', ','];

    private readonly int[] nums;
    private readonly bool[] isHidden;
    private readonly Dictionary<int, Plot> plots = [];

    /// <summary>The question lists its columns from the left, each from the bottom up.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public SquarePuzzleBoard(JsonMap question)
    {
        var isText = question.ContainsKey("newJson");
        var columns = question.List("field").ConvertAll(column => isText ? ReadText(column) : ReadList(column));
        var side = columns.Count;
        if (side == 0 || columns.Exists(column => column.Count < side))
            throw new FormatException("\"field\" must hold a square of values.");
        Grid = new CellGrid(side, side);
        // Rows count from the top but columns are listed upward: with 3 rows, row 0 reads entry 2.
        // Surplus entries are ignored.
        var values = Grid.Cells.Select(cell => columns[Grid.Column(cell)][side - 1 - Grid.Row(cell)]).ToArray();
        nums = Array.ConvertAll(values, value => value.Number);
        // A "?" without a number above 0 hides nothing.
        isHidden = Array.ConvertAll(values, value => value.IsHidden && value.Number > 0);
    }

    public CellGrid Grid { get; }

    public bool HasNumber(int cell) => nums[cell] > 0;

    public int NumberOf(int cell) => nums[cell];

    public bool IsHidden(int cell) => isHidden[cell];

    public bool ExistPanel(int cell) => nums[cell] > NoCell;

    public bool CheckAllActive(Plot plot) => plot.Cells(Grid).All(ExistPanel);

    /// <summary>
    /// Two numbered cells are enough to fail, hence Take(2). A hidden number accepts any area,
    /// while a shown 4 needs exactly 4 cells.
    /// </summary>
    public bool CheckCorrectRect(Plot plot) =>
        CheckAllActive(plot)
        && plot.Cells(Grid).Where(HasNumber).Take(2).ToList() is [var cell]
        && (isHidden[cell] || nums[cell] == plot.Area);

    /// <summary>
    /// Comparing areas is enough, since laid rectangles neither overlap nor reach over missing
    /// cells.
    /// </summary>
    public bool CheckFinished() => plots.Values.Sum(plot => plot.Area) == Grid.Cells.Count(ExistPanel);

    /// <summary>The lowest colour number that is free.</summary>
    public int GetNextColor() => Enumerable.Range(1, plots.Count + 1).First(color => !plots.ContainsKey(color));

    /// <summary>
    /// The result is a new list, so the caller can clear colours while going through it.
    /// </summary>
    public List<int> ColorsUnder(Plot plot) => [.. plots.Where(laid => laid.Value.Overlaps(plot)).Select(laid => laid.Key)];

    public void ClearColor(int color) => plots.Remove(color);

    /// <summary>For a valid rectangle on cells that are clear.</summary>
    public void Lay(Plot plot, int color) => plots.Add(color, plot);

    /// <summary>
    /// "4?" gives a hidden 4, and text that is no number gives 0, a plain cell.
    /// </summary>
    private static List<(int Number, bool IsHidden)> ReadText(object? column) =>
        [
            .. (column as string ?? throw new FormatException("With \"newJson\", \"field\" must hold texts."))
                .Split(delemeters, StringSplitOptions.RemoveEmptyEntries)
                .Select(value => (int.TryParse(value.TrimEnd('?'), out var number) ? number : 0, value.EndsWith('?'))),
        ];

    private static List<(int Number, bool IsHidden)> ReadList(object? column) =>
        (column as List<object?> ?? throw new FormatException("\"field\" must hold lists.")).ConvertAll(value =>
            (Question.ParseInt(value), false)
        );
}
