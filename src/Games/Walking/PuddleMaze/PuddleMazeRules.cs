/*
 * Checks the questions of the puddle maze and gives their form. Check refuses a board that is not
 * square or whose goal can be reached by walking round the puddles, while Form takes the rows as
 * they are written.
 */
namespace Games.PuddleMaze;

public sealed class PuddleMazeRules : BoardRules<Direction>
{
    public override string Qtype => "puddlemaze";

    public override PuddleMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns != board.Grid.Rows)
            yield return "is no square";
        if (!board.NeedsJump)
            yield return "needs no jump";
    }

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("board"));
}
