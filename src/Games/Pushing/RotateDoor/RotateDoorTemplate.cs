/*
 * Ties the question type "rotatedoor" to its controller and board.
 */
namespace Games.RotateDoor;

public sealed class RotateDoorTemplate : PadMazeTemplate<RotateDoorController, RotateDoorBoard>
{
    public override string Qtype => "rotatedoor";
}
