namespace Games.Kit.Solids;

/// <summary>Walls and layers of cubes that a question writes as rows like "1,0,1".</summary>
public static class CubeRows
{
    /// <exception cref="FormatException">It is no list of texts.</exception>
    public static List<bool[]> Read(object? rows) =>
        rows is List<object?> list
            ? list.ConvertAll(row =>
                row is string text
                    ? Array.ConvertAll(text.Split(','), cell => cell == "1")
                    : throw new FormatException("A row is a text like \"1,0,1\".")
            )
            : throw new FormatException("\"fakepanel\" and each layer of \"cubes\" must be a list of rows.");

    /// <summary>The gaps of a square wall whose first row is the top one.</summary>
    public static FlatFigure Hole(List<bool[]> wall) =>
        new(
            from row in wall.Index()
            from column in Enumerable.Range(0, wall.Count)
            where !row.Item.ElementAtOrDefault(column)
            select (column, wall.Count - 1 - row.Index)
        );
}
