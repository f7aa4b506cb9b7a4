namespace Games.NemoMaze;

/// <summary>The water in a cell, or in one half of a wheel, and the sides through which it came.</summary>
public sealed record Puddle(int Cell, int Half, List<Direction> Sources);

/// <summary>Where the fountain's water gets to, ring by ring, with the wheels as they stand.</summary>
public sealed class WaterFlow
{
    private static readonly Direction[] ReadingOrder = [Direction.Up, Direction.Left, Direction.Right, Direction.Down];

    private readonly NemoMazeBoard board;
    private readonly bool[,] isWaterFlow;

    public WaterFlow(NemoMazeBoard board)
    {
        this.board = board;
        isWaterFlow = new bool[board.Grid.Count, 2];
        if (board[board.FountainIndex] == TileState.Fountain)
            MakingWaterFlow();
    }

    /// <summary>The first holds the fountain alone.</summary>
    public List<List<Puddle>> Levels { get; } = [];

    public bool Reaches(int cell) => isWaterFlow[cell, 0] || isWaterFlow[cell, 1];

    private void MakingWaterFlow()
    {
        isWaterFlow[board.FountainIndex, 0] = true;
        List<Puddle> current = [new(board.FountainIndex, 0, [])];
        while (current.Count > 0)
        {
            Levels.Add(current);
            var next = new List<Puddle>();
            foreach (var puddle in current)
            foreach (var way in GetWaterOutlet(puddle))
                if (board.Bars.Through(puddle.Cell, way) is { } cell)
                    Enter(cell, way.Opposite(), next);
            current = next;
        }
    }

    private Direction[] GetWaterOutlet(Puddle puddle) =>
        board[puddle.Cell] switch
        {
            TileState.Empty => [],
            TileState.Wheel => [board.Across(puddle.Cell, puddle.Sources[0])],
            _ => ReadingOrder,
        };

    private void Enter(int cell, Direction side, List<Puddle> level)
    {
        if (board[cell] == TileState.Wheel && !HasWayOn(cell, side))
            return;
        var half = board.HalfOf(cell, side);
        if (isWaterFlow[cell, half])
            level.Find(puddle => puddle.Cell == cell && puddle.Half == half)?.Sources.Add(side);
        else
            level.Add(new Puddle(cell, half, [side]));
        isWaterFlow[cell, half] = true;
    }

    /// <summary>A wheel that is walled in to the left and right of the water takes none.</summary>
    private bool HasWayOn(int wheel, Direction side)
    {
        var outlet = board.Across(wheel, side);
        return board.Bars.Through(wheel, outlet) is not null || board.Bars.Through(wheel, outlet.Opposite()) is not null;
    }
}
