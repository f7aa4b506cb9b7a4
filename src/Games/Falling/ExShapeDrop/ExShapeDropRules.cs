/*
 * Reads "exshapedrop" questions into the board where sunken blocks fill water.
 */
using Games.ShapeDrop;

namespace Games.ExShapeDrop;

public sealed class ExShapeDropRules : ShapeDropRules
{
    public override string Qtype => "exshapedrop";

    protected override bool HasFinger => false;

    public override ExShapeDropBoard Read(JsonMap question) => new(question);
}
