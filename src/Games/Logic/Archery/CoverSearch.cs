/*
 * Run works out the ray of every free cell and aim, then LayBombs recurses through the sets of
 * bomb cells and hands each full set to Cover, which recurses through arrows until no balloon is
 * left. Both place a piece with Put and withdraw it with TakeBack when a branch fails, so on
 * success way and taken hold exactly the solution. A cell is a bit of a ulong, so the board may
 * have at most 64 cells. Run does not reset this state, so each search needs a new instance.
 */
namespace Games.Archery;

/// <summary>
/// Solves a board with a stock. For each way to lay the bombs it knows what any one arrow would burst, chains included,
/// and then covers the balloons with arrows, beginning with the balloon that the fewest can reach. Sets of cells are bits.
/// </summary>
internal sealed class CoverSearch(ArcheryBoard board, int limit)
{
    private readonly int[] free = [.. board.With(Ground.Free)];
    private readonly ulong balloons = Bits(board.With(Ground.Balloon));
    private readonly ulong[] blasts = [.. board.Grid.Cells.Select(cell => Bits(board.Grid.Around(cell)))];
    private readonly Stack<Placing> way = new();
    private List<Shot> rays = [];
    private ulong taken;
    private int positions;

    public Found<Placing> Run()
    {
        rays = [.. from cell in free from aim in board.Aims select new Shot(cell, aim, Ray(cell, aim))];
        // Null can also mean that the limit cut the search short, not just that no solution
        // exists.
        if (!LayBombs(board.Bombs, 0))
            return new(null, positions);
        // Pieces left over become upward arrows on untaken cells: with 3 arrows, 1 bomb and a way
        // of 3 pieces, 3 + 1 - 3 = 1 is added.
        var spare = free.Where(cell => !Has(taken, cell)).Take(board.Arrows!.Value + board.Bombs - way.Count);
        return new([.. way.Reverse(), .. spare.Select(cell => new Placing(Piece.Up, cell))], positions);
    }

    private static ulong Bits(IEnumerable<int> cells) => cells.Aggregate(0UL, (bits, cell) => bits | 1UL << cell);

    private static bool Has(ulong bits, int cell) => (bits >> cell & 1) == 1;

    private ulong Ray(int cell, Piece aim) =>
        Bits(board.Grid.Ray(cell, aim).TakeWhile(passed => board.Spots[passed].Ground != Ground.Rock));

    /// <summary>
    /// Going on from i + 1 keeps the indices rising, so a pair of cells is tried in one order only.
    /// </summary>
    private bool LayBombs(int count, int first)
    {
        if (count == 0)
            return Cover(balloons, board.Arrows!.Value, Shots(taken | Bits(board.With(Ground.Bomb))));
        for (var i = first; i < free.Length; i++)
        {
            Put(Piece.Bomb, free[i]);
            if (LayBombs(count - 1, i + 1))
                return true;
            TakeBack();
        }
        return false;
    }

    /// <returns>The arrows that burst something, the best first.</returns>
    private List<Shot> Shots(ulong bombs) =>
        [
            .. rays.Select(ray => ray with { Reach = WithBlasts(ray.Reach, bombs) & balloons })
                .Where(shot => shot.Reach != 0 && !Has(bombs, shot.Cell))
                .OrderByDescending(shot => BitOperations.PopCount(shot.Reach)),
        ];

    /// <summary>
    /// Each bomb leaves the local set as it goes off, so two neighbours cannot set each other off
    /// forever.
    /// </summary>
    private ulong WithBlasts(ulong reach, ulong bombs)
    {
        while ((reach & bombs) != 0)
        {
            var bomb = BitOperations.TrailingZeroCount(reach & bombs);
            bombs &= ~(1UL << bomb);
            reach |= blasts[bomb];
        }
        return reach;
    }

    private bool Cover(ulong whole, int arrows, List<Shot> shots)
    {
        if (whole == 0)
            return true;
        if (positions >= limit || arrows == 0 || shots.Count == 0)
            return false;
        // Even if each arrow burst as many as the best one, too few would go: 3 × 2 arrows cannot
        // burst 7 balloons.
        if (shots.Max(shot => BitOperations.PopCount(shot.Reach & whole)) * arrows < BitOperations.PopCount(whole))
            return false;
        // Some arrow has to burst this balloon, so trying only those that reach it loses no
        // solution.
        var hardest = board.Grid.Cells.Where(cell => Has(whole, cell)).MinBy(cell => shots.Count(shot => Has(shot.Reach, cell)));
        foreach (var shot in shots.Where(shot => Has(shot.Reach, hardest) && !Has(taken, shot.Cell)))
        {
            Put(shot.Aim, shot.Cell);
            if (Cover(whole & ~shot.Reach, arrows - 1, shots))
                return true;
            TakeBack();
        }
        return false;
    }

    private void Put(Piece piece, int cell)
    {
        positions++;
        way.Push(new Placing(piece, cell));
        taken |= 1UL << cell;
    }

    private void TakeBack() => taken &= ~(1UL << way.Pop().To!.Value);

    private readonly record struct Shot(int Cell, Piece Aim, ulong Reach);
}
