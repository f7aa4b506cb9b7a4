/*
 * Gives the ring maze screen its concrete game and question type.
 */
namespace Games.RotateMaze;

public sealed class RotateMazeTemplate : RingMazeTemplate<RotateMazeController>
{
    public override string Qtype => "rotatemaze";
}
