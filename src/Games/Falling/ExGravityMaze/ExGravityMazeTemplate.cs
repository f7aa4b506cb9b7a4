/*
 * Joins the "exgravitymaze" type to its controller and player, with preview number 10.
 */
using Games.GravityMaze;

namespace Games.ExGravityMaze;

public sealed class ExGravityMazeTemplate() : GravityTemplate<ExGravityMazeController, ExGravityMazePlayer>(frame: "#8fd47a")
{
    public override string Qtype => "exgravitymaze";

    public override int PreviewNumber => 10;
}
