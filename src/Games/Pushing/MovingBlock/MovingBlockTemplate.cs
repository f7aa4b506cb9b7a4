/*
 * Assembles the sliding-block game under the given root, adding the controller last, once its
 * screen, field, buddy and undo button are set.
 */
namespace Games.MovingBlock;

public sealed class MovingBlockTemplate : GameTemplate
{
    public override string Qtype => "movingblock";

    public override int PreviewNumber => 5;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#ffdcae"));
        screen.AddScenery(Folder);
        var game = new MovingBlockController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("playing area", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        // This has to follow the controller's creation, because the button calls that instance's
        // Undo.
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        return root.Add(game);
    }
}
