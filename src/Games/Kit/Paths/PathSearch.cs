namespace Games.Kit.Paths;

/// <summary>Depth-first search for the ways to finish a path. A way lists the cells that are still to be entered.</summary>
public sealed class PathSearch
{
    /// <summary>The positions of the first attempt; each later one gets a little more.</summary>
    private const int FirstAttempt = 300;

    private readonly PathBoard board;
    private readonly int given;
    private readonly HashSet<string> deadEnds = [];
    private int positionsLeft,
        mostCells = int.MaxValue;
    private Random? dice;

    private PathSearch(PathBoard start)
    {
        board = start.Copy();
        given = start.Path.Count;
    }

    private bool IsCutShort => positionsLeft < 0;

    /// <returns>Null when there is no way, or the limit of positions was reached before one was known to be the shortest.</returns>
    public static IReadOnlyList<int>? Shortest(PathBoard start, int limit)
    {
        var search = new PathSearch(start);
        int[]? shortest = null;
        // One bad turn near the start can cost hours. So the search begins anew now and then, in another order, and only keeps the dead ends it knows.
        for (var positions = FirstAttempt; limit > 0; positions += positions / 50)
        {
            search.positionsLeft = Math.Min(positions, limit);
            limit -= positions;
            foreach (var way in search.Ways())
            {
                shortest = way;
                search.mostCells = search.given + way.Length - 1;
            }
            if (!search.IsCutShort)
                return shortest;
            search.dice ??= new Random(0);
        }
        return null;
    }

    /// <summary>How many ways there are, of any length.</summary>
    /// <returns>Null when they are more than <paramref name="most"/>, or the limit of positions was reached.</returns>
    public static int? Count(PathBoard start, int most, int limit)
    {
        var search = new PathSearch(start) { positionsLeft = limit };
        var count = search.Ways().Take(most + 1).Count();
        return count > most || search.IsCutShort ? null : count;
    }

    private IEnumerable<int[]> Ways()
    {
        if (board.IsSolved)
        {
            yield return [.. board.Path.Skip(given)];
            yield break;
        }
        var key = board.Key;
        if (deadEnds.Contains(key) || --positionsLeft < 0)
            yield break;
        var length = board.Path.Count;
        var isDeadEnd = true;
        foreach (var step in Steps())
        {
            if (step.FewestCells > mostCells)
                break;
            board.Apply(step.Cell);
            foreach (var way in Ways())
            {
                isDeadEnd = false;
                yield return way;
            }
            board.CutTo(length);
        }
        if (isDeadEnd && !IsCutShort)
            deadEnds.Add(key);
    }

    /// <summary>The most promising first; among equals the narrowest place, since a path that keeps to the walls cuts nothing off.</summary>
    private List<Step> Steps()
    {
        var steps = new List<Step>();
        var length = board.Path.Count;
        foreach (var cell in board.Moves().ToList())
        {
            board.Apply(cell);
            var toGo = board.IsSolved ? 0 : board.FewestCellsToGo();
            if (toGo is not null)
                steps.Add(new Step(cell, length + 1 + toGo.Value, board.Moves().Count()));
            board.CutTo(length);
        }
        return [.. steps.OrderBy(step => step.FewestCells).ThenBy(step => step.WaysOn + (dice?.NextDouble() * 1.5 ?? 0))];
    }

    /// <param name="FewestCells">Of a whole path that goes on through this cell.</param>
    private readonly record struct Step(int Cell, int FewestCells, int WaysOn);
}
