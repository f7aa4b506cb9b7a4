/*
 * Sets the table for the ring and cross game, with the rule's picture filling the space where the
 * buttons would otherwise go.
 */
using Games.Kit.Dragging;

namespace Games.FourIsInvalid;

public sealed class FourIsInvalidTemplate()
    : TableTemplate<FourIsInvalidController>(Colour.Hex("#bdeedd"), frame: "box", tray: "counter", RuleHeight)
{
    private const float RuleHeight = 190;

    public override string Qtype => "fourisinvalid";

    protected override void AddButtons(FourIsInvalidController game, Node room) =>
        Make.Picture(room, Art("rule"), "rule", room.Size);
}
