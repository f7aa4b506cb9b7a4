namespace Games.HideAndSeek;

/// <summary>A quarter turn of the island, or a tap on an owl.</summary>
public readonly record struct Look(Direction? Turn, int Owl = 0)
{
    public override string ToString() => Turn?.ToString() ?? $"owl{Owl}";
}

public sealed class HideAndSeekBoard(HideAndSeekProblem problem) : Board<Look>
{
    private readonly Dictionary<(int Owl, int Side), bool> inFullSight = [];
    private CellSet found;

    public HideAndSeekProblem Problem => problem;

    /// <summary>How often the right button has turned the island, 0 to 3.</summary>
    public int Side { get; private set; }

    public override bool IsSolved => found.Count == problem.Owls.Count;

    public override string Key => $"{Side} {found}";

    public bool IsFound(int owl) => found.Has(owl);

    /// <summary>The solver waits until it sees a whole owl; a child may tap whatever peeps out.</summary>
    public override IEnumerable<Look> Moves() =>
        [
            .. Enumerable.Range(0, problem.Owls.Count).Where(IsInFullSight).Select(owl => new Look(null, owl)),
            new(Direction.Right),
            new(Direction.Left),
        ];

    public override bool Apply(Look move)
    {
        if (move.Turn is { } way)
            Side = (Side + (way == Direction.Left ? HideAndSeekProblem.Sides - 1 : 1)) % HideAndSeekProblem.Sides;
        else if (IsFound(move.Owl))
            return false;
        else
            found = found.With(move.Owl);
        return true;
    }

    public override HideAndSeekBoard Copy() => (HideAndSeekBoard)MemberwiseClone();

    private bool IsInFullSight(int owl) =>
        inFullSight.TryGetValue((owl, Side), out var known)
            ? known
            : inFullSight[(owl, Side)] = problem.ShareInSight(problem.Owls[owl], Side) == 1;
}
