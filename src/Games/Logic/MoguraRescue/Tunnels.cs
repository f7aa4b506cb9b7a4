namespace Games.MoguraRescue;

/// <summary>Ways to join all moles to the exit, each as the cells to be dug. Null where rocks shut a mole in.</summary>
public static class Tunnels
{
    /// <summary>For each group of moles and each cell it finds the fewest holes that join them, from the smaller groups up.</summary>
    public static CellSet? Fewest(MoguraRescueBoard board)
    {
        List<int> moles = [.. board.Moles];
        var best = new ulong?[1 << moles.Count][];
        for (var group = 1; group < best.Length; group++)
        {
            var holes = best[group] = new ulong?[board.Grid.Count];
            if (int.IsPow2(group))
                holes[moles[int.Log2(group)]] = 0;
            for (var part = group - 1 & group; part > group / 2; part = part - 1 & group)
            for (var cell = 0; cell < holes.Length; cell++)
                KeepFewer(ref holes[cell], best[part][cell] | best[group ^ part][cell]);
            DigOn(board, holes);
        }
        return moles.Count == 0 ? default(CellSet) : AsCells(best[^1][board.ExitIndex]);
    }

    /// <summary>As a child would who doesn't plan: always straight to the nearest mole.</summary>
    public static CellSet? NearestFirst(MoguraRescueBoard board)
    {
        var dug = 0UL;
        while (true)
        {
            var joined = board.Spread(cell => board.IsOpen(cell) || (dug >> cell & 1) == 1);
            List<int> waiting = [.. board.Moles.Except(joined)];
            if (waiting.Count == 0)
                return AsCells(dug);
            var holes = new ulong?[board.Grid.Count];
            joined.ForEach(cell => holes[cell] = dug);
            DigOn(board, holes);
            if (waiting.Select(mole => holes[mole]).MinBy(Count) is not { } nearest)
                return null;
            dug = nearest;
        }
    }

    /// <summary>Leads the tunnels that end in some cells on to all others.</summary>
    private static void DigOn(MoguraRescueBoard board, ulong?[] holes)
    {
        var ends = new Queue<int>(board.Grid.Cells.Where(cell => holes[cell] is not null));
        while (ends.TryDequeue(out var end))
        {
            for (var way = Direction.Up; way <= Direction.Right; way++)
            {
                if (board.Grid.Next(end, way) is not { } next)
                    continue;
                var isGround = board[next] == MoguraRescueBoard.Ground;
                if ((isGround || board.IsOpen(next)) && KeepFewer(ref holes[next], holes[end] | (isGround ? 1UL << next : 0)))
                    ends.Enqueue(next);
            }
        }
    }

    private static bool KeepFewer(ref ulong? kept, ulong? other)
    {
        if (Count(other) >= Count(kept))
            return false;
        kept = other;
        return true;
    }

    private static int Count(ulong? holes) => holes is { } bits ? BitOperations.PopCount(bits) : int.MaxValue;

    private static CellSet? AsCells(ulong? holes) => holes is { } bits ? new CellSet(bits) : null;
}
