namespace Games.Kit;

/// <summary>Walls that stand between cells. A question writes each once, as a mark of the cell left of it or above it.</summary>
public sealed class EdgeWalls(CellCodes codes, char rightMark = '|', char downMark = '_')
{
    public CellGrid Grid => codes.Grid;

    /// <summary>Every wall that is written, in reading order; also those on the board's own edge.</summary>
    public IEnumerable<(int Cell, Direction Side)> All =>
        from cell in Grid.Cells
        from side in (Direction[])[Direction.Right, Direction.Down]
        where IsWritten(cell, side)
        select (cell, side);

    /// <summary>A wall stands between the cell and its neighbour. The board's edge is no wall.</summary>
    public bool Blocks(int cell, Direction way) =>
        Grid.Next(cell, way) is { } next
        && (way is Direction.Right or Direction.Down ? IsWritten(cell, way) : IsWritten(next, way.Opposite()));

    /// <returns>The neighbour, or null when a wall or the board's edge is in the way.</returns>
    public int? Through(int cell, Direction way) => Blocks(cell, way) ? null : Grid.Next(cell, way);

    /// <summary>How far a plain walk is, for telling whether a maze needs its own idea at all.</summary>
    /// <param name="isShut">Cells that the walk must go round.</param>
    /// <returns>Null when no such walk reaches a goal.</returns>
    public int? Steps(int start, Predicate<int> isGoal, Predicate<int>? isShut = null)
    {
        IEnumerable<int> Open(int cell) =>
            Ways.All.Select(way => Through(cell, way)).OfType<int>().Where(next => isShut?.Invoke(next) != true);
        foreach (var (cell, steps) in Flood.WithSteps(start, Open))
        {
            if (isGoal(cell))
                return steps;
        }
        return null;
    }

    private bool IsWritten(int cell, Direction side) => codes.Has(cell, side == Direction.Right ? rightMark : downMark);
}
