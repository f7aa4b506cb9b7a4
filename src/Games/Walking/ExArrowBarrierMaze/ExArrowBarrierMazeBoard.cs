namespace Games.ExArrowBarrierMaze;

/// <summary>
/// The walker can go only where the arrows that it holds point. An arrow tile swaps them for its own,
/// a rotation tile turns them by a quarter, clockwise.
/// </summary>
public sealed class ExArrowBarrierMazeBoard : PadBoard
{
    /// <summary>The marks for up, right, down and left.</summary>
    public const string Pointers = "urdl";

    private readonly CellCodes codes;
    private readonly WaySet[] arrows;

    public ExArrowBarrierMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        arrows = [.. Grid.Cells.Select(cell => WaySet.Read(codes[cell], Pointers))];
        Walls = new EdgeWalls(codes);
        CurrentTile = codes.Last("start", code => code.Contains('s'));
        GoalTile = codes.Last("goal", code => code.Contains('g'));
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    public int GoalTile { get; }

    public int CurrentTile { get; private set; }

    public WaySet HoldArrow { get; private set; } = WaySet.All;

    /// <summary>The walker has not been on an arrow tile yet.</summary>
    public bool IsDefaultHead { get; private set; } = true;

    public override bool IsSolved => CurrentTile == GoalTile;

    public override string Key => $"{CurrentTile} {HoldArrow.Bits}";

    public WaySet GetArrowInTile(int cell) => arrows[cell];

    public bool CheckIsArrow(int cell) => arrows[cell].Count > 0;

    public bool CheckIsRotation(int cell) => codes.Has(cell, 'x') && !CheckIsArrow(cell);

    public override bool Apply(Direction move)
    {
        if (!HoldArrow.Has(move) || Walls.Through(CurrentTile, move) is not { } next)
            return false;
        CurrentTile = next;
        if (CheckIsArrow(next))
            (HoldArrow, IsDefaultHead) = (arrows[next], false);
        else if (CheckIsRotation(next))
            HoldArrow = HoldArrow.Turned();
        return true;
    }
}
