using Games.Kit.Paths;

namespace Games.ByMySide;

/// <summary>
/// A route from the start to a goal, past seeds that bloom when exactly so many of their four neighbours lie on it as their number says.
/// A walker can step into trouble and must then go back; a route that is drawn can be cut back anywhere, and never enters a closed goal.
/// </summary>
public sealed class ByMySideBoard : PathBoard
{
    private const int MostSides = 4,
        Unreached = int.MaxValue / 4;

    private readonly int?[] seedNums;
    private readonly bool usingDrag;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ByMySideBoard(JsonMap question, bool usingDrag = false)
        : this(CellCodes.ByCommas(question.Texts("map")), usingDrag) { }

    private ByMySideBoard(CellCodes codes, bool usingDrag)
        : base(codes.Grid)
    {
        this.usingDrag = usingDrag;
        seedNums = [.. Grid.Cells.Select(cell => ReadSeed(codes[cell]))];
        Seeds = [.. Grid.Cells.Where(cell => seedNums[cell] is not null)];
        Goals = [.. Grid.Cells.Where(cell => codes[cell] == "g")];
        if (Goals.Length == 0)
            throw new FormatException("The map has no goal.");
        Start = codes.Last("start", code => code == "s");
        base.Apply(Start);
        if (HasSurplus)
            throw new FormatException("A seed of number 0 lies beside the start.");
    }

    public int Start { get; }
    public int[] Seeds { get; }
    public int[] Goals { get; }

    public int Bloomed => Seeds.Count(seed => Missing(seed) == 0);

    /// <summary>Every seed blooms, so the goal is open.</summary>
    public bool IsCorrect => Bloomed == Seeds.Length;

    public bool HasSurplus => Seeds.Any(seed => Missing(seed) < 0);

    /// <summary>The route is too close to a seed, or has run into the fence.</summary>
    public bool IsShocked => HasSurplus || IsOnGoal && !IsCorrect;

    public override bool IsSolved => IsOnGoal && IsCorrect;

    private bool IsOnGoal => Head is { } head && Goals.Contains(head);

    public bool IsSeed(int cell) => seedNums[cell] is not null;

    /// <summary>How many of its neighbours a seed wants on the route.</summary>
    public int SeedNum(int seed) => seedNums[seed]!.Value;

    /// <summary>How many more of its neighbours a seed wants on the route; below 0 it has too many.</summary>
    public int Missing(int seed)
    {
        var missing = SeedNum(seed);
        foreach (var side in Neighbours(seed))
            missing -= Holds(side) ? 1 : 0;
        return missing;
    }

    /// <param name="cell">Below 0 for a step over the edge.</param>
    public override bool Apply(int cell) => cell >= 0 && (usingDrag || !Holds(cell)) && base.Apply(cell);

    /// <summary>The way to the goal, or the longest of the detours that the waiting seeds ask for.</summary>
    public override int? FewestCellsToGo()
    {
        if (IsShocked)
            return null;
        var isOpen = Grid.Cells.Select(cell => !IsSeed(cell) && !Holds(cell)).ToArray();
        foreach (var side in Seeds.Where(seed => Missing(seed) == 0).SelectMany(Neighbours))
            isOpen[side] = false;
        var fromHead = Distances([Path[^1]], isOpen);
        var toGoal = Distances(Goals, isOpen);
        var fewest = Goals.Min(goal => fromHead[goal]);
        foreach (var seed in Seeds.Where(seed => Missing(seed) > 0))
        {
            var detours = Neighbours(seed).Where(side => isOpen[side]).Select(side => fromHead[side] + toGoal[side]).Order();
            fewest = Math.Max(fewest, detours.Skip(Missing(seed) - 1).FirstOrDefault(Unreached));
        }
        return fewest < Unreached ? fewest : null;
    }

    /// <summary>The steps from the start to the goal, if the seeds asked for nothing.</summary>
    public int StraightWay()
    {
        var fromStart = Distances([Start], [.. Grid.Cells.Select(cell => !IsSeed(cell))]);
        return Goals.Min(goal => fromStart[goal]);
    }

    protected override bool CanStartOn(int cell) => cell == Start;

    protected override bool CanFollow(int cell) => !IsSeed(cell) && (usingDrag ? !Goals.Contains(cell) || IsCorrect : !IsShocked);

    private static int? ReadSeed(string code) =>
        code is "s" or "g" or "." ? null
        : int.TryParse(code, out var number) && number is >= 0 and <= MostSides ? number
        : throw new FormatException($"\"{code}\" is no seed from 0 to {MostSides}.");

    private int[] Distances(int[] sources, bool[] isOpen)
    {
        var distances = new int[Grid.Count];
        Array.Fill(distances, Unreached);
        foreach (var source in sources)
            distances[source] = 0;
        var open = new Queue<int>(sources);
        while (open.TryDequeue(out var cell))
        {
            foreach (var next in Neighbours(cell))
            {
                if (!isOpen[next] || distances[next] != Unreached)
                    continue;
                distances[next] = distances[cell] + 1;
                open.Enqueue(next);
            }
        }
        return distances;
    }
}
