namespace Games.KeyMaze;

public enum TileType
{
    Normal,
    Gate,
    Start,
    Goal,
}

/// <summary>
/// A walker between walls, with one key for each number. Walking into a locked gate spends the key of its number and opens it for good;
/// other gates of that number then stay shut.
/// </summary>
public sealed class KeyMazeBoard : PadBoard
{
    public const int MostKeys = 4;

    private readonly CellCodes codes;

    /// <summary>By cell: the last mark in its text that says what it is.</summary>
    private readonly char[] marks;
    private CellSet opened;
    private int usedKeys;

    public KeyMazeBoard(JsonMap question)
    {
        if (question.GetValueOrDefault("maze") is not List<object?>)
            throw new FormatException("Json maze is null.");
        codes = CellCodes.ByCommas(question.Texts("maze").Select(row => row.ToLowerInvariant()), cutsLongRows: true);
        marks = [.. Grid.Cells.Select(cell => codes[cell].LastOrDefault("sg1234".Contains))];
        Walls = new EdgeWalls(codes);
        PlayerPos = codes.Last("start", code => code.Contains('s'));
        var highest = Grid.Cells.SelectMany(cell => codes[cell]).Where(char.IsAsciiDigit).DefaultIfEmpty('0').Max();
        MaxKeyCount = Math.Min(MostKeys, highest - '0');
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    /// <summary>The keys are numbered from 1 to this, whether they have a gate or not.</summary>
    public int MaxKeyCount { get; }

    public int PlayerPos { get; private set; }

    public override bool IsSolved => IsGoal(PlayerPos);

    public override string Key => $"{PlayerPos} {opened}";

    public TileType TypeOf(int cell) =>
        marks[cell] switch
        {
            's' => TileType.Start,
            'g' => TileType.Goal,
            >= '1' and <= '4' => TileType.Gate,
            _ => TileType.Normal,
        };

    public bool IsGoal(int cell) => TypeOf(cell) == TileType.Goal;

    public bool IsGate(int cell) => TypeOf(cell) == TileType.Gate;

    /// <summary>The number of a gate's key.</summary>
    public int GateIndex(int gate) => marks[gate] - '0';

    public bool IsGateLocked(int cell) => IsGate(cell) && !opened.Has(cell);

    public bool IsUsed(int keyIndex) => (usedKeys & 1 << keyIndex) != 0;

    public override bool Apply(Direction move)
    {
        if (Walls.Through(PlayerPos, move) is not { } next)
            return false;
        if (IsGateLocked(next))
        {
            if (IsUsed(GateIndex(next)))
                return false;
            usedKeys |= 1 << GateIndex(next);
            opened = opened.With(next);
        }
        PlayerPos = next;
        return true;
    }
}
