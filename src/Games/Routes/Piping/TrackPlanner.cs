namespace Games.Piping;

/// <summary>
/// Finds the route that needs the fewest taps. The order of taps does not matter, so it searches routes instead of positions:
/// depth first, and never on where even the best case can't beat the best route so far.
/// </summary>
public sealed class TrackPlanner
{
    private const int Never = int.MaxValue / 4;

    private readonly PipingBoard board;
    private readonly int limit;

    /// <summary>By panel and heading: the fewest taps from there to the goal, if a route were allowed to cross itself.</summary>
    private readonly int[,] atLeast;
    private readonly bool[] used;
    private readonly List<(int Id, int Taps)> trail = [];
    private int fewest = Never,
        steps;

    /// <param name="limit">Of the steps tried; beyond it there is no result.</param>
    public TrackPlanner(PipingBoard board, int limit)
    {
        this.board = board;
        this.limit = limit;
        used = new bool[board.Grid.Count + 1];
        atLeast = new int[used.Length, 4];
        Estimate();
        Follow(board.Journey.StartPanelId, Direction.Right, 0);
        if (steps > limit)
            Route = null;
    }

    /// <summary>From the start to the goal; null when no route can be laid.</summary>
    public IReadOnlyList<(int Id, int Taps)>? Route { get; private set; }

    public IReadOnlyList<int>? Taps => Route?.SelectMany(panel => Enumerable.Repeat(panel.Id, panel.Taps)).ToList();

    /// <summary>The ways out that taps can give a panel; none but the right one on the goal.</summary>
    private IEnumerable<(Direction Out, int Taps)> Exits(int id, Direction heading)
    {
        var angle = board[id];
        for (var taps = 0; taps < board.Lies(id); taps++, angle = angle.Turned())
        {
            if (angle.Leads(heading) is { } onward && (id != board.Journey.GoalPanelId || onward == Direction.Right))
                yield return (onward, taps);
        }
    }

    private int Beyond(int id, Direction way) =>
        id == board.Journey.GoalPanelId ? 0
        : board.Neighbour(id, way) is { } next ? atLeast[next, (int)way]
        : Never;

    private void Estimate()
    {
        var entries = board
            .Ids.Reverse()
            .SelectMany(id => Enum.GetValues<Direction>().Select(heading => (Id: id, Heading: heading)))
            .ToList();
        var exits = entries
            .SelectMany(entry => Exits(entry.Id, entry.Heading).Select(exit => (entry.Id, entry.Heading, exit.Out, exit.Taps)))
            .ToList();
        foreach (var (id, heading) in entries)
            atLeast[id, (int)heading] = Never;
        for (var improved = true; improved; )
        {
            improved = false;
            foreach (var (id, heading, onward, taps) in exits)
            {
                var all = taps + Beyond(id, onward);
                if (all >= atLeast[id, (int)heading])
                    continue;
                atLeast[id, (int)heading] = all;
                improved = true;
            }
        }
    }

    private void Follow(int id, Direction heading, int tapsSoFar)
    {
        if (used[id] || ++steps > limit)
            return;
        used[id] = true;
        foreach (var (onward, taps) in Exits(id, heading).OrderBy(exit => exit.Taps + Beyond(id, exit.Out)))
        {
            if (tapsSoFar + taps + Beyond(id, onward) >= fewest)
                break;
            trail.Add((id, taps));
            if (id == board.Journey.GoalPanelId)
            {
                fewest = tapsSoFar + taps;
                Route = [.. trail];
            }
            else
                Follow(board.Neighbour(id, onward)!.Value, onward, tapsSoFar + taps);
            trail.RemoveAt(trail.Count - 1);
        }
        used[id] = false;
    }
}
