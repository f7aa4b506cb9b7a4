/*
 * Sets up the game's panels and landscape, and draws a finished example of two rows of three on
 * its card, with the battery in cell 0.
 */
using Games.Kit.Paths;

namespace Games.OneStroke;

public sealed class OneStrokeTemplate() : DrawingGameTemplate<OneStrokeController>(panel: "panel_night", cardPanel: "panel_night")
{
    public override string Qtype => "onestroke";

    public override int PreviewNumber => 4;

    /// <summary>The card shows a small string that shines.</summary>
    protected override void Furnish(OneStrokeController game, Node card)
    {
        game.Screen.AddLandscape(Colour.Hex("#a9c8f5"), Pictures.Get($"{Folder}/art/winter"));
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = PathExample.Create(
            card,
            cells,
            [0, 1, 2, 5, 4, 3],
            OneStrokeController.WireWidth,
            OneStrokeController.Wire
        );
        // Cells 1 to 5 take palette indices 1, 2, 3, 4 and 0, so each light has its own colour.
        foreach (var cell in cells.Grid.Cells)
            OneStrokeButton.Create(example, cells.At(cell), isStart: cell == 0, cell).Light();
    }
}
