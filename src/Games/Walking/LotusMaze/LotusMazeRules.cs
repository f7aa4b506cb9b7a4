/*
 * Reads lotusmaze questions into boards and takes their form straight from the maze rows.
 */
namespace Games.LotusMaze;

public sealed class LotusMazeRules : BoardRules<Direction>
{
    public override string Qtype => "lotusmaze";

    public override LotusMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));
}
