/*
 * Reads questions into boards, checks that a maze can be shown and left properly, and writes a
 * form made from the floor and the piece's cells. Check and Form each read the question into a
 * fresh board.
 */
namespace Games.ThroughMaze;

public class ThroughMazeRules : BoardRules<Direction>
{
    public const int MaxX = 20,
        MaxY = 17;

    public override string Qtype => "throughmaze";

    protected virtual bool HasFinger => true;

    public override ThroughMazeBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// As an iterator it reads the board only when the result is enumerated, so an unreadable
    /// question throws there and not at the call.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns > MaxX || board.Grid.Rows > MaxY)
            yield return $"is larger than {MaxX} by {MaxY}";
        var exits = board.Grid.Cells.Where(board.IsGoal).ToList();
        bool GoesOn(int cell, Direction way) => board.Grid.Next(cell, way) is { } next && board.IsGoal(next);
        // Counts each straight run of exits once, at its last cell. With exits in columns 3, 4 and
        // 5 of the bottom row, 3 and 4 go on to the right and only 5 counts, which makes one
        // opening.
        var openings = exits.Count(cell => !GoesOn(cell, Direction.Right) && !GoesOn(cell, Direction.Down));
        // With more, a piece could slide out through a block.
        if (openings != 1 || exits.SelectMany(board.SidesOf).Distinct().Count() != 1)
            yield return "needs one opening, on one side and not at a corner";
        // The solver runs only for question 1 of a game with the finger. The pattern also turns
        // down a missing or empty solution.
        if (HasFinger && question.Int("sortingnum") == 1 && board.Solve() is not [Direction.Right, ..])
            yield return "does not begin with the step to the right that the finger shows";
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var piece = board.PlayerCells.ToList();
        return MazeForm.Of(
            board
                .Grid.Cells.Where(board.IsFloor)
                .Select(cell => MazeForm.On(board.Grid, cell, piece.Contains(cell) ? "piece" : ""))
        );
    }
}
