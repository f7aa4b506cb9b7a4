/*
 * Joins the "exshapedrop" type to its controller, with preview number 10.
 */
using Games.ShapeDrop;

namespace Games.ExShapeDrop;

public sealed class ExShapeDropTemplate : PadMazeTemplate<ExShapeDropController, ShapeDropBoard>
{
    public override string Qtype => "exshapedrop";

    public override int PreviewNumber => 10;
}
