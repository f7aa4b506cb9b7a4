/*
 * Sets up the cord game on cream panels and puts a small finished board on its card as an example.
 */
using Games.Kit.Paths;

namespace Games.GoHomeMaze;

public sealed class GoHomeMazeTemplate()
    : DrawingGameTemplate<GoHomeMazeController>(panel: "panel_cream", cardPanel: "panel_cream")
{
    public override string Qtype => "gohomemaze";

    public override int PreviewNumber => 12;

    /// <summary>The card shows a robot whose cord goes round a wall.</summary>
    protected override void Furnish(GoHomeMazeController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        var board = new GoHomeMazeBoard(["s3|,f,g", "f,f,f"]);
        var cord = board.historyList[0];
        // The path 0, 3, 4, 1, 2 ends on the outlet. It is laid before the playroom is created, so
        // that the view is built from the finished cord.
        Array.ForEach([3, 4, 1, 2], cord.AddList);
        var colours = GoHomeMazeController.BackgroundColors[1];
        var example = ExampleCard.Frame(card, new CellField(board.Grid).Size);
        example.Zoom *= 0.9f;
        Playroom.Create(example, board, colours.Mats, colours.Walls).Cords[cord].Robot.SetRobotFace(RobotFace.Connected);
    }
}
