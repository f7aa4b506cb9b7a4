/*
 * Assembles the screen of the wheel game: landscape, field, buddy and launch button, all handed to
 * one controller.
 */
namespace Games.MathWheel;

public sealed class MathWheelTemplate : GameTemplate
{
    public override string Qtype => "mathwheel";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var space = screen.AddLandscape(Colour.Hex("#8f9cf0"), Pictures.Get($"{Folder}/art/space"));
        var game = new MathWheelController
        {
            useRestart = true,
            Screen = screen,
            // The meteors come in at the edge of the landscape's window.
            Field = new Node("field", space.Node.Parent),
            Buddy = Buddy.Create(screen.Side),
        };
        // Set after the initializer because it needs game.StartAnim, and before root.Add, so that
        // the controller joins the tree with its button.
        game.LaunchButton = AnswerPads.Go(screen.Side, game.StartAnim, textKey: "mathwheel/はっしゃ");
        return root.Add(game);
    }
}
