/*
 * Reads "digmaze" questions into a DigMazeBoard; DigRules supplies the form.
 */
namespace Games.DigMaze;

public sealed class DigMazeRules : DigRules
{
    public override string Qtype => "digmaze";

    public override DigBoard Read(JsonMap question) => new DigMazeBoard(question);
}
