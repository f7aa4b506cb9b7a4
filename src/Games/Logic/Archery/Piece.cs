namespace Games.Archery;

/// <summary>What the child puts on a cell: an arrow, named by its way (clockwise from the left), or a bomb.</summary>
public enum Piece
{
    Left,
    UpLeft,
    Up,
    UpRight,
    Right,
    DownRight,
    Down,
    DownLeft,
    Bomb,
}

public static class Pieces
{
    public static readonly IReadOnlyList<Piece> FourArrows = [Piece.Left, Piece.UpLeft, Piece.Up, Piece.UpRight];

    public static readonly IReadOnlyList<Piece> EightArrows =
    [
        .. FourArrows,
        Piece.Right,
        Piece.DownRight,
        Piece.Down,
        Piece.DownLeft,
    ];

    private static readonly (int Columns, int Rows)[] Steps =
    [
        (-1, 0),
        (-1, -1),
        (0, -1),
        (1, -1),
        (1, 0),
        (1, 1),
        (0, 1),
        (-1, 1),
    ];

    /// <summary>The angle of its picture; an unturned arrow points left.</summary>
    public static float Rotation(this Piece piece) => piece == Piece.Bomb ? 0 : -45 * (int)piece;

    /// <summary>One cell of an arrow's flight, on the canvas.</summary>
    public static Vector2 Way(this Piece arrow) => new(Steps[(int)arrow].Columns, -Steps[(int)arrow].Rows);

    public static Piece Opposite(this Piece arrow) => (Piece)(((int)arrow + 4) % 8);

    public static bool IsDiagonal(this Piece arrow) => (int)arrow % 2 == 1;

    /// <returns>Null beyond the board's edge.</returns>
    public static int? Next(this CellGrid grid, int cell, Piece arrow) =>
        grid.At(grid.Column(cell) + Steps[(int)arrow].Columns, grid.Row(cell) + Steps[(int)arrow].Rows);

    /// <summary>The cells before an arrow, up to the board's edge.</summary>
    public static IEnumerable<int> Ray(this CellGrid grid, int cell, Piece arrow)
    {
        for (var next = grid.Next(cell, arrow); next is { } passed; next = grid.Next(passed, arrow))
            yield return passed;
    }

    /// <summary>The cells that a bomb hits: those that share a side or a corner with its own.</summary>
    public static IEnumerable<int> Around(this CellGrid grid, int cell) =>
        EightArrows.Select(way => grid.Next(cell, way)).OfType<int>();
}
