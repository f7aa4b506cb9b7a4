/*
 * Ties the question type to its controller and board.
 */
namespace Games.ShapeDrop;

public sealed class ShapeDropTemplate : PadMazeTemplate<ShapeDropController, ShapeDropBoard>
{
    public override string Qtype => "shapedrop";
}
