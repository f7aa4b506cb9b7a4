namespace Games.FourIsInvalid;

/// <summary>Fills a board as a child would: first a hole that takes one mark only, and by trial where there is none.</summary>
public sealed class FillSearch
{
    private readonly Stack<MarkMove> way = new();
    private readonly int wanted;
    private readonly int limit;

    /// <param name="wanted">It ends at so many solutions.</param>
    public FillSearch(FourIsInvalidBoard board, int wanted, int limit = 200_000)
    {
        (this.wanted, this.limit) = (wanted, limit);
        Fill(board);
    }

    /// <summary>The first solution.</summary>
    public IReadOnlyList<MarkMove>? Way { get; private set; }

    public int Solutions { get; private set; }

    /// <summary>The marks that were weighed: both, for each hole that was taken up.</summary>
    public int Positions { get; private set; }

    /// <summary>How often no hole was forced.</summary>
    public int Trials { get; private set; }

    private void Fill(FourIsInvalidBoard board)
    {
        if (board.IsSolved)
        {
            Way ??= [.. way.Reverse()];
            Solutions++;
            return;
        }
        var moves = NextChoice(board);
        Positions += Statuses.Dropped.Count;
        if (moves.Count > 1)
            Trials++;
        foreach (var move in moves.TakeWhile(_ => Solutions < wanted && Positions < limit))
        {
            var next = board.Copy();
            next.Apply(move);
            way.Push(move);
            Fill(next);
            way.Pop();
        }
    }

    private static List<MarkMove> NextChoice(FourIsInvalidBoard board)
    {
        List<MarkMove>? open = null;
        foreach (var hole in board.Holes)
        {
            var moves = Statuses.Dropped.Select(mark => new MarkMove(mark, hole)).Where(move => !board.MakesFour(move)).ToList();
            if (moves.Count < Statuses.Dropped.Count)
                return moves;
            open ??= moves;
        }
        return open ?? [];
    }
}
