using Games.Archery;

namespace Games.BalloonsBombs;

/// <summary>A question's board: a code for each cell, row by row from the upper left.</summary>
public sealed class ShipDeck
{
    public const int Empty = 0,
        Balloon = 1,
        Barrel = 10,
        Rock = 11;

    public const int SmallestSide = 5;

    public ShipDeck(int side, IReadOnlyList<int> codes)
    {
        Grid = new CellGrid(side, side);
        Codes = codes;
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<int> Codes { get; }

    /// <summary>Column by column from the left, each from below: the order in which the arrows are shot.</summary>
    public IEnumerable<int> Cells => Grid.Cells.OrderBy(Grid.Column).ThenByDescending(Grid.Row);

    /// <param name="lastSide">Stays when the question's level names no size.</param>
    /// <exception cref="FormatException">The level is missing, or the board has too few cells or no balloon.</exception>
    public static ShipDeck Read(JsonMap question, int lastSide = SmallestSide)
    {
        var side = ArcheryBoard.Count(question, "level") switch
        {
            5 or 7 or 10 or 12 or 15 or 30 => 5,
            50 => 6,
            70 => 7,
            90 => 8,
            _ => lastSide,
        };
        var codes = question.Ints("board").Take(side * side).ToList();
        if (codes.Count < side * side || !codes.Contains(Balloon))
            throw new FormatException($"The board needs {side * side} cells, and a balloon among them.");
        return new ShipDeck(side, codes);
    }

    public IEnumerable<int> With(int code) => Cells.Where(cell => Codes[cell] == code);

    public string BalloonName(int cell) => $"balloon_{With(Balloon).ToList().IndexOf(cell) + 1}";

    /// <summary>In cells from the board's middle, with Y growing upward.</summary>
    public Vector2 At(int cell) => new CellField(Grid.Columns, Grid.Rows, 1).At(cell);
}
