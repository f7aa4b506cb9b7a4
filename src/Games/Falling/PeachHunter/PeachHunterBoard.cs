namespace Games.PeachHunter;

/// <summary>The slides that a floor has.</summary>
public enum FloorType
{
    Both = 'b',
    Left = 'l',
    Right = 'r',
    Neither = 'n',

    /// <summary>No floor is drawn.</summary>
    None = '.',
}

/// <summary>A pyramid of floors, numbered row by row from the top. A slide leads one row down; from a floor without slides the bird leads back.</summary>
public sealed class PeachHunterBoard : PadBoard
{
    public PeachHunterBoard(JsonMap question)
    {
        var rows = question.Texts("maze");
        if (rows.Count < 2 || rows.Where((row, y) => row.Length != y + 1).Any())
            throw new FormatException("The maze is no pyramid of two rows or more.");
        var codes = string.Concat(rows);
        if (codes.Count(char.IsUpper) != 1 || char.IsUpper(codes[0]))
            throw new FormatException("The maze needs one peach below its top floor.");
        FloorTypeList = [.. codes.ToLowerInvariant().Select(code => (FloorType)code)];
        if (!FloorTypeList.All(Enum.IsDefined))
            throw new FormatException("The maze has an unknown floor.");
        Rows = rows.Count;
        GoalIndex = codes.IndexOf(codes.First(char.IsUpper));
    }

    public IReadOnlyList<FloorType> FloorTypeList { get; }
    public int Rows { get; }
    public int GoalIndex { get; }
    public int playerIndex { get; private set; }

    /// <summary>Where the last slide ended, before any bird came.</summary>
    public int Landing { get; private set; }

    public bool IsReturned => Landing != playerIndex;

    public override bool IsSolved => playerIndex == GoalIndex;

    public override string Key => $"{playerIndex}";

    public static int FirstOf(int row) => row * (row + 1) / 2;

    public static int RowOf(int floor) => (int)((Math.Sqrt(8 * floor + 1) - 1) / 2);

    public static int Below(int floor, Direction way) => floor + RowOf(floor) + (way == Direction.Left ? 1 : 2);

    /// <summary>The last row has none, whatever its codes say: they would lead off the board.</summary>
    public bool HasSlide(int floor, Direction way) =>
        RowOf(floor) < Rows - 1
        && FloorTypeList[floor] != FloorType.Neither
        && FloorTypeList[floor] != (way == Direction.Left ? FloorType.Right : FloorType.Left);

    public override IEnumerable<Direction> Moves() => [Direction.Left, Direction.Right];

    public override bool Apply(Direction way)
    {
        if (way.IsVertical() || !HasSlide(playerIndex, way))
            return false;
        Landing = Below(playerIndex, way);
        var isEnd = !Moves().Any(side => HasSlide(Landing, side));
        playerIndex = isEnd && Landing != GoalIndex ? 0 : Landing;
        return true;
    }
}
