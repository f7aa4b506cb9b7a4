/*
 * Completes the game that the base template builds with a landscape, a ground and two turn
 * buttons, left and right beside the pads. Each button hands its own name to the controller, so
 * the names must be the board's constants.
 */
using Games.ThroughMaze;

namespace Games.ExThroughMaze;

public sealed class ExThroughMazeTemplate : ThroughMazeTemplate<ExThroughMazeController>
{
    public override string Qtype => "exthroughmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (ExThroughMazeController)base.Build(root);
        AddLandscape(game, "landscape").AddGround().Colour = Colour.Hex("#a8e0ff");
        LongPressButton Button(string name, string icon, int side) =>
            GamePads.Beside(
                game.UndoButton!.Node.Parent!,
                name,
                Make.Art(icon),
                new Vector2(side, 1),
                () => game.OnClickedRotateButton(name)
            );
        game.RotateButtons =
        [
            Button(ExThroughMazeBoard.TurnLeft, "icons/turn_left", -1),
            Button(ExThroughMazeBoard.TurnRight, "icons/turn_right", 1),
        ];
        return game;
    }
}
