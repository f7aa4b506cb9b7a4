/*
 * Reads trampoline maze questions into boards, reports a grid that is not square or whose side
 * lies outside 3 to 10, both included, and reduces a question to its form through MazeForm.
 */
namespace Games.TrampolineMaze;

public sealed class TrampolineMazeRules : BoardRules<Direction>
{
    public override string Qtype => "trampolinemaze";

    public override TrampolineMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var grid = Read(question).Grid;
        if (grid.Columns != grid.Rows || grid.Rows is < 3 or > 10)
            yield return "is no square of 3 to 10 cells a side";
    }

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"));
}
