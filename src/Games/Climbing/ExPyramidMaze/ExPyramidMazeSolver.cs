namespace Games.ExPyramidMaze;

/// <summary>
/// Finds the fewest presses. Every idle blow makes a new position, far too many for a plain search,
/// so this one goes on first where presses made and steps still needed are fewest together.
/// </summary>
public static class ExPyramidMazeSolver
{
    public static Solution? Solve(ExPyramidMazeBoard start, int limit)
    {
        var stepsLeft = StepsLeft(start);
        var open = new PriorityQueue<Position, (int AtLeast, int Left)>([(new Position(start, null, "", 0), default)]);
        var fewest = new Dictionary<string, int> { [start.Key] = 0 };
        while (fewest.Count < limit && open.TryDequeue(out var here, out _))
        {
            if (here.Board.IsSolved)
                return Solution.Of(here.Way(), fewest.Count);
            foreach (var next in here.Next())
            {
                var (board, key) = (next.Board, next.Board.Key);
                if (fewest.GetValueOrDefault(key, int.MaxValue) <= next.Presses)
                    continue;
                fewest[key] = next.Presses;
                if (stepsLeft.TryGetValue((board.CurrentTile, board.TileFloorLayer[board.CurrentTile]), out var left))
                    open.Enqueue(next, (next.Presses + left, left));
            }
        }
        return null;
    }

    /// <summary>From each cell and height, if blows were free. From what is not in it, the goal is out of reach.</summary>
    private static Dictionary<(int Cell, int Height), int> StepsLeft(ExPyramidMazeBoard board)
    {
        var heights = board.TileFloorLayer;
        var goal = (Cell: board.GoalTile, Height: heights[board.GoalTile]);
        return Flood.WithSteps(goal, Before).ToDictionary();

        IEnumerable<(int Cell, int Height)> Before((int Cell, int Height) here) =>
            from cell in board.Grid.Neighbours(here.Cell)
            from height in Enumerable.Range(here.Height - 1, 3)
            where cell != goal.Cell && height >= 0 && height <= heights[cell]
            select (cell, height);
    }

    private sealed record Position(ExPyramidMazeBoard Board, Position? Before, string Move, int Presses)
    {
        public List<string> Way() => Before is null ? [] : [.. Before.Way(), Move];

        public IEnumerable<Position> Next()
        {
            foreach (var way in Ways.All)
            {
                var moved = (ExPyramidMazeBoard)Board.Copy();
                if (moved.Apply(way))
                    yield return new(moved, this, way.ToString(), Presses + 1);
            }
            var hammered = (ExPyramidMazeBoard)Board.Copy();
            if (hammered.Hammer())
                yield return new(hammered, this, ExPyramidMazeBoard.Break, Presses + 1);
        }
    }
}
