namespace Games.Kit;

/// <summary>Where the cells of a grid lie in a board's picture: row 0 on top, the whole centred about the origin.</summary>
public readonly record struct CellField(int Columns, int Rows, float Cell)
{
    /// <summary>The size that pictures are drawn for; the whole board is scaled afterwards.</summary>
    public const float UsualCell = 200;

    public CellField(CellGrid grid)
        : this(grid.Columns, grid.Rows, UsualCell) { }

    public CellGrid Grid => new(Columns, Rows);

    public Vector2 Size => new Vector2(Columns, Rows) * Cell;

    public Vector2 At(int column, int row) => new((column - (Columns - 1) / 2f) * Cell, ((Rows - 1) / 2f - row) * Cell);

    /// <summary>By the cell's number, counted row by row.</summary>
    public Vector2 At(int index) => At(index % Columns, index / Columns);

    /// <summary>The middle of a cell's side.</summary>
    public Vector2 Side(int index, Direction way) => At(index) + Way(way) * Cell / 2;

    /// <summary>A step on the canvas.</summary>
    public static Vector2 Way(Direction way) => new(way.Step().Columns, -way.Step().Rows);
}
