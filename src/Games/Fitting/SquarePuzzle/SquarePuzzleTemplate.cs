/*
 * Dresses the puzzle's screen with scenery from its folder, then shows a plot example on the card,
 * cropped by the game.
 */
namespace Games.SquarePuzzle;

public sealed class SquarePuzzleTemplate()
    : DrawingGameTemplate<SquarePuzzleController>(panel: "panel_green", cardPanel: "panel_cream")
{
    public override string Qtype => "squarepuzzle";

    protected override void Furnish(SquarePuzzleController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        PlotExample.Show(card, game.Crop, hidesNumber: false);
    }
}
