namespace Games.Logic;

/// <summary>For questions whose "board" is a square of whole numbers, and whose "count" tells how many moves the child has.</summary>
public static class NumberBoard
{
    private const int SmallestSide = 3;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static (CellGrid Grid, int[] Values, int Count) Read(JsonMap question, int largestSide)
    {
        int[] values = [.. question.Texts("board").SelectMany(row => row.Split(',')).Select(Parse)];
        var count = question.Int("count");
        if (count < 1)
            throw new FormatException("\"count\" must be 1 or more.");
        return (CellGrid.Square(values.Length, SmallestSide, largestSide), values, count);
    }

    /// <summary>The question's keys for such a board.</summary>
    public static JsonMap Write(CellGrid grid, IEnumerable<int> values, int count) =>
        new()
        {
            ["board"] = values.Chunk(grid.Columns).Select(object? (row) => string.Join(',', row)).ToList(),
            ["count"] = count,
        };

    private static int Parse(string cell) =>
        int.TryParse(cell, out var value) ? value : throw new FormatException($"The cell \"{cell}\" is no whole number.");
}
