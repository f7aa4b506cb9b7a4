/*
 * Checks the questions of the door maze and writes each one in a form by which mazes can be
 * compared. Both Check and Form start from a freshly read board. Form has Code write each cell and
 * leaves the rest to MazeForm.
 */
namespace Games.OppositeMaze;

public sealed class OppositeMazeRules : BoardRules<Direction>
{
    public override string Qtype => "oppositemaze";

    public override OppositeMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns != board.Grid.Rows || board.Grid.Rows is < 3 or > 10)
            yield return "is no square of 3 to 10 cells a side";
        // Steps goes by the walls alone and knows no doors, so any result but null means that the
        // pearl can be reached without them.
        if (board.Walls.Steps(board.Player, board.IsGoal) is not null)
            yield return "needs no door";
    }

    /// <summary>A pair of doors may be written at either end, so both are listed.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var rows = board.Grid.Cells.Select(cell => Code(board, cell)).Chunk(board.Grid.Columns);
        return MazeForm.OfRows(rows.Select(row => string.Join(',', row)), pointers: "URDL");
    }

    /// <summary>
    /// Doors are capitals, which keeps them apart from s and g and matches the pointers that Form
    /// names. A start cell with a door above and a wall on its right becomes "Us|".
    /// </summary>
    private static string Code(OppositeMazeBoard board, int cell) =>
        string.Concat(Ways.All.Where(side => board.IsPhantom(cell, side)).Select(side => $"{side}"[0]))
        + (cell == board.Player ? "s" : "")
        + (board.IsGoal(cell) ? "g" : "")
        + (board.Walls.Blocks(cell, Direction.Right) ? "|" : "")
        + (board.Walls.Blocks(cell, Direction.Down) ? "_" : "");
}
