using Games.Logic;

namespace Games.MoguraRescue;

/// <summary>A move digs a cell of ground, or fills it again. With the last hole every open cell must be joined to the exit.</summary>
public sealed class MoguraRescueBoard : Board<int>
{
    public const int Ground = 0,
        Mole = 1,
        Exit = 2,
        Rock = 3;

    private const int LargestSide = 8;

    private readonly int[] boardList;
    private CellSet dug;

    public MoguraRescueBoard(JsonMap question)
    {
        (Grid, boardList, MaxDigCount) = NumberBoard.Read(question, LargestSide);
        if (boardList.Count(value => value == Exit) != 1)
            throw new FormatException("The board must have exactly one exit.");
        ExitIndex = Array.IndexOf(boardList, Exit);
    }

    public CellGrid Grid { get; }

    public int ExitIndex { get; }

    public int MaxDigCount { get; }

    public int DigsLeft => MaxDigCount - dug.Count;

    public IEnumerable<int> Moles => Grid.Cells.Where(cell => boardList[cell] == Mole);

    public override bool IsSolved => DigsLeft == 0 && MakeChainList().Count == Grid.Cells.Count(IsOpen);

    public override string Key => dug.ToString();

    public int this[int cell] => boardList[cell];

    public bool IsOpen(int cell) => boardList[cell] is Mole or Exit || dug.Has(cell);

    /// <summary>The open cells that are joined to the exit, the nearest first.</summary>
    public List<int> MakeChainList() => Spread(IsOpen);

    /// <summary>The same, had the cells been opened that fit.</summary>
    public List<int> Spread(Func<int, bool> isOpen)
    {
        Direction[] clockwise = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];
        return Flood.From(ExitIndex, cell => clockwise.Select(way => Grid.Next(cell, way)).OfType<int>().Where(isOpen));
    }

    public override IEnumerable<int> Moves() => Grid.Cells.Where(cell => boardList[cell] == Ground && DigsLeft > 0);

    public override bool Apply(int move)
    {
        if (boardList[move] != Ground || DigsLeft == 0)
            return false;
        dug = dug.Toggled(move);
        return true;
    }

    public override MoguraRescueBoard Copy() => (MoguraRescueBoard)MemberwiseClone();

    /// <summary>For a board on which nothing is dug yet.</summary>
    public override IReadOnlyList<int>? Solve(int limit = 200_000)
    {
        if (Tunnels.Fewest(this) is not { } holes || holes.Count > MaxDigCount)
            return null;
        // Holes to spare go anywhere along the tunnels.
        var spare = Spread(cell => boardList[cell] is Ground or Mole).Where(cell => boardList[cell] == Ground);
        var needed = Spread(cell => IsOpen(cell) || holes.Has(cell)).Where(holes.Has);
        List<int> digs = [.. needed.Union(spare).Take(MaxDigCount)];
        return digs.Count == MaxDigCount ? digs : null;
    }
}
