namespace Games.IceFloor;

/// <summary>
/// A rink with walls between its cells. A code begins with "_" for a wall before the cell's row, "|" for one before its column, "L" for both.
/// So a question has one row and one column more than the rink: they carry the last walls.
/// </summary>
public sealed class IceFloorBoard : IceBoard
{
    private readonly CellCodes codes;

    public IceFloorBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("puzzle"));
        Grid = new CellGrid(codes.Grid.Columns - 1, codes.Grid.Rows - 1);
        Player = Find("start", code => Names(code, 'P'));
        Goal = Find("goal", code => Names(code, 'G') && !Names(code, 'P'));
    }

    /// <summary>Each wall once, by a cell that it touches.</summary>
    public IEnumerable<(int Cell, Direction Side)> Walls =>
        from cell in Grid.Cells
        from side in Ways.All
        where (side is Direction.Up or Direction.Left || Grid.Next(cell, side) is null) && IsBlocked(cell, side)
        select (cell, side);

    public override bool HasFloor(int cell) => CodeAt(cell) != "1";

    public override bool IsBlocked(int cell, Direction way) =>
        way switch
        {
            Direction.Up => CodeAt(cell) is ['_' or 'L', ..],
            Direction.Down => CodeAt(cell, rowsOn: 1) is ['_' or 'L', ..],
            Direction.Left => CodeAt(cell) is ['|' or 'L', ..],
            _ => CodeAt(cell, columnsOn: 1) is ['|' or 'L', ..],
        };

    private static bool Names(string code, char mark) => code.IndexOf(mark) is 0 or 1;

    private string CodeAt(int cell, int columnsOn = 0, int rowsOn = 0) =>
        codes[(Grid.Row(cell) + rowsOn) * codes.Grid.Columns + Grid.Column(cell) + columnsOn];

    private int Find(string what, Predicate<string> fits)
    {
        var written = codes.Last(what, fits);
        return Grid.At(codes.Grid.Column(written), codes.Grid.Row(written))
            ?? throw new FormatException($"The {what} lies beside the rink.");
    }
}
