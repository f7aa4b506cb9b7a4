/*
 * Reads the maze into cell codes and hatches one snake from each cell that is neither grass nor
 * rock. The codes stay fixed from then on and the snakes alone change, so whether a cell is taken
 * or free, or the board is solved, is worked out afresh from the snakes' present cells at each
 * call.
 */
namespace Games.FiveLongSnakes;

/// <summary>Grass ("0"), rocks ("r") and snakes (their colour's number).</summary>
public sealed class FiveLongSnakesBoard
{
    public const string Grass = "0",
        Rock = "r";

    private readonly CellCodes codes;

    /// <exception cref="FormatException">A row is too short, a code is unknown, or there is no snake.</exception>
    public FiveLongSnakesBoard(IEnumerable<string> maze)
    {
        // The codes come first, because both Grid and Hatch read them.
        codes = CellCodes.ByCommas(maze, cutsLongRows: true);
        listSnakes = [.. Grid.Cells.Where(cell => codes[cell] is not (Grass or Rock)).Select(Hatch)];
        if (listSnakes.Count == 0)
            throw new FormatException("The maze has no snake.");
    }

    public CellGrid Grid => codes.Grid;

    /// <summary>In reading order.</summary>
    public IReadOnlyList<FiveLongSnakesSnakeTile> listSnakes { get; }

    public bool IsSolved => listSnakes.All(snake => snake.IsCompleted());

    public bool IsRock(int tileIndex) => codes[tileIndex] == Rock;

    public FiveLongSnakesSnakeTile? SnakeAt(int tileIndex) =>
        listSnakes.FirstOrDefault(snake => snake.DoesContainTileIndex(tileIndex));

    public bool IsTilePositionTaken(int tileIndex) => SnakeAt(tileIndex) is not null;

    public bool IsFree(int tileIndex) => !IsRock(tileIndex) && !IsTilePositionTaken(tileIndex);

    /// <summary>
    /// Numbers wrap round the colours: "1" gives colour 0, "5" gives 4 and "6" gives 0 again.
    /// Negative numbers and other text end in the exception.
    /// </summary>
    private FiveLongSnakesSnakeTile Hatch(int cell) =>
        int.TryParse(codes[cell], out var number) && number > 0
            ? new(Grid, cell, (number - 1) % FiveLongSnakesSnakeTile.Colours)
            : throw new FormatException($"\"{codes[cell]}\" is no grass, rock or snake.");
}
