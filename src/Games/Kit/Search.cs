namespace Games.Kit;

/// <summary>What a search found: the shortest way to the goal, or none, and how many positions it met. Many positions for a short way mean many wrong turns.</summary>
public sealed record Found<TMove>(IReadOnlyList<TMove>? Way, int Positions);

/// <summary>Breadth-first search over any game's rules.</summary>
public static class Search
{
    public static IReadOnlyList<TMove>? Shortest<TMove>(Board<TMove> start, int limit)
        where TMove : notnull => Explore(start, limit).Way;

    public static Found<TMove> Explore<TMove>(Board<TMove> start, int limit)
        where TMove : notnull
    {
        if (start.IsSolved)
            return new([], 1);
        var steps = new List<(int From, TMove Move)> { (-1, default!) };
        var boards = new Queue<(Board<TMove> Board, int Step)>([(start.Copy(), 0)]);
        var seen = new HashSet<string> { start.Key };
        while (boards.TryDequeue(out var here))
        {
            foreach (var move in here.Board.Moves())
            {
                var next = here.Board.Copy();
                if (!next.Apply(move) || !seen.Add(next.Key))
                    continue;
                steps.Add((here.Step, move));
                if (next.IsSolved)
                    return new(WayTo(steps), seen.Count);
                if (seen.Count >= limit)
                    return new(null, seen.Count);
                boards.Enqueue((next, steps.Count - 1));
            }
        }
        return new(null, seen.Count);
    }

    private static List<TMove> WayTo<TMove>(List<(int From, TMove Move)> steps)
    {
        var way = new List<TMove>();
        for (var at = steps.Count - 1; at > 0; at = steps[at].From)
            way.Add(steps[at].Move);
        way.Reverse();
        return way;
    }
}
