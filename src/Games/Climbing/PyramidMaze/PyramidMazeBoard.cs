/*
 * Holds the state of a climbing maze: the stack heights on a square grid, the goal cell and the
 * climber's cell. The constructor parses the question's cell codes and throws a FormatException
 * for a bad size or height. Apply then moves the climber, under the same height rule by which
 * Movable picks its cells.
 */
using System.Globalization;

namespace Games.PyramidMaze;

/// <summary>A square of stacks. The climber steps to a neighbour that is at most one block higher or lower.</summary>
public class PyramidMazeBoard : PadBoard
{
    private const int LeastSide = 2,
        MostSide = 13,
        MostHeight = 99;

    public PyramidMazeBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"));
        Grid = codes.Grid;
        if (Grid.Columns != Grid.Rows || Grid.Rows is < LeastSide or > MostSide)
            throw new FormatException($"The maze is no square of {LeastSide} to {MostSide} cells a side.");
        TileFloorLayer = [.. Grid.Cells.Select(cell => HeightIn(codes[cell]))];
        CurrentTile = codes.Last("start", code => code.EndsWith('s'));
        GoalTile = codes.Last("goal", code => code.EndsWith('g'));
    }

    public CellGrid Grid { get; }

    /// <summary>How many blocks stand on each cell.</summary>
    public IReadOnlyList<int> TileFloorLayer { get; protected set; }

    public int CurrentTile { get; private set; }

    public int GoalTile { get; }

    public override bool IsSolved => CurrentTile == GoalTile;

    /// <summary>
    /// The cell alone tells the states of one maze apart, since Apply changes nothing else.
    /// </summary>
    public override string Key => $"{CurrentTile}";

    /// <summary>The cells that are one step away.</summary>
    public IEnumerable<int> Movable => Grid.Neighbours(CurrentTile).Where(next => PlayerMovementCheck(CurrentTile, next));

    public bool PlayerMovementCheck(int currentTileNum, int nextTileNum) =>
        Math.Abs(TileFloorLayer[nextTileNum] - TileFloorLayer[currentTileNum]) <= 1;

    /// <summary>
    /// One-sided, unlike PlayerMovementCheck: from height 5 a cell of 3 gives true, while 4 and 7
    /// give false.
    /// </summary>
    public bool CheckPlayerGetStuckFromHigh(int currentTileNum, int nextTileNum) =>
        TileFloorLayer[nextTileNum] < TileFloorLayer[currentTileNum] - 1;

    public override bool Apply(Direction move)
    {
        if (Grid.Next(CurrentTile, move) is not { } next || !PlayerMovementCheck(CurrentTile, next))
            return false;
        CurrentTile = next;
        return true;
    }

    private static int HeightIn(string code)
    {
        // One mark is cut off before parsing: "12s" gives 12, a bare "s" or an empty cell gives 0,
        // and "3sg" throws.
        var digits = code is [.. var before, 's' or 'g'] ? before : code;
        if (digits == "")
            return 0;
        // NumberStyles.None refuses signs and spaces, so "-1" and " 4" throw just as "100" does.
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var height) && height <= MostHeight
            ? height
            : throw new FormatException($"\"{code}\" is no height of 0 to {MostHeight} blocks.");
    }
}
