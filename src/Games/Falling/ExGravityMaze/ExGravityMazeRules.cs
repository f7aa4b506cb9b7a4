/*
 * Reads "exgravitymaze" questions into the board whose rocks can be pushed.
 */
using Games.GravityMaze;

namespace Games.ExGravityMaze;

public sealed class ExGravityMazeRules : GravityRules
{
    public override string Qtype => "exgravitymaze";

    public override ExGravityMazeBoard Read(JsonMap question) => new(question);
}
