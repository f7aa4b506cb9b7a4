namespace Games.ArrowMaze;

/// <summary>A town of one-way streets: each crossing names the sides through which the car may leave it.</summary>
public sealed class ArrowMazeBoard : PadBoard
{
    /// <summary>The marks for up, right, down and left.</summary>
    public const string Pointers = "urdl";

    private readonly WaySet[] openSides;

    public ArrowMazeBoard(JsonMap question)
    {
        Codes = new CellCodes(CellCodes.RowLists(question, "maze").ConvertAll(row => row.ToArray()));
        openSides = [.. Grid.Cells.Select(cell => WaySet.Read(Codes[cell], Pointers))];
        CurrentTile = First('s', "start");
        GoalTile = First('g', "goal");
    }

    public CellCodes Codes { get; }

    public CellGrid Grid => Codes.Grid;

    public int GoalTile { get; }

    public int CurrentTile { get; private set; }

    /// <summary>Where the car looked when it arrived; an undo brings that back.</summary>
    public Direction Facing { get; private set; } = Direction.Right;

    public override bool IsSolved => CurrentTile == GoalTile;

    public override string Key => $"{CurrentTile}";

    /// <summary>Each street once, by the crossing left of it or above it.</summary>
    public IEnumerable<(int Cell, Direction Side)> Links =>
        from cell in Grid.Cells
        from side in (Direction[])[Direction.Right, Direction.Down]
        where Grid.Next(cell, side) is not null
        select (cell, side);

    /// <returns>True when the car cannot leave the cell through this side.</returns>
    public bool CheckingBlock(Direction side, int cell) => !openSides[cell].Has(side);

    /// <summary>Where the arrow on one of the <see cref="Links"/> points.</summary>
    public Direction ArrowOf(int cell, Direction side) =>
        Codes[cell] == "" ? Direction.Right
        : CheckingBlock(side, cell) ? side.Opposite()
        : side;

    public override bool Apply(Direction move)
    {
        if (CheckingBlock(move, CurrentTile) || Grid.Next(CurrentTile, move) is not { } next)
            return false;
        (CurrentTile, Facing) = (next, move);
        return true;
    }

    private int First(char mark, string what) =>
        Codes.With(mark).Cast<int?>().FirstOrDefault() ?? throw new FormatException($"The maze has no {what}.");
}
