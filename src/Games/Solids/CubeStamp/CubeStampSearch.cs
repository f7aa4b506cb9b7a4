using Games.Kit.Solids;

namespace CubeStamp;

/// <summary>
/// Finds a shortest way, depth first with a growing bound. A breadth-first search would drown in the patterns of fallen tiles;
/// this one gives a way up as soon as the goal is too far even for a cube behind which no further tile falls.
/// </summary>
/// <param name="limit">It gives up after so many boards.</param>
internal sealed class CubeStampSearch(int limit)
{
    private const int Never = int.MaxValue;

    private readonly List<Direction> way = [];
    private int boards,
        nextBound;

    public IReadOnlyList<Direction>? Shortest(CubeStampBoard start)
    {
        for (var bound = 0; bound != Never && boards < limit; bound = nextBound)
        {
            nextBound = Never;
            if (Reaches(start, bound))
                return way;
        }
        return null;
    }

    private static int? FewestRolls(CubeStampBoard board)
    {
        var seen = new HashSet<RollingCube>();
        var open = new Queue<(RollingCube Cube, int Rolls)>([(board.Cube, 0)]);
        while (open.TryDequeue(out var here))
        {
            foreach (var direction in Ways.All)
            {
                var next = here.Cube.Roll(direction);
                var arrival = board.Judge(next);
                if (arrival == Arrival.Fitted)
                    return here.Rolls + 1;
                if (arrival == Arrival.Floor && seen.Add(next))
                    open.Enqueue((next, here.Rolls + 1));
            }
        }
        return null;
    }

    private bool Reaches(CubeStampBoard board, int bound)
    {
        if (board.IsSolved)
            return true;
        if (++boards > limit || FewestRolls(board) is not { } rolls)
            return false;
        if (way.Count + rolls > bound)
        {
            nextBound = Math.Min(nextBound, way.Count + rolls);
            return false;
        }
        foreach (var direction in Ways.All)
        {
            var next = board.Copy();
            if (!next.Apply(direction))
                continue;
            way.Add(direction);
            if (Reaches(next, bound))
                return true;
            way.RemoveAt(way.Count - 1);
        }
        return false;
    }
}
