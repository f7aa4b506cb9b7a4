namespace Games.TurnBlocks;

public enum Turn
{
    Left,
    Right,
}

public enum PieceType
{
    Empty,
    Wall,
    Answer,
}

/// <summary>All cells of one value: they move together, whether or not they touch. None are left of a group that has fallen away.</summary>
/// <param name="Fallen">Rows, after the last turn.</param>
public sealed record BlockGroup(int Value, (int X, int Y)[] Cells, int Fallen = 0);

/// <summary>
/// A square box with walls and blocks. A move turns it by a quarter, and everything falls. Cells are counted in the box's own frame,
/// so that only gravity turns. Around the box lies a margin in which blocks may hang; what reaches its far edge is gone.
/// </summary>
public sealed class TurnBlocksBoard : Board<Turn>
{
    private const int Margin = 4;

    /// <summary>Down the screen, by the number of right turns.</summary>
    private static readonly (int X, int Y)[] Downs = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    private BlockGroup[] groups;
    private int directionStateCounter;

    public TurnBlocksBoard(JsonMap question)
    {
        var values = question.List("board").ConvertAll(Question.ParseInt);
        Size = (int)Math.Sqrt(values.Count);
        if (Size is < 4 or > 7 || Size * Size != values.Count)
            throw new FormatException($"A board has 16, 25, 36 or 49 values, not {values.Count}.");
        if (!values.Contains((int)PieceType.Answer) || values.Min() < 0)
            throw new FormatException("A board needs the value 2 and has none below 0.");
        var cells = values
            .Select((value, i) => (Value: value, At: (X: i % Size, Y: i / Size)))
            .ToLookup(cell => cell.Value, cell => cell.At);
        Walls = cells[(int)PieceType.Wall].ToHashSet();
        groups = [.. cells.Where(same => same.Key >= (int)PieceType.Answer).Select(same => new BlockGroup(same.Key, [.. same]))];
    }

    public int Size { get; }

    public HashSet<(int X, int Y)> Walls { get; }

    /// <summary>In the order in which their values first appear, which is the order in which they fall.</summary>
    public IReadOnlyList<BlockGroup> Groups => groups;

    public BlockGroup Answer => Array.Find(groups, group => group.Value == (int)PieceType.Answer)!;

    public (int X, int Y) Down => Downs[directionStateCounter];

    public override bool IsSolved => !Array.Exists(Answer.Cells, IsInside);

    public override string Key =>
        string.Concat(groups.SelectMany(group => group.Cells.Select(Letter).Append(' '))) + directionStateCounter;

    public bool IsInside((int X, int Y) cell) => IsWithin(cell, 0);

    public bool IsOnBorder((int X, int Y) cell) => IsInside(cell) && !IsWithin(cell, -1);

    /// <summary>At most one cell of this value is left.</summary>
    public bool CheckIfLastBlock(int blockType) =>
        groups.Where(group => group.Value == blockType).Sum(group => group.Cells.Length) < 2;

    public override IEnumerable<Turn> Moves() => [Turn.Left, Turn.Right];

    public override bool Apply(Turn move)
    {
        directionStateCounter = (directionStateCounter + (move == Turn.Right ? 1 : Downs.Length - 1)) % Downs.Length;
        BringBlocksDown();
        return true;
    }

    /// <summary>Loading does not do this: a board stays as it was written until its first turn.</summary>
    public void BringBlocksDown()
    {
        groups = Array.ConvertAll(groups, group => group with { Fallen = 0 });
        for (var moved = true; moved; )
        {
            moved = false;
            for (var i = 0; i < groups.Length; i++)
            {
                if (!CheckIfBlockTypeIsMoveable(groups[i]))
                    continue;
                groups[i] = BringDownOnce(groups[i]);
                moved = true;
            }
        }
    }

    public override TurnBlocksBoard Copy() => (TurnBlocksBoard)MemberwiseClone();

    private static char Letter((int X, int Y) cell) => (char)('A' + (cell.Y + Margin) * 16 + cell.X + Margin);

    private (int X, int Y) Below((int X, int Y) cell) => (cell.X + Down.X, cell.Y + Down.Y);

    private bool CheckIfBlockTypeIsMoveable(BlockGroup group) =>
        group.Cells.Length > 0 && !Array.Exists(group.Cells, cell => Holds(Below(cell), group));

    /// <summary>What reaches the margin's far edge is gone.</summary>
    private BlockGroup BringDownOnce(BlockGroup group) =>
        new(
            group.Value,
            Array.FindAll(Array.ConvertAll(group.Cells, Below), cell => IsWithin(cell, Margin - 1)),
            group.Fallen + 1
        );

    private bool Holds((int X, int Y) cell, BlockGroup falling) =>
        Walls.Contains(cell) || Array.Exists(groups, other => other.Value != falling.Value && other.Cells.Contains(cell));

    private bool IsWithin((int X, int Y) cell, int margin) =>
        Math.Min(cell.X, cell.Y) >= -margin && Math.Max(cell.X, cell.Y) < Size + margin;
}
