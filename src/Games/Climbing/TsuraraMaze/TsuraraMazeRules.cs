/*
 * Checks a question for the icicle maze by reading it into a TsuraraMazeBoard and testing its
 * layout for cells where the board's rules would clash. Check is lazy: a maze that cannot be read
 * throws a FormatException when the messages are first enumerated, rather than yielding one.
 */
namespace Games.TsuraraMaze;

public sealed class TsuraraMazeRules : BoardRules<Direction>
{
    public override string Qtype => "tsuraramaze";

    public override TsuraraMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var grid = board.Grid;
        if (grid.Columns is < 3 or > 6)
            yield return "needs 3 to 6 columns";
        // Such an icicle drops without a step, so no undo hangs it up again.
        if (
            grid.Cells.Any(cell =>
                board.IsTsurara(cell) && (board.Has(Floor.Upper, cell, 'h') || board.Has(Floor.Upper, cell, 's'))
            )
        )
            yield return "has an icicle under a stair or the start";
        foreach (var stair in grid.Cells.Where(board.IsStair))
        {
            // Cell numbers suffice, as a stair takes up its cell on both floors. At the goal, the
            // stair would change the floor before the board compares it with Goal.
            if (board.IsHole(stair) || stair == board.Goal.Cell || stair == board.Player)
                yield return "has a stair at a hole, the goal or the start";
            // Stepping off a stair just taken only clears IsOnStair, so a neighbouring stair is
            // not taken on that step. Such a pair is reported twice, once from each side.
            if (Ways.All.Any(way => grid.Next(stair, way) is { } next && board.IsStair(next)))
                yield return "has two stairs side by side, where the second would not work";
        }
    }

    public override string Form(JsonMap question) => MazeForm.OfFloors(CellCodes.RowLists(question, "maze"));
}
