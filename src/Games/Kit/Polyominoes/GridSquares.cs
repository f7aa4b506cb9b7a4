using Games.Kit.Dots;

namespace Games.Kit.Polyominoes;

/// <summary>The cells of a grid, seen as squares.</summary>
public static class GridSquares
{
    public static IEnumerable<Dot> Squares(this CellGrid grid) => Polyomino.SquaresOf(grid, _ => true);

    /// <summary>The squares whose code passes a test, in reading order.</summary>
    public static IEnumerable<Dot> Squares(this CellCodes codes, Func<string, bool> belongs) =>
        Polyomino.SquaresOf(codes.Grid, cell => belongs(codes[cell]));

    public static Vector2 At(this CellField cells, Dot square) => cells.At(square.X, square.Y);
}
