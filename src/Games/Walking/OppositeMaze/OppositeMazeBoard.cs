namespace Games.OppositeMaze;

/// <summary>A walker between walls. Doors in the outer wall come in pairs: out through one is in at the far end of the same row or column.</summary>
public sealed class OppositeMazeBoard : PadBoard
{
    private static readonly (char Mark, Direction Side)[] DoorMarks =
    [
        ('t', Direction.Up),
        ('b', Direction.Down),
        ('l', Direction.Left),
        ('r', Direction.Right),
    ];

    private readonly CellCodes codes;
    private readonly HashSet<(int Cell, Direction Side)> phantom = [];

    public OppositeMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        Walls = new EdgeWalls(codes);
        Player = codes.Last("start", code => code.Contains('s', StringComparison.OrdinalIgnoreCase));
        foreach (var (mark, side) in DoorMarks)
        foreach (var cell in codes.With(mark))
        {
            if (Grid.Next(cell, side) is not null)
                throw new FormatException($"The door \"{mark}\" of cell {cell} is not on its edge.");
            phantom.Add((cell, side));
            phantom.Add((Across(cell, side), side.Opposite()));
        }
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    public int Player { get; private set; }

    /// <summary>One door of each pair: the upper or the left one.</summary>
    public IEnumerable<(int Cell, Direction Side)> DoorPairs =>
        phantom.Where(door => door.Side is Direction.Up or Direction.Left).Order();

    public override bool IsSolved => IsGoal(Player);

    public override string Key => $"{Player}";

    public bool IsGoal(int cell) => codes.Has(cell, 'g') || codes.Has(cell, 'G');

    /// <summary>That side of the cell is a door.</summary>
    public bool IsPhantom(int cell, Direction side) => phantom.Contains((cell, side));

    /// <summary>Where one comes in after leaving the board from this cell.</summary>
    public int Across(int cell, Direction way) =>
        cell - way.Step().Columns * (Grid.Columns - 1) - way.Step().Rows * (Grid.Count - Grid.Columns);

    public override bool Apply(Direction move)
    {
        if ((IsPhantom(Player, move) ? Across(Player, move) : Walls.Through(Player, move)) is not { } target)
            return false;
        Player = target;
        return true;
    }
}
