/*
 * Ties the keymaze question type to its controller and board.
 */
namespace Games.KeyMaze;

public sealed class KeyMazeTemplate : PadMazeTemplate<KeyMazeController, KeyMazeBoard>
{
    public override string Qtype => "keymaze";
}
