using Games.Kit.Dots;

namespace Games.Kit.Polyominoes;

/// <summary>A question's rows, such as "1,h,0", seen as squares.</summary>
public static class SquareRows
{
    public static IEnumerable<Dot> Squares(this CellGrid grid) => Polyomino.SquaresOf(grid, _ => true);

    /// <summary>The squares whose code passes a test, in reading order.</summary>
    public static IEnumerable<Dot> Squares(this CellCodes codes, Func<string, bool> belongs) =>
        Polyomino.SquaresOf(codes.Grid, cell => belongs(codes[cell]));

    public static Vector2 At(this CellField cells, Dot square) => cells.At(square.X, square.Y);

    public static List<object?> Write(CellGrid grid, Func<Dot, string> codeOf) =>
        [.. grid.Squares().Select(codeOf).Chunk(grid.Columns).Select(row => string.Join(',', row))];
}
