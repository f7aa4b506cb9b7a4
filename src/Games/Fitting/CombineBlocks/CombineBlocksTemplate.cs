/*
 * Ties the question type to its controller, repeating the colours and names in
 * CombineBlocksController.Furnish.
 */
using Games.Kit.Dragging;

namespace Games.CombineBlocks;

public sealed class CombineBlocksTemplate()
    : TableTemplate<CombineBlocksController>(Colour.Hex("#ffe2a8"), frame: "suitcase", tray: "lid")
{
    public override string Qtype => "combineblocks";

    public override int PreviewNumber => 9;
}
