namespace Games.BreakBlock;

/// <summary>One beat of a cascade: these tiles break, and the others come to lie so.</summary>
/// <param name="Map">The tile in each cell.</param>
public sealed record Beat(IReadOnlyList<int> Broken, int[] Map);

/// <summary>Blocks and rocks in columns. A tile is known by the cell it started in; a move is the cell that is tapped.</summary>
public sealed class BreakBlockBoard : Board<int>
{
    public const int Blank = -1;
    public const string Rock = "b";

    private const int LongestSide = 7;

    private readonly string[] groupStr;

    /// <summary>For each tile, the first one with its code.</summary>
    private readonly int[] groups;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public BreakBlockBoard(JsonMap question)
    {
        var rows = question.Texts("maze").ConvertAll(row => row.ToLowerInvariant().Split(','));
        Grid = new CellGrid(rows.FirstOrDefault()?.Length ?? 0, rows.Count);
        groupStr = [.. rows.SelectMany(row => row)];
        if (Math.Max(Grid.Columns, Grid.Rows) is 0 or > LongestSide || groupStr.Length > Grid.Count)
            throw new FormatException($"A board has up to {LongestSide} rows and columns, and no cells beyond them.");
        groups = Array.ConvertAll(groupStr, code => Array.IndexOf(groupStr, code));
        MazeMap = [.. Grid.Cells.Select(cell => groupStr.ElementAtOrDefault(cell) is null or "." ? Blank : cell)];
        CurrentBlockLeft = Grid.Cells.Count(HasBlock);
        PickAxeCurrentNum = BreakCount = Math.Clamp(question.Int("breakCount"), 0, Grid.Count);
    }

    public CellGrid Grid { get; }

    /// <summary>The tile in each cell, or <see cref="Blank"/>. A move replaces it whole.</summary>
    public int[] MazeMap { get; private set; }

    public int BreakCount { get; }
    public int PickAxeCurrentNum { get; private set; }
    public int CurrentBlockLeft { get; private set; }

    /// <summary>What the last tap set off.</summary>
    public IReadOnlyList<Beat> Cascade { get; private set; } = [];

    public override bool IsSolved => CurrentBlockLeft == 0 && CanUseUndoPickAxe();

    public override string Key =>
        PickAxeCurrentNum + new string(Array.ConvertAll(MazeMap, tile => tile == Blank ? '.' : (char)('A' + groups[tile])));

    public string GetGroupStr(int tile) => groupStr[tile];

    public bool HasBlock(int cell) => MazeMap[cell] != Blank && groupStr[MazeMap[cell]] != Rock;

    public bool CanUsePickAxe() => PickAxeCurrentNum > 0;

    public bool CanUseUndoPickAxe() => PickAxeCurrentNum < BreakCount;

    public override IEnumerable<int> Moves() => CanUsePickAxe() ? Grid.Cells.Where(HasBlock) : [];

    public override bool Apply(int move)
    {
        if (!CanUsePickAxe() || move < 0 || move >= Grid.Count || !HasBlock(move))
            return false;
        PickAxeCurrentNum--;
        var cascade = new List<Beat>();
        for (List<int> cells = [move]; cells.Count > 0; )
        {
            var broken = BreakGroup(cells);
            var hasFallen = CheckFallGroup();
            cascade.Add(new Beat(broken, MazeMap));
            // Only a fall sets off a chain: blocks that merely touch stay until something has fallen.
            cells = hasFallen ? CheckingGroup() : [];
        }
        Cascade = cascade;
        return true;
    }

    public override Board<int> Copy() => (BreakBlockBoard)MemberwiseClone();

    /// <returns>The tiles that were there.</returns>
    private List<int> BreakGroup(List<int> cells)
    {
        var broken = cells.ConvertAll(cell => MazeMap[cell]);
        MazeMap = [.. MazeMap];
        foreach (var cell in cells)
            MazeMap[cell] = Blank;
        CurrentBlockLeft -= cells.Count;
        return broken;
    }

    /// <summary>The cells whose block touches one of its colour.</summary>
    private List<int> CheckingGroup()
    {
        var touching = new List<int>();
        for (var cell = 0; cell < Grid.Count; cell++)
        {
            for (var way = 0; way < Ways.All.Count && HasBlock(cell); way++)
            {
                if (
                    Grid.Next(cell, Ways.All[way]) is not { } next
                    || !HasBlock(next)
                    || groups[MazeMap[next]] != groups[MazeMap[cell]]
                )
                    continue;
                touching.Add(cell);
                break;
            }
        }
        return touching;
    }

    /// <returns>Whether anything fell.</returns>
    private bool CheckFallGroup()
    {
        var hasFallen = false;
        for (var bottom = Grid.Count - Grid.Columns; bottom < Grid.Count; bottom++)
        {
            var lowestFree = bottom;
            for (var cell = bottom; cell >= 0; cell -= Grid.Columns)
            {
                if (MazeMap[cell] == Blank)
                    continue;
                hasFallen |= cell != lowestFree;
                (MazeMap[cell], MazeMap[lowestFree]) = (MazeMap[lowestFree], MazeMap[cell]);
                lowestFree -= Grid.Columns;
            }
        }
        return hasFallen;
    }
}
