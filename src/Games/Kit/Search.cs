namespace Games.Kit;

/// <summary>Breadth-first search over any game's rules.</summary>
public static class Search
{
    public static IReadOnlyList<TMove>? Shortest<TMove>(Board<TMove> start, int limit) where TMove : notnull
    {
        if (start.IsSolved) return [];
        var steps = new List<(int From, TMove Move)> { (-1, default!) };
        var boards = new Queue<(Board<TMove> Board, int Step)>([(start.Copy(), 0)]);
        var seen = new HashSet<string> { start.Key };
        while (boards.TryDequeue(out var here))
        {
            foreach (var move in here.Board.Moves())
            {
                var next = here.Board.Copy();
                if (!next.Apply(move) || !seen.Add(next.Key)) continue;
                steps.Add((here.Step, move));
                if (next.IsSolved) return WayTo(steps);
                if (seen.Count >= limit) return null;
                boards.Enqueue((next, steps.Count - 1));
            }
        }
        return null;
    }

    private static List<TMove> WayTo<TMove>(List<(int From, TMove Move)> steps)
    {
        var way = new List<TMove>();
        for (var at = steps.Count - 1; at > 0; at = steps[at].From) way.Add(steps[at].Move);
        way.Reverse();
        return way;
    }
}
