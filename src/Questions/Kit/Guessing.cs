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
        var child = rules.Blind(question)!;
        var left = presses * Tries;
        for (var tries = 0; tries < Tries; tries++, child.BeginAnew())
        {
            for (; !child.IsSolved; left--)
            {
                if (left == 0)
                    return true;
                child.Press(random);
            }
        }
        return left <= 0;
    }

    /// <summary>Whether the child can come to where it still has moves, but none that ever leads to the goal: it would go round and round there.</summary>
    /// <param name="start">A board with few positions.</param>
    public static bool CanGetLost<TMove>(Board<TMove> start)
        where TMove : notnull
    {
        var onward = new Dictionary<string, List<string>>();
        var leading = new HashSet<string>();
        var open = new Stack<Board<TMove>>([start]);
        while (open.TryPop(out var here))
        {
            if (onward.ContainsKey(here.Key))
                continue;
            if (here.IsSolved)
                leading.Add(here.Key);
            var next = here.IsSolved ? [] : After(here).ToList();
            onward[here.Key] = next.ConvertAll(board => board.Key);
            next.ForEach(open.Push);
        }
        bool IsLost(string place) => !leading.Contains(place) && onward[place].Count > 0;
        while (
            onward.Keys.Where(place => IsLost(place) && onward[place].Exists(leading.Contains)).ToList() is { Count: > 0 } more
        )
            leading.UnionWith(more);
        return onward.Keys.Any(IsLost);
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
            return known[key] = After(board).Select(From).DefaultIfEmpty().Average();
        }
    }

    /// <summary>What each allowed move makes of a board.</summary>
    private static IEnumerable<Board<TMove>> After<TMove>(Board<TMove> board)
        where TMove : notnull
    {
        foreach (var move in board.Moves())
            if (board.Copy() is var next && next.Apply(move))
                yield return next;
    }
}
