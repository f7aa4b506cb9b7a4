/*
 * Ties the question type "onecontrollermaze" to its controller and board.
 */
namespace Games.OneControllerMaze;

public sealed class OneControllerMazeTemplate : PadMazeTemplate<OneControllerMazeController, OneControllerMazeBoard>
{
    public override string Qtype => "onecontrollermaze";
}
