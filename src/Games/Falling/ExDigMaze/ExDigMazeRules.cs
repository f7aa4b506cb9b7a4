/*
 * Reads exdigmaze questions into the same board that the game plays.
 */
using Games.DigMaze;

namespace Games.ExDigMaze;

public sealed class ExDigMazeRules : DigRules
{
    public override string Qtype => "exdigmaze";

    public override DigBoard Read(JsonMap question) => new ExDigMazeState(question);
}
