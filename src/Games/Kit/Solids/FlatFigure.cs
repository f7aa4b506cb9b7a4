namespace Games.Kit.Solids;

/// <summary>Squares on a grid, such as a shadow or a hole: columns from the left, rows from the bottom. It may be empty.</summary>
public sealed class FlatFigure
{
    public FlatFigure(IEnumerable<(int Column, int Row)> cells)
    {
        Cells = cells.ToHashSet();
        if (Cells.Count == 0)
            return;
        Left = Cells.Min(cell => cell.Column);
        Low = Cells.Min(cell => cell.Row);
        Width = Cells.Max(cell => cell.Column) - Left + 1;
        Height = Cells.Max(cell => cell.Row) - Low + 1;
    }

    public IReadOnlySet<(int Column, int Row)> Cells { get; }
    public int Left { get; }
    public int Low { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Where the middle of each square lies, seen from the middle of the whole.</summary>
    public IEnumerable<Vector2> Places =>
        Cells.Select(cell => new Vector2(cell.Column - Left - (Width - 1) / 2f, cell.Row - Low - (Height - 1) / 2f));

    /// <summary>It encloses an empty square: cut as a hole, it would leave a piece of the wall in the air.</summary>
    public bool HasIsland =>
        !new CubeFigure(
            from column in Enumerable.Range(Left - 1, Width + 2)
            from row in Enumerable.Range(Low - 1, Height + 2)
            where !Cells.Contains((column, row))
            select new Cube(column, row, 0)
        ).IsConnected();

    /// <summary>What is seen of a figure from a side.</summary>
    public static FlatFigure Of(CubeFigure figure, LookFrom side) => new(figure.Silhouette(side));

    public FlatFigure Moved(int columns, int rows) => new(Cells.Select(cell => (cell.Column + columns, cell.Row + rows)));

    /// <summary>Moved so that it begins at column 0 and row 0.</summary>
    public FlatFigure AtCorner() => Moved(-Left, -Low);

    /// <summary>A quarter turn against the clock.</summary>
    public FlatFigure Turned() => new(Cells.Select(cell => (-cell.Row, cell.Column)));

    /// <summary>The same for figures that are alike but for their place and this symmetry.</summary>
    public string Form(Symmetry symmetry = default) => Forms.OfCells(Cells.Select(cell => (cell.Column, cell.Row, "")), symmetry);

    /// <summary>Anywhere: a child goes by the shape, not by its place in the wall.</summary>
    public bool FitsIn(FlatFigure hole)
    {
        var first = Cells.First();
        return hole.Cells.Any(cell => Moved(cell.Column - first.Column, cell.Row - first.Row).Cells.IsSubsetOf(hole.Cells));
    }

    /// <summary>The same but for its place.</summary>
    public bool IsLike(FlatFigure other) => Difference(other) == 0;

    /// <summary>The squares that only one of the two has, when their lower left corners lie on each other.</summary>
    public int Difference(FlatFigure other) =>
        Cells.Count
        + other.Cells.Count
        - 2 * Cells.Count(cell => other.Cells.Contains((cell.Column - Left + other.Left, cell.Row - Low + other.Low)));
}
