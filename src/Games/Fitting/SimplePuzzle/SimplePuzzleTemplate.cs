/*
 * Ties the "simplepuzzle" question type to its controller and the look of its table.
 */
using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

public sealed class SimplePuzzleTemplate()
    : TableTemplate<SimplePuzzleController>(Colour.Hex("#ffd6dc"), frame: "frame", tray: "quilt")
{
    public override string Qtype => "simplepuzzle";
}
