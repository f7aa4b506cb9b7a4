namespace Games.NumberSlime;

/// <summary>Grows the teams one after the other, in every shape that leaves room for the rest.</summary>
public sealed class TeamSearch(NumberSlimeBoard board, int limit)
{
    private const int Nobody = -1;

    private readonly int[] mains = [.. board.TeamSizes.Keys.OrderBy(main => board.TeamSizes[main])];
    private readonly int[][] neighbours = [.. board.Grid.Cells.Select(board.Grid.Neighbours)];
    private readonly int[] owners = [.. board.Grid.Cells.Select(cell => board.HasSlime(cell) ? cell : Nobody)];
    private readonly List<int> drops = [];

    public int Positions { get; private set; }

    /// <summary>Each solution once, as drops in an order that the board takes.</summary>
    public IEnumerable<int[]> Ways() => Begin(0);

    /// <summary>Whether it is enough that each team in turn takes the cells nearest to it.</summary>
    public bool YieldsToNearestCells()
    {
        foreach (var main in mains.Order())
        {
            var room = RoomOf(main);
            if (room.Count < board.TeamSizes[main])
                return false;
            room.ForEach(cell => owners[cell] = main);
        }
        return true;
    }

    private IEnumerable<int[]> Begin(int team)
    {
        if (team == mains.Length)
            return
            [
                [.. drops],
            ];
        var main = mains[team];
        return mains[team..].All(other => RoomOf(other).Count == board.TeamSizes[other])
            ? Grow(team, board.TeamSizes[main] - 1, neighbours[main], [main, .. neighbours[main]])
            : [];
    }

    /// <param name="offered">Cells beside the team that are still to be tried.</param>
    /// <param name="met">Cells that were ever offered: offering one again would bring the same shape twice.</param>
    private IEnumerable<int[]> Grow(int team, int missing, int[] offered, int[] met)
    {
        if (missing == 0)
        {
            foreach (var way in Begin(team + 1))
                yield return way;
            yield break;
        }
        for (var i = 0; i < offered.Length && Positions < limit; i++)
        {
            var cell = offered[i];
            if (!IsFreeFor(mains[team], cell))
                continue;
            Positions++;
            owners[cell] = mains[team];
            drops.Add(cell);
            var fresh = Array.FindAll(neighbours[cell], next => !met.Contains(next));
            foreach (var way in Grow(team, missing - 1, [.. offered[(i + 1)..], .. fresh], [.. met, .. fresh]))
                yield return way;
            drops.RemoveAt(drops.Count - 1);
            owners[cell] = Nobody;
        }
    }

    /// <summary>A main slime and the free cells nearest to it, no more than it needs.</summary>
    private List<int> RoomOf(int main)
    {
        List<int> room = [main];
        for (var i = 0; i < room.Count; i++)
            foreach (var next in neighbours[room[i]])
                if (room.Count < board.TeamSizes[main] && !room.Contains(next) && IsFreeFor(main, next))
                    room.Add(next);
        return room;
    }

    private bool IsFreeFor(int main, int cell) =>
        board.IsFloor(cell)
        && owners[cell] == Nobody
        && Array.TrueForAll(neighbours[cell], next => owners[next] == Nobody || owners[next] == main);
}
