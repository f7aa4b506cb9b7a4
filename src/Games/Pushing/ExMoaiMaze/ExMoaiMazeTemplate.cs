/*
 * Adds the change button beside the pads of the game that the base template builds, and ties it
 * and the Enter key to the controller's handler. The base must build first, because the button
 * hangs on the parent of the undo button.
 */
using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

public sealed class ExMoaiMazeTemplate : MoaiMazeTemplate<ExMoaiMazeController>
{
    public override string Qtype => "exmoaimaze";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var game = (ExMoaiMazeController)base.Build(root);
        var icon = GameArt.Get(game, "change");
        var button = GamePads.Beside(
            game.UndoButton!.Node.Parent!,
            ExMoaiMazeBoard.Change,
            icon,
            Vector2.One,
            game.OnClickedChangeButton,
            Key.Enter
        );
        // Both faces must be told apart on it.
        button.Node.Children[0].Size = button.Node.Size * 0.86f;
        return game;
    }
}
