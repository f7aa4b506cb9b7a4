namespace Games.ShareCherries;

/// <summary>The more bunches, the larger the tree.</summary>
public static class ShareCherriesTree
{
    private static readonly Vector2 Crown = new(0, 70),
        Pitch = new(166, 142);

    /// <summary>For each number of bunches, how many hang in each row.</summary>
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

    public static string PictureName(int bunches) => $"tree_{Math.Min((bunches - 1) / 2, 3)}";

    public static IEnumerable<Vector2> Branches(int bunches) =>
        from row in Rows[bunches - 1].Index()
        from column in Enumerable.Range(0, row.Item)
        select Crown + new CellField(row.Item, Rows[bunches - 1].Length, 1).At(column, row.Index) * Pitch;
}
