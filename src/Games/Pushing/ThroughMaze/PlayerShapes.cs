namespace Games.ThroughMaze;

/// <summary>The pieces by "playertype": their cells as offsets from the anchor, which not every piece covers.</summary>
public static class PlayerShapes
{
    /// <summary>Each cell is two digits, column and row. Their order decides which side a piece leaves by when two are open.</summary>
    private static readonly string[] Written =
    [
        "00",
        "00 10",
        "00 10 20",
        "00 01 11",
        "00 10 01 11",
        "00 01 11 21",
        "00 10 20 30",
        "10 01 11 21",
        "00 10 20 30 40",
        "00 10 20 30 31",
        "00 10 20 30 21",
        "00 10 20 11 12",
        "00 10 20 01 02",
        "00 10 20 01 21",
        "20 01 11 21 02",
        "10 01 11 21 12",
        "20 11 21 02 12",
        "00 10 20 21 31",
        "10 01 11 21 22",
        "00 01 11 02 12",
    ];

    private static readonly (int X, int Y)[][] All = Array.ConvertAll(
        Written,
        shape => shape.Split(' ').Select(cell => (cell[0] - '0', cell[1] - '0')).ToArray()
    );

    public static int Count => All.Length;

    /// <exception cref="FormatException">There is no such piece.</exception>
    public static (int X, int Y)[] GetPlayerPosList(int playerType) =>
        All.ElementAtOrDefault(playerType) ?? throw new FormatException($"\"playertype\" must be 0 to {All.Length - 1}.");
}
