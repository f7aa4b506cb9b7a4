/*
 * Adds the maze game's scenery and draws a lit six-node path on its card.
 */
using Games.Kit.Paths;

namespace Games.MonoMaze;

public sealed class MonoMazeTemplate() : DrawingGameTemplate<MonoMazeController>(panel: "panel_night", cardPanel: "panel_night")
{
    public override string Qtype => "monomaze";

    /// <summary>The card shows the pattern twice, from ring to ring.</summary>
    protected override void Furnish(MonoMazeController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        // On three columns this runs right along the top row and back along the bottom one, so
        // each step joins neighbours.
        int[] path = [0, 1, 2, 5, 4, 3];
        CellType[] types =
        [
            CellType.StartGoalRed,
            CellType.Red,
            CellType.Blue,
            CellType.Red,
            CellType.Red,
            CellType.StartGoalBlue,
        ];
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = PathExample.Create(card, cells, path, MonoMazeController.TrailWidth, MonoMazeController.Trail);
        // Zip pairs each cell with the type at the same place of the path, giving red, red, blue
        // twice.
        foreach (var (cell, type) in path.Zip(types))
            NodeBlockController.Create(example, cells.At(cell), type).SetActivated(true);
    }
}
