using Games.Kit;

namespace Brelvox.Questions;

/// <summary>How far a maker's board is from falling to chance.</summary>
public static class Guessing
{
    /// <param name="most">Here a try is broken off.</param>
    /// <returns>The presses that a child who presses anything needs on average.</returns>
    public static double Presses<TMove>(Board<TMove> start, Random random, int tries = 20, int most = 500)
        where TMove : notnull
    {
        var presses = 0;
        for (var left = tries; left > 0; left--)
        {
            var child = BlindChild.On(start);
            for (var budget = most; budget > 0 && !child.IsSolved; budget--, presses++)
                child.Press(random);
        }
        return (double)presses / tries;
    }

    /// <summary>For a child who makes any move that is allowed.</summary>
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
}
