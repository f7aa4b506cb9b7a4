namespace Games.Numbers;

/// <summary>Where up to nine things hang in a tree.</summary>
public static class TreeCrown
{
    /// <summary>For each number of things, how many hang in each row.</summary>
    private static readonly int[][] Rows =
    [
        [1],
        [2],
        [1, 2],
        [2, 2],
        [2, 3],
        [3, 3],
        [2, 3, 2],
        [3, 3, 2],
        [3, 3, 3],
    ];

    public static IEnumerable<Vector2> Places(int count, Vector2 middle, Vector2 pitch) =>
        from row in Rows[count - 1].Index()
        from column in Enumerable.Range(0, row.Item)
        select middle + new CellField(row.Item, Rows[count - 1].Length, 1).At(column, row.Index) * pitch;
}
