namespace Games.ArrowBarrierMaze;

/// <summary>
/// The last arrow tile that the walker stopped on says which ways it may go; the start allows all again.
/// A barrier stops it from leaving the tile that carries it, not from entering.
/// </summary>
public sealed class ArrowBarrierMazeBoard : PadBoard
{
    /// <summary>The marks for up, right, down and left.</summary>
    public const string ArrowMarks = "wdsa",
        BarrierMarks = "ilkj";

    private const string StartKey = "b";

    private readonly List<string> dirArray;
    private readonly WaySet[] blockDirection;

    public ArrowBarrierMazeBoard(JsonMap question)
    {
        if (CellCodes.RowLists(question, "maze") is not [var directions, var sides, ..] || sides.Count < directions.Count)
            throw new FormatException("The maze needs a direction and a barrier for each tile.");
        Grid = CellGrid.Square(directions.Count, 3, 6);
        dirArray = directions;
        blockDirection = [.. sides.Select(code => WaySet.Read(code, BarrierMarks))];
        var codes = new CellCodes([.. directions.Chunk(Grid.Columns)]);
        CurrentTile = Start = codes.Last("start", code => code.Contains('b'));
        GoalTile = codes.Last("goal", code => code.Contains('g'));
    }

    public CellGrid Grid { get; }

    public int Start { get; }

    public int GoalTile { get; }

    public int CurrentTile { get; private set; }

    /// <summary>The code of the key tile that is in force.</summary>
    public string CurrentKey { get; private set; } = StartKey;

    /// <summary>No arrows are in force.</summary>
    public bool IsFree => CurrentKey.Contains('b');

    public WaySet Allowed { get; private set; } = WaySet.All;

    public override bool IsSolved => CurrentTile == GoalTile;

    public override string Key => $"{CurrentTile} {Allowed.Bits}";

    public bool IsKey(int tile) => dirArray[tile].AsSpan().ContainsAnyExcept('.');

    public WaySet ArrowsOf(int tile) => WaySet.Read(dirArray[tile], ArrowMarks);

    /// <returns>True when the tile cannot be left through this side.</returns>
    public bool CheckingBlock(Direction side, int tile) => blockDirection[tile].Has(side) || Grid.Next(tile, side) is null;

    /// <summary>Start and goal stay where they are.</summary>
    public void SetArrowDirection(int tile, string code) => dirArray[tile] = code;

    public void SetBarDirection(int tile, string code) => blockDirection[tile] = WaySet.Read(code, BarrierMarks);

    public override bool Apply(Direction move)
    {
        if (!Allowed.Has(move) || CheckingBlock(move, CurrentTile))
            return false;
        CurrentTile = Grid.Next(CurrentTile, move)!.Value;
        if (IsKey(CurrentTile))
        {
            CurrentKey = dirArray[CurrentTile];
            Allowed = IsFree ? WaySet.All : ArrowsOf(CurrentTile);
        }
        return true;
    }

    /// <summary>The same board with all ways allowed.</summary>
    public ArrowBarrierMazeBoard Freed()
    {
        var board = (ArrowBarrierMazeBoard)Copy();
        (board.CurrentKey, board.Allowed) = (StartKey, WaySet.All);
        return board;
    }
}
