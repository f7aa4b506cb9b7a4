namespace Games.PuddleMaze;

public sealed class PuddleMazeRules : BoardRules<Direction>
{
    public override string Qtype => "puddlemaze";

    public override PuddleMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var grid = Read(question).Grid;
        if (grid.Columns != grid.Rows)
            yield return "is no square";
    }

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("board"));
}
