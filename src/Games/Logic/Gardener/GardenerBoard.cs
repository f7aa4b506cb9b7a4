using Games.Logic;

namespace Games.Gardener;

/// <summary>A row or a column that has to hold the count.</summary>
public sealed record CountedLine(bool IsRow, int[] Cells);

/// <summary>Every counted line must hold the same number of coins. A move is a cell: its whole group gets coins, or loses them.</summary>
public sealed class GardenerBoard : Board<int>
{
    private const int ColumnsCountFromLevel = 6;

    private readonly CellCodes codes;
    private readonly int[] boardList;
    private CellSet coins;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public GardenerBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("board"));
        boardList = [.. Grid.Cells.Select(cell => int.Parse(codes[cell].TrimEnd('*')))];
        TargetCount = question.Int("count", -1);
        var level = question.Int("level", -1);
        if (TargetCount < 0 || level < 0)
            throw new FormatException("The question needs \"count\" and \"level\".");
        CheckRowOnly = level < ColumnsCountFromLevel;
        var rows = Grid.Cells.GroupBy(Grid.Row).Select(cells => new CountedLine(true, [.. cells]));
        var columns = Grid.Cells.GroupBy(Grid.Column).Select(cells => new CountedLine(false, [.. cells]));
        Lines = CheckRowOnly ? [.. rows] : [.. rows, .. columns];
    }

    public CellGrid Grid => codes.Grid;
    public int TargetCount { get; }
    public bool CheckRowOnly { get; }
    public IReadOnlyList<CountedLine> Lines { get; }

    public override bool IsSolved => Lines.All(line => CoinsIn(line) == TargetCount);

    public override string Key => coins.ToString();

    public int GetValue(int cell) => boardList[cell];

    public bool GetSelected(int cell) => coins.Has(cell);

    /// <summary>It takes no taps, but follows its group.</summary>
    public bool IsInactive(int cell) => codes.Has(cell, '*');

    public IEnumerable<int> GroupOf(int cell) => Grid.Cells.Where(other => boardList[other] == boardList[cell]);

    public int CoinsIn(CountedLine line) => line.Cells.Count(GetSelected);

    public override IEnumerable<int> Moves() => Grid.Cells.Where(cell => !IsInactive(cell)).DistinctBy(GetValue);

    public override bool Apply(int cell)
    {
        if (IsInactive(cell))
            return false;
        foreach (var member in GroupOf(cell))
            coins = coins.Toggled(member);
        return true;
    }

    public override Board<int> Copy() => (GardenerBoard)MemberwiseClone();

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => Taps(Search(1, limit));

    /// <summary>Its slots are the groups that can be tapped; option 1 gives one coins.</summary>
    public SlotSearch Search(int mostWays, int limit = 200_000)
    {
        var groups = Moves().Select(GetValue).ToList();
        var lines = Lines
            .Select(line => line.Cells.Select(cell => groups.IndexOf(boardList[cell])).Where(slot => slot >= 0).ToArray())
            .ToArray();
        return new SlotSearch(
            groups.ConvertAll(_ => 2),
            (chosen, _) => Array.TrueForAll(lines, slots => CanReachCount(slots, chosen)),
            mostWays,
            limit
        );
    }

    /// <returns>The cells to tap for what a search has found.</returns>
    public List<int>? Taps(SlotSearch search)
    {
        var cells = Moves().ToList();
        return search
            .Way?.Where(step => GetSelected(cells[step.Slot]) != (step.Option == 1))
            .Select(step => cells[step.Slot])
            .ToList();
    }

    private bool CanReachCount(int[] slots, int[] chosen)
    {
        var (sure, possible) = (0, 0);
        foreach (var slot in slots)
        {
            sure += chosen[slot] == 1 ? 1 : 0;
            possible += chosen[slot] == 0 ? 0 : 1;
        }
        return sure <= TargetCount && TargetCount <= possible;
    }
}
