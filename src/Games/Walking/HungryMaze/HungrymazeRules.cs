/*
 * Reads hungrymaze questions into boards and derives a question's form from its map's parts.
 */
namespace Games.HungryMaze;

public sealed class HungrymazeRules : BoardRules<Direction>
{
    public override string Qtype => "hungrymaze";

    public override HungrymazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfCells(Read(question).Map.Parts());
}
