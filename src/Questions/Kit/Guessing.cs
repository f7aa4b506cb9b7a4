using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>How far a maker's board is from falling to chance.</summary>
public static class Guessing
{
    private const int Tries = 20;

    /// <returns>Whether a child who presses anything needs so many presses on average.</returns>
    public static bool Takes(int presses, GameRules rules, JsonMap question)
    {
        var random = new Random(1);
        var left = presses * Tries;
        for (var tries = 0; tries < Tries; tries++)
        {
            for (var child = rules.Blind(question)!; !child.IsSolved; left--)
            {
                if (left == 0)
                    return true;
                child.Press(random);
            }
        }
        return left <= 0;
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
