namespace Games.SymetryFlip;

/// <summary>
/// One of the four triangles into which its diagonals cut a cell. Every position of the pole runs along their edges, so a flip is exact.
/// It is named by a point inside it, measured from the pole's pivot.
/// </summary>
public readonly record struct Quarter(int X, int Y)
{
    public const int CellSize = 4;

    private const int Half = CellSize / 2;

    /// <summary>From a cell's middle to its quarters, clockwise from the upper one.</summary>
    private static readonly (int X, int Y)[] InCell = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>Counter-clockwise, from the middle of its cell.</summary>
    public Vector2[] Corners
    {
        get
        {
            var middle = new Vector2(MiddleOf(X), MiddleOf(Y));
            var outwards = (new Vector2(X, Y) - middle) * Half;
            var left = new Vector2(-outwards.Y, outwards.X);
            return [middle, middle + outwards - left, middle + outwards + left];
        }
    }

    /// <summary>The quarters of a cell in a square of cells around the pivot, clockwise from the upper one. Rows count from the top.</summary>
    public static IEnumerable<Quarter> OfCell(int column, int row, int cells) =>
        InCell.Select(way => new Quarter((2 * column + 1 - cells) * Half + way.X, (cells - 2 * row - 1) * Half + way.Y));

    private static float MiddleOf(int place) => MathF.Floor((float)place / CellSize) * CellSize + Half;
}
