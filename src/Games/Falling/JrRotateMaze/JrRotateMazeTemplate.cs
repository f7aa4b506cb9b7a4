/*
 * Ties the junior ring maze's controller to its question type.
 */
using Games.RotateMaze;

namespace Games.JrRotateMaze;

public sealed class JrRotateMazeTemplate : RingMazeTemplate<JrRotateMazeController>
{
    public override string Qtype => "jrrotatemaze";
}
