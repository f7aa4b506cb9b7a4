using Games.Kit;

namespace Brelvox.Questions;

/// <summary>A child who makes any move that is allowed.</summary>
public static class Guessing
{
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
