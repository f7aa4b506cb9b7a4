/*
 * Ties the question type "gravitymaze" to the shared gravity checks through its board.
 */
namespace Games.GravityMaze;

public sealed class GravityMazeRules : GravityRules
{
    public override string Qtype => "gravitymaze";

    public override GravityMazeBoard Read(JsonMap question) => new(question);
}
