/*
 * Binds the question type trampolinemaze to its controller and board.
 */
namespace Games.TrampolineMaze;

public sealed class TrampolineMazeTemplate : PadMazeTemplate<TrampolineMazeController, TrampolineMazeBoard>
{
    public override string Qtype => "trampolinemaze";
}
