/*
 * Sets up the table for the game with the coloured bar, in the same colour, frame and tray as the
 * controller's Furnish, and ties the buttons to Rotate and Flip.
 */
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FitTheColorfulBlocks;

public sealed class FitTheColorfulBlocksTemplate()
    : TableTemplate<FitTheColorfulBlocksController>(Colour.Hex("#e2ccfa"), frame: "box", tray: "doily", ButtonsHeight)
{
    private const float ButtonsHeight = 160;

    public override string Qtype => "fitthecolorfulblocks";

    public override int PreviewNumber => 9;

    protected override void AddButtons(FitTheColorfulBlocksController game, Node room) =>
        game.Buttons = new TurnButtons(room, game.Rotate, game.Flip);
}
