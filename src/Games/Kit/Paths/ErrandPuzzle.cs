namespace Games.Kit.Paths;

/// <summary>A path that has to lead from one cell to any of some others.</summary>
public sealed record Errand(int From, int[] Goals);

/// <summary>Paths from starts to goals. No path passes through a start or a goal, and no goal ends two paths.</summary>
public sealed class ErrandPuzzle : PathsPuzzle
{
    private const int Unreachable = int.MaxValue;

    private readonly IReadOnlyList<Errand> errands;
    private readonly int[][] neighbours;
    private readonly bool[] isStop,
        isTaken;
    private readonly List<int[]> laid = [];
    private int positionsLeft;

    /// <param name="walls">Null: there are none.</param>
    public ErrandPuzzle(CellGrid grid, IReadOnlyList<Errand> errands, EdgeWalls? walls = null)
        : base(grid)
    {
        this.errands = errands;
        int[] Open(int cell) => [.. Ways.All.Select(way => walls!.Through(cell, way)).OfType<int>()];
        neighbours = [.. grid.Cells.Select(cell => walls is null ? grid.Neighbours(cell) : Open(cell))];
        isStop = new bool[grid.Count];
        isTaken = new bool[grid.Count];
        foreach (var stop in errands.SelectMany(errand => errand.Goals.Append(errand.From)))
            isStop[stop] = true;
    }

    public override int Count => errands.Count;

    /// <summary>What else a solution must fulfil.</summary>
    public Predicate<List<int[]>> Accepts { get; init; } = _ => true;

    /// <summary>The last search ended at its limit.</summary>
    public bool WasCutOff => positionsLeft < 0;

    public override List<int[]>? Find(int limit)
    {
        positionsLeft = limit;
        laid.Clear();
        Array.Clear(isTaken);
        return LayNext() ? [.. laid] : null;
    }

    /// <summary>The steps of each errand's shortest way, if it were alone.</summary>
    public List<int> ShortestWays()
    {
        Array.Clear(isTaken);
        return [.. errands.Select(Shortest)];
    }

    /// <summary>Each path takes a shortest way to the nearest goal. The last one shows it when all together are refused.</summary>
    public override int LayBlindly(int[] order, Random random)
    {
        Array.Clear(isTaken);
        var paths = new List<int[]>();
        foreach (var errand in order.Select(index => errands[index]))
        {
            var distances = DistancesTo(errand.Goals);
            List<int> path = [errand.From];
            do
            {
                path.Add(neighbours[path[^1]].DefaultIfEmpty(path[^1]).MinBy(next => (distances[next], random.Next())));
                if (distances[path[^1]] == Unreachable)
                    return paths.Count;
                isTaken[path[^1]] = true;
            } while (distances[path[^1]] > 0);
            paths.Add([.. path]);
        }
        return Accepts(paths) ? Count : Count - 1;
    }

    private bool LayNext() => laid.Count == errands.Count ? Accepts(laid) : Extend([errands[laid.Count].From]);

    private bool Extend(List<int> path)
    {
        if (--positionsLeft < 0 || errands.Skip(laid.Count + 1).Any(later => Shortest(later) == Unreachable))
            return false;
        var distances = DistancesTo(errands[laid.Count].Goals);
        var head = path[^1];
        foreach (var next in neighbours[head].Where(next => distances[next] != Unreachable).OrderBy(next => distances[next]))
        {
            // A path that touches itself could as well take the short cut.
            if (neighbours[next].Any(beside => beside != head && path.Contains(beside)))
                continue;
            path.Add(next);
            isTaken[next] = true;
            if (distances[next] == 0 ? Finish(path) : Extend(path))
                return true;
            isTaken[next] = false;
            path.RemoveAt(path.Count - 1);
        }
        return false;
    }

    private bool Finish(List<int> path)
    {
        laid.Add([.. path]);
        if (LayNext())
            return true;
        laid.RemoveAt(laid.Count - 1);
        return false;
    }

    private int Shortest(Errand errand)
    {
        var distances = DistancesTo(errand.Goals);
        var nearest = Unreachable;
        foreach (var next in neighbours[errand.From])
            nearest = Math.Min(nearest, distances[next]);
        return nearest == Unreachable ? Unreachable : nearest + 1;
    }

    /// <summary>From each free cell to the nearest free goal.</summary>
    private int[] DistancesTo(int[] goals)
    {
        var distances = new int[isTaken.Length];
        Array.Fill(distances, Unreachable);
        var open = new int[isTaken.Length];
        var count = 0;
        foreach (var goal in goals)
        {
            if (isTaken[goal])
                continue;
            distances[goal] = 0;
            open[count++] = goal;
        }
        for (var i = 0; i < count; i++)
        {
            foreach (var next in neighbours[open[i]])
            {
                if (isStop[next] || isTaken[next] || distances[next] != Unreachable)
                    continue;
                distances[next] = distances[open[i]] + 1;
                open[count++] = next;
            }
        }
        return distances;
    }
}
