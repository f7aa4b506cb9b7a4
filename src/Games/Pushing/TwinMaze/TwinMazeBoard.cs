namespace Games.TwinMaze;

/// <summary>
/// Several mazes with a piece each; all pieces make the same move, or none does. A needle sends all of them back.
/// So they are always equally far from their starts, and that one offset is the whole state.
/// </summary>
public sealed class TwinMazeBoard : PadBoard
{
    public TwinMazeBoard(JsonMap question)
    {
        Mazes = CellCodes.RowLists(question, "maze").ConvertAll(rows => new TwinMazeField(rows));
        if (Mazes.Count == 0)
            throw new FormatException("The question has no maze.");
    }

    public IReadOnlyList<TwinMazeField> Mazes { get; }

    public (int Columns, int Rows) Offset { get; private set; }

    public override bool IsSolved => Mazes.All(maze => maze.TypeAt(maze.PlaceAt(Offset)) == CellType.Goal);

    public override string Key => $"{Offset.Columns} {Offset.Rows}";

    /// <returns>What this maze's piece would step on; null when there is no cell.</returns>
    public CellType? Ahead(TwinMazeField maze, Direction way) => maze.TypeAt(maze.PlaceAt(After(way)));

    /// <summary>Every piece has a cell to step on, be it a needle.</summary>
    public bool CanStep(Direction way) => Mazes.All(maze => Ahead(maze, way) != null);

    public override bool Apply(Direction move)
    {
        if (Mazes.Any(maze => Ahead(maze, move) is null or CellType.Needle))
            return false;
        Offset = After(move);
        return true;
    }

    private (int Columns, int Rows) After(Direction way) => (Offset.Columns + way.Step().Columns, Offset.Rows + way.Step().Rows);
}
