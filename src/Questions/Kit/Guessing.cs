using Games.Kit;

namespace Brelvox.Questions;

/// <summary>A child who makes any move that is allowed.</summary>
public static class Guessing
{
    private const int Plays = 60,
        MostPresses = 250;

    /// <param name="start">A board whose moves run out.</param>
    /// <returns>The chance that the child solves it.</returns>
    public static double Luck<TMove>(Board<TMove> start)
        where TMove : notnull
    {
        var known = new Dictionary<string, double>();
        return From(start);

        double From(Board<TMove> board)
        {
            if (board.IsSolved)
                return 1;
            var key = board.Key;
            if (known.TryGetValue(key, out var luck))
                return luck;
            var chances = new List<double>();
            foreach (var move in board.Moves())
                if (board.Copy() is var next && next.Apply(move))
                    chances.Add(From(next));
            return known[key] = chances.DefaultIfEmpty().Average();
        }
    }

    /// <summary>How many moves the child makes on average until the board is solved. It never goes straight back, and begins anew where no move is left.</summary>
    public static double Presses<TMove>(Board<TMove> start)
        where TMove : notnull
    {
        var random = new Random(1);
        var first = new Position<TMove>(start, []);
        var presses = 0;
        for (var play = 0; play < Plays; play++)
        {
            var (here, cameFrom) = (first, first);
            for (var press = 0; press < MostPresses && !here.IsSolved; press++)
            {
                presses++;
                var onward = here.Next.FindAll(next => next != cameFrom);
                (here, cameFrom) =
                    onward.Count > 0 ? (random.OneOf(onward), here)
                    : here.Next.Count > 0 ? (cameFrom, here)
                    : (first, first);
            }
        }
        return (double)presses / Plays;
    }

    /// <summary>Whether the child can come to where it still has moves, but none that ever leads to the goal: it would go round and round there.</summary>
    public static bool CanGetLost<TMove>(Board<TMove> start)
        where TMove : notnull
    {
        var known = new Dictionary<string, Position<TMove>>();
        var all = Flood.From(new Position<TMove>(start, known), here => here.IsSolved ? [] : here.Next);
        var leads = all.Where(here => here.IsSolved).ToHashSet();
        while (all.FindAll(here => !leads.Contains(here) && here.Next.Exists(leads.Contains)) is { Count: > 0 } more)
            leads.UnionWith(more);
        return all.Exists(here => !leads.Contains(here) && here.Next.Count > 0);
    }

    /// <summary>A board, and what its moves make of it, worked out when somebody comes by.</summary>
    private sealed class Position<TMove>
        where TMove : notnull
    {
        private readonly Lazy<List<Position<TMove>>> next;

        public Position(Board<TMove> board, Dictionary<string, Position<TMove>> known)
        {
            IsSolved = board.IsSolved;
            known[board.Key] = this;
            next = new(() => [.. After(board).Select(next => known.GetValueOrDefault(next.Key) ?? new(next, known))]);
        }

        public bool IsSolved { get; }

        public List<Position<TMove>> Next => next.Value;

        private static IEnumerable<Board<TMove>> After(Board<TMove> board)
        {
            foreach (var move in board.Moves())
                if (board.Copy() is var next && next.Apply(move))
                    yield return next;
        }
    }
}
