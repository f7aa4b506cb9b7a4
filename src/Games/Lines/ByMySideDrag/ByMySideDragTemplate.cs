using Games.Kit.Paths;

namespace Games.ByMySide;

public sealed class ByMySideDragTemplate()
    : DrawingGameTemplate<ByMySideDragController>(panel: "panel_night", cardPanel: "panel_night")
{
    public override string Qtype => "bymysidedrag";

    public override int PreviewNumber => 12;

    /// <summary>It shares the namespace and the pictures of the walked garden, but has texts and questions of its own.</summary>
    public override string Folder => base.Folder + "Drag";

    /// <summary>The card shows a route past a pot that wants two drops.</summary>
    protected override void Furnish(ByMySideDragController game, Node card)
    {
        game.Screen.AddScenery(base.Folder);
        var board = new ByMySideBoard(
            new JsonMap
            {
                ["map"] = new List<object?> { ".,.,.,.", "s,2,.,g" },
            },
            usingDrag: true
        );
        foreach (var cell in (int[])[0, 1, 2, 3, 7])
            board.Apply(cell);
        var cells = new CellField(board.Grid);
        var example = PathExample.Create(
            card,
            cells,
            [.. board.Path],
            ByMySideDragController.RouteWidth,
            ByMySideDragController.RouteColour
        );
        foreach (var cell in board.Grid.Cells)
        {
            var tile = ByMySideTileDragController.Create(example, board, cell);
            tile.Show(board);
            tile.RemoveGoalBlock(!board.IsCorrect);
        }
    }
}
