/*
 * Binds the question type torchmaze to its controller and board.
 */
namespace Games.TorchMaze;

public sealed class TorchMazeTemplate : PadMazeTemplate<TorchMazeController, TorchMazeBoard>
{
    public override string Qtype => "torchmaze";
}
