/*
 * Sets up the sheep game: it builds the screen with landscape and example card, then adds the
 * controller to the root. The screen comes first, because the controller's field and buddy hang on
 * its board and side.
 */
namespace Games.HungrySheep;

public sealed class HungrySheepTemplate : GameTemplate
{
    public override string Qtype => "hungrysheep";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#f2c879"), Pictures.Get(Folder + "/art/landscape"));
        var example = Pictures.Get(Folder + "/art/example");
        Make.Picture(ExampleCard.Create(screen, "panel_blue", example.Size), example, "example", example.Size);
        return root.Add<HungrySheepMainController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
