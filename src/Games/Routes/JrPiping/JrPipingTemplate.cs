/*
 * Sets up the wide screen with its landscape, then adds a JrPipingController to the root and gives
 * it that screen, a field on the screen's board and a buddy at its side.
 */
namespace Games.JrPiping;

public sealed class JrPipingTemplate : GameTemplate
{
    public override string Qtype => "jrpiping";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#ffc94d"), Pictures.Get($"{Folder}/art/village"));
        return root.Add<JrPipingController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
