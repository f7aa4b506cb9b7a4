/*
 * Furnishes the game's scene and lays a finished example circuit on the card, using the game's own
 * wire colour, wire width and buttons so that the two look alike.
 */
using Games.Kit.Paths;

namespace Games.SuperOneStroke;

public sealed class SuperOneStrokeTemplate()
    : DrawingGameTemplate<SuperOneStrokeController>(panel: "panel_cream", cardPanel: "panel_night")
{
    public override string Qtype => "superonestroke";

    /// <summary>The card shows a small circuit that works.</summary>
    protected override void Furnish(SuperOneStrokeController game, Node card)
    {
        game.Wall = SetScene(game, "workshop", "#d98f4e", "lemur").AddGround();
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = PathExample.Create(
            card,
            cells,
            [0, 3, 4, 1, 2, 5],
            SuperOneStrokeController.WireWidth,
            SuperOneStrokeController.Wire
        );
        // The position in the array is the cell: the path above meets 1 in cell 4, 2 in cell 2 and
        // 3 in cell 5.
        foreach (var (cell, number) in ((int?[])[null, null, 2, null, 1, 3]).Index())
            SuperOneStrokeButton.Create(example, cells.At(cell), isStart: cell == 0, number).SetLight(true);
    }
}
