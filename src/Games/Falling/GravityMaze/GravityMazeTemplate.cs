/*
 * Ties the question type "gravitymaze" to its controller, player and frame colour.
 */
namespace Games.GravityMaze;

public sealed class GravityMazeTemplate() : GravityTemplate<GravityMazeController, GravityMazePlayer>(frame: "#9fb4f5")
{
    public override string Qtype => "gravitymaze";
}
