/*
 * Ties the "pathgame" question type to PathGameKaizenController and sets its table's colour, frame
 * and tray.
 */
using Games.Kit.Dragging;

namespace Games.PathGame;

public sealed class PathGameTemplate()
    : TableTemplate<PathGameKaizenController>(Colour.Hex("#8d86e8"), frame: "sky", tray: "cloud")
{
    public override string Qtype => "pathgame";

    public override int PreviewNumber => 6;
}
