namespace Games.ExThroughMaze;

/// <summary>The pieces by "playertype": their cells as offsets from the anchor, and the cell about which each turns.</summary>
public static class TurningShapes
{
    /// <summary>Quarter turns against the clock.</summary>
    public const int Angles = 4;

    /// <summary>Each cell is two digits, column and row. Their order decides which side a piece leaves by when two are open.</summary>
    private static readonly (string Cells, (int X, int Y) Centre)[] Written =
    [
        ("00 10 20", (1, 0)),
        ("00 01 11", (0, 1)),
        ("00 10 11 21", (1, 1)),
        ("00 01 11 21", (1, 1)),
        ("10 01 11 21", (1, 1)),
        ("00 10 20 30", (1, 0)),
        ("00 10 20 01 21", (1, 0)),
        ("20 11 21 02 12", (1, 1)),
        ("10 01 11 21 22", (1, 1)),
        ("00 01 02 10 20", (0, 0)),
        ("00 01 11 21 22", (1, 1)),
        ("00 01 11 02 12", (1, 1)),
    ];

    private static readonly (int X, int Y)[][][] All = Array.ConvertAll(
        Written,
        shape => Enumerable.Range(0, Angles).Select(angle => Turned(shape.Cells, shape.Centre, angle)).ToArray()
    );

    public static int Count => All.Length;

    public static (int X, int Y) CentreOf(int playerType) => Written[playerType].Centre;

    /// <exception cref="FormatException">There is no such piece or angle.</exception>
    public static (int X, int Y)[] GetPlayerPosList(int playerType, int angle) =>
        All.ElementAtOrDefault(playerType)?.ElementAtOrDefault(angle)
        ?? throw new FormatException($"\"playertype\" must be 0 to {Count - 1}, and \"angle\" 0 to {Angles - 1}.");

    private static (int X, int Y)[] Turned(string written, (int X, int Y) centre, int angle)
    {
        var cells = Array.ConvertAll(written.Split(' '), cell => (X: cell[0] - '0', Y: cell[1] - '0'));
        for (var turn = 0; turn < angle; turn++)
            cells = Array.ConvertAll(cells, cell => (centre.X + cell.Y - centre.Y, centre.X + centre.Y - cell.X));
        return cells;
    }
}
