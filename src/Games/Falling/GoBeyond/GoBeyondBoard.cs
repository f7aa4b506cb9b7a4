using Games.Heaps;

namespace Games.GoBeyond;

/// <summary>A heap in a gorge, and so many taps. A move is the number of the group that is taken away.</summary>
public sealed class GoBeyondBoard : Board<int>
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public GoBeyondBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("board"));
        Heap = new Heap(codes.Grid, [.. codes.Grid.Cells.Select(cell => int.Parse(codes[cell]))]);
        FlatRowNum = codes.Grid.Count switch
        {
            4 => 1,
            8 or 12 => 2,
            18 or 24 or 35 or 48 => 3,
            _ => throw new FormatException($"There is no gorge for {codes.Grid.Count} cells."),
        };
        Level = question.Int("level");
        TapsLeft = MaxTapCount = question.Int("count");
        if (MaxTapCount < 1 || MaxTapCount > Heap.Groups.Count() || Heap.Groups.First() < 0)
            throw new FormatException("Groups are numbered from 1, and \"count\" runs from 1 to their number.");
    }

    public Heap Heap { get; private set; }
    public int Level { get; }

    /// <summary>The row, from the top, on which the bus drives.</summary>
    public int FlatRowNum { get; }

    public int MaxTapCount { get; }
    public int TapsLeft { get; private set; }

    public override bool IsSolved => TapsLeft == 0 && !Flaws.Any();

    /// <summary>The gaps in the road, and the blocks that stand on it.</summary>
    public IEnumerable<int> Flaws =>
        Heap.Grid.Cells.Where(cell => Heap.Grid.Row(cell) == (Heap[cell] == 0 ? FlatRowNum : FlatRowNum - 1));

    public override string Key => string.Join(',', Heap.Groups);

    public override IEnumerable<int> Moves() => TapsLeft > 0 ? Heap.Groups : [];

    public override bool Apply(int move)
    {
        if (!Moves().Contains(move))
            return false;
        Heap = Heap.Without(move).Settled();
        TapsLeft--;
        return true;
    }

    public override Board<int> Copy() => (GoBeyondBoard)MemberwiseClone();
}
