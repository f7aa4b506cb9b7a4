/*
 * Ties the question type to its controller, repeating the colours and names in
 * BlockBridgeController.Furnish.
 */
using Games.Kit.Dragging;

namespace Games.BlockBridge;

public sealed class BlockBridgeTemplate()
    : TableTemplate<BlockBridgeController>(Colour.Hex("#ffd9b8"), frame: "river", tray: "jetty")
{
    public override string Qtype => "blockbridge";

    public override int PreviewNumber => 5;
}
