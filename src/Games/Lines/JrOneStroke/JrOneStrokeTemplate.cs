/*
 * Furnishes the game's screen and its card from a template. The example on the card is a finished
 * path with a woken star on each of its four cells.
 */
using Games.Kit.Paths;

namespace Games.JrOneStroke;

public sealed class JrOneStrokeTemplate()
    : DrawingGameTemplate<JrOneStrokeController>(panel: "panel_night", cardPanel: "panel_night")
{
    public override string Qtype => "jronestroke";

    public override int PreviewNumber => 6;

    /// <summary>The card shows four stars that are awake.</summary>
    protected override void Furnish(JrOneStrokeController game, Node card)
    {
        game.Screen.AddLandscape(Colour.Hex("#f2a6d4"), Pictures.Get($"{Folder}/art/dusk"));
        var cells = new CellField(2, 2, CellField.UsualCell);
        // Each step of 0, 2, 3, 1 goes to a neighbouring cell of the 2 by 2 grid.
        var example = PathExample.Create(
            card,
            cells,
            [0, 2, 3, 1],
            JrOneStrokeController.RibbonWidth,
            JrOneStrokeController.Ribbon
        );
        foreach (var cell in cells.Grid.Cells)
            JrOneStrokeTile.Create(example, cells.At(cell)).Wake(0.8f);
    }
}
