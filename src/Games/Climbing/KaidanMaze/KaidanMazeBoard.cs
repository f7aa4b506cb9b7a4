/*
 * Keeps the walker's place in a house of several floors and the rules for moving through it. The
 * constructor refuses questions whose floors differ in size, whose stairs leave the house or which
 * lack a start or a goal, so the moves need no such checks. Apply is what changes the state; the
 * controller draws from it and asks CheckingBlock beforehand whether a way is closed.
 */
namespace Games.KaidanMaze;

/// <summary>
/// Floors above each other, the lowest first. A step onto stairs leads to the same cell one floor up or down.
/// Only a step counts: who arrives by stairs takes neither the stairs nor the goal that lie there.
/// </summary>
public sealed class KaidanMazeBoard : PadBoard
{
    private const int LeastSide = 2,
        MostSide = 6;

    /// <summary>
    /// Kept apart from the place, since standing on the goal cell is not enough: it has to be
    /// reached by a step.
    /// </summary>
    private bool hasArrived;

    public KaidanMazeBoard(JsonMap question)
    {
        Floors = CellCodes.RowLists(question, "maze").ConvertAll(ReadFloor);
        // An empty list counts 0 and fails here too, before the first floor is read.
        if (Floors.Select(floor => floor.Grid).Distinct().Count() != 1)
            throw new FormatException("The maze needs floors of one size.");
        // With this, adding Climb to a floor's index cannot leave the list.
        if (Floors[0].With('d').Any() || Floors[^1].With('u').Any())
            throw new FormatException("Stairs lead out of the house.");
        Walls = [.. Floors.Select(floor => new EdgeWalls(floor))];
        (CurrentFloorIndex, CurrentTile) = Find("start", code => code.Contains('s') || code.Contains('p'));
        (FloorOfGoal, GoalTileNum) = Find("goal", code => code.Contains('g'));
    }

    public IReadOnlyList<CellCodes> Floors { get; }

    /// <summary>Of each floor.</summary>
    public IReadOnlyList<EdgeWalls> Walls { get; }

    public CellGrid Grid => Floors[0].Grid;

    public int FloorOfGoal { get; }

    public int GoalTileNum { get; }

    public int CurrentFloorIndex { get; private set; }

    public int CurrentTile { get; private set; }

    public override bool IsSolved => hasArrived;

    /// <summary>
    /// Floor 1, cell 4 gives "1/4".
    /// </summary>
    public override string Key => hasArrived ? "goal" : $"{CurrentFloorIndex}/{CurrentTile}";

    /// <returns>How many floors up the cell's stairs lead: 1, -1, or 0 without stairs.</returns>
    public int Climb(int floor, int cell) =>
        Floors[floor].Has(cell, 'u') ? 1
        : Floors[floor].Has(cell, 'd') ? -1
        : 0;

    /// <summary>
    /// True when the way is blocked, not when it is free.
    /// </summary>
    public bool CheckingBlock(Direction way) => Walls[CurrentFloorIndex].Through(CurrentTile, way) is null;

    public override bool Apply(Direction move)
    {
        if (hasArrived || Walls[CurrentFloorIndex].Through(CurrentTile, move) is not { } next)
            return false;
        CurrentTile = next;
        // The goal is tested before the stairs are taken, otherwise stairs on its cell would carry
        // the walker away from it.
        hasArrived = (CurrentFloorIndex, next) == (FloorOfGoal, GoalTileNum);
        // One flight a step: from u on floor 0 the walker comes to the same cell on floor 1 and
        // stays there, even if that cell holds stairs as well.
        if (!hasArrived)
            CurrentFloorIndex += Climb(CurrentFloorIndex, next);
        return true;
    }

    private static CellCodes ReadFloor(List<string> cells)
    {
        // 16 cells give a side of 4. 15 give 3, and 3 * 3 is not 15, so they are refused.
        var side = (int)Math.Sqrt(cells.Count);
        if (side * side != cells.Count || side is < LeastSide or > MostSide)
            throw new FormatException($"A floor is no square of {LeastSide} to {MostSide} cells a side.");
        return new CellCodes([.. cells.Chunk(side)]);
    }

    /// <summary>
    /// Searches from the top floor's last cell backwards, so of several marks the last one counts.
    /// </summary>
    private (int Floor, int Cell) Find(string what, Predicate<string> fits)
    {
        for (var floor = Floors.Count - 1; floor >= 0; floor--)
        for (var cell = Grid.Count - 1; cell >= 0; cell--)
            if (fits(Floors[floor][cell]))
                return (floor, cell);
        throw new FormatException($"The maze has no {what}.");
    }
}
