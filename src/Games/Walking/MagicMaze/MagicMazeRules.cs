/*
 * Reads magicmaze questions into boards; the form comes from the parsed map's parts.
 */
namespace Games.MagicMaze;

public sealed class MagicMazeRules : BoardRules<Direction>
{
    public override string Qtype => "magicmaze";

    public override MagicMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfCells(Read(question).Map.Parts());
}
