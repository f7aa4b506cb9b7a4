namespace Games.ConnectInOrder;

/// <summary>What a question says of each node.</summary>
/// <param name="answerArray">In reading order. Number 0 is a plain dot.</param>
public sealed record LevelData(CellGrid Grid, IReadOnlyList<(int Group, int Number)> answerArray)
{
    public const int NoGroup = -1,
        Groups = 5;

    private const int FewestRows = 2,
        LongestSide = 6;

    /// <exception cref="FormatException">A cell is no pair of group and number, or the board has none of the nine sizes.</exception>
    public static LevelData Read(JsonMap question)
    {
        var rows = question.List("array").ConvertAll(row => AsList(row).ConvertAll(ReadCell));
        var grid = new CellGrid(rows.LastOrDefault()?.Count ?? 0, rows.Count);
        if (rows.Exists(row => row.Count != grid.Columns))
            throw new FormatException("The rows of the board differ in length.");
        if (grid.Rows < FewestRows || grid.Columns > LongestSide || grid.Columns - grid.Rows is not (0 or 1))
            throw new FormatException($"There is no board of the size {grid.Columns}x{grid.Rows}.");
        return new(grid, [.. rows.SelectMany(row => row)]);
    }

    private static List<object?> AsList(object? value) =>
        value as List<object?> ?? throw new FormatException("\"array\" must hold lists of lists.");

    private static (int Group, int Number) ReadCell(object? cell) =>
        AsList(cell).ConvertAll(Question.ParseInt) is [var group and >= NoGroup and < Groups, var number and >= 0, ..]
            ? (group, number)
            : throw new FormatException($"A cell must be a group from {NoGroup} to {Groups - 1} and a number.");
}
