namespace Games.Kit;

/// <summary>
/// The rules of a puzzle as plain data. A move is what the child does once: a press, a tap or a stroke.
/// Only <see cref="Apply"/> changes a board, so undo, resume, the solver, the question check and the tutorial finger all share one set of rules.
/// </summary>
public abstract class Board<TMove>
    where TMove : notnull
{
    public abstract bool IsSolved { get; }

    /// <summary>Every move worth trying now. It may name some that turn out to do nothing.</summary>
    public abstract IEnumerable<TMove> Moves();

    /// <summary>What a child who doesn't think would try now. More than the <see cref="Moves"/> where the solver leaves out the senseless.</summary>
    public virtual IEnumerable<TMove> Presses() => Moves();

    /// <returns>False when the move is not allowed or changes nothing; the board is then as it was.</returns>
    public abstract bool Apply(TMove move);

    /// <summary>A board of its own: changing it leaves this one alone.</summary>
    public abstract Board<TMove> Copy();

    /// <summary>Two boards with the same key have the same future.</summary>
    public abstract string Key { get; }

    /// <summary>None of the <see cref="Moves"/> is allowed any more.</summary>
    public bool IsStuck => !Moves().Any(move => Copy().Apply(move));

    /// <returns>The shortest way to the goal, or null when there is none within the limit of positions.</returns>
    public virtual IReadOnlyList<TMove>? Solve(int limit = 200_000) => Search.Shortest(this, limit);
}
