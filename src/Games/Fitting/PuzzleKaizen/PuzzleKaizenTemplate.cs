/*
 * Ties the "puzzlekaizen" question type to PuzzleController and the look of its table.
 */
using Games.Kit.Dragging;

namespace Games.PuzzleKaizen;

public sealed class PuzzleKaizenTemplate() : TableTemplate<PuzzleController>(Colour.Hex("#bfeedd"), frame: "frame", tray: "tray")
{
    public override string Qtype => "puzzlekaizen";
}
