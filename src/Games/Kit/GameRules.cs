namespace Games.Kit;

/// <summary>A shortest solution in words. <see cref="Effort"/> grows with its length and with the wrong turns beside it.</summary>
public sealed record Solution(IReadOnlyList<string> Moves, double Effort);

/// <summary>
/// What the question tool and the tests ask of a game's rules. A game has one subclass, named after its folder; it is found by itself.
/// </summary>
public abstract class GameRules
{
    public static IReadOnlyDictionary<string, GameRules> All { get; } =
        Subclasses.Of<GameRules>().OrderBy(rules => rules.Qtype, StringComparer.Ordinal).ToDictionary(rules => rules.Qtype);

    public abstract string Qtype { get; }

    /// <returns>Null when there is no solution, or none within the limit of positions.</returns>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public abstract Solution? Solve(JsonMap question, int limit = 10_000_000);

    /// <returns>Moves that end in a wrong answer; null in a game that has none.</returns>
    public virtual IReadOnlyList<string>? Miss(JsonMap question) => null;

    /// <summary>In words, what else is wrong with a question that can be read and solved: what this game's pictures or its child would stumble over.</summary>
    public virtual IEnumerable<string> Check(JsonMap question) => [];
}

/// <summary>The rules of a game whose whole play is a <see cref="Board{TMove}"/>.</summary>
public abstract class BoardRules<TMove> : GameRules
    where TMove : notnull
{
    public abstract Board<TMove> Read(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var (way, positions) = Search.Explore(Read(question), limit);
        if (way == null)
            return null;
        var wrongTurns = (double)positions / Math.Max(1, way.Count);
        return new(way.Select(move => move.ToString()!).ToList(), way.Count * Math.Log2(2 + wrongTurns));
    }
}
