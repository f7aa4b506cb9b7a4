/*
 * Ties the statue maze's template to the junior controller and question type.
 */
using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

public sealed class JrMoaiMazeTemplate : MoaiMazeTemplate<JrMoaiMazeController>
{
    public override string Qtype => "jrmoaimaze";
}
