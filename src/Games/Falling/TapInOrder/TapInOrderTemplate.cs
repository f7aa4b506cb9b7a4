/*
 * Builds the game under the given root: first the screen, then the controller with its nodes on
 * that screen, and last what hangs on the controller. The undo button has to wait for the
 * controller, since a press calls its Undo.
 */
namespace Games.TapInOrder;

public sealed class TapInOrderTemplate : GameTemplate
{
    public override string Qtype => "tapinorder";

    public override int PreviewNumber => 2;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.White);
        var game = root.Add(
            new TapInOrderController
            {
                useRestart = true,
                Screen = screen,
                Background = screen.Panel.Add<TapInOrderBackground>(),
                Field = new Node("field", screen.Board),
                Buddy = Buddy.Create(screen.Side),
            }
        );
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        Onlooker.AboveUndo(game, "space_pup");
        return game;
    }
}
