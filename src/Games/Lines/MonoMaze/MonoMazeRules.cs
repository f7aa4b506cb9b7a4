/*
 * Checks a maze question by building its board, then yields a message for a wrong size or for a
 * solution that starts at a blue ring.
 */
using Games.Kit.Paths;

namespace Games.MonoMaze;

public sealed class MonoMazeRules : PathRules
{
    private const int ShortestSide = 3,
        MostRows = 7;

    public override string Qtype => "monomaze";

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));

    public override MonoMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var (columns, rows) = board.Grid;
        // Columns may equal the rows or exceed them by one: 7 rows allow 7 or 8 columns.
        if (rows is < ShortestSide or > MostRows || columns - rows is not (0 or 1))
            yield return $"is {columns} by {rows}, which is none of the game's sizes";
        if (board.Solve() is [var ring, ..] && board[ring]!.Value.IsBlue())
            yield return "begins at a blue ring, though the child is told to begin with red";
    }
}
