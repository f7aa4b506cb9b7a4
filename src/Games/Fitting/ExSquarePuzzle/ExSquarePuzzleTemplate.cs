/*
 * Dresses this version of the square puzzle with its own panels, tint and scenery, and a card
 * example that hides its number and takes its pictures from the game's Crop.
 */
using Games.SquarePuzzle;

namespace Games.ExSquarePuzzle;

public sealed class ExSquarePuzzleTemplate()
    : DrawingGameTemplate<ExSquarePuzzleController>(panel: "panel_blue", cardPanel: "panel_cream")
{
    public override string Qtype => "exsquarepuzzle";

    public override int PreviewNumber => 9;

    protected override void Furnish(ExSquarePuzzleController game, Node card)
    {
        game.Screen.Tint(Colour.Hex("#6fdcf0"));
        game.Screen.AddScenery(Folder);
        PlotExample.Show(card, game.Crop, hidesNumber: true);
    }
}
