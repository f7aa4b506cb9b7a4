namespace Games.Kit;

/// <summary>A child who never looks ahead: each move is the one that gains most at once.</summary>
public static class Greed
{
    /// <param name="start">A board whose moves run out.</param>
    /// <param name="left">How much is still to be done on a board.</param>
    public static bool Solves<TBoard, TMove>(TBoard start, Func<TBoard, int> left)
        where TBoard : Board<TMove>
        where TMove : notnull
    {
        for (var board = start; board is not null; board = Next(board).MinBy(left))
            if (board.IsSolved)
                return true;
        return false;

        static IEnumerable<TBoard> Next(TBoard board)
        {
            foreach (var move in board.Moves())
                if ((TBoard)board.Copy() is var next && next.Apply(move))
                    yield return next;
        }
    }
}
