/*
 * Sets up the table for the game with the wall, keeps room for the buttons, and ties them to the
 * controller's Rotate and Flip.
 */
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FitTheBlocks;

public sealed class FitTheBlocksTemplate()
    : TableTemplate<FitTheBlocksController>(Colour.Hex("#6ac3fb"), frame: "wall", tray: "plan", ButtonsHeight)
{
    private const float ButtonsHeight = 160;

    public override string Qtype => "fittheblocks";

    protected override void AddButtons(FitTheBlocksController game, Node room) =>
        game.Buttons = new TurnButtons(room, game.Rotate, game.Flip);
}
