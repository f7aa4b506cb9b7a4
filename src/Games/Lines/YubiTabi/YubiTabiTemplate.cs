/*
 * Builds the screen for this kind of question: first the wide screen and its ground, then the
 * controller, which is handed both along with a partner at the side.
 */
namespace Games.YubiTabi;

public sealed class YubiTabiTemplate : GameTemplate
{
    public override string Qtype => "yubitabi";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        var grass = screen.AddLandscape(Colour.Hex("#ffe7ae"), Pictures.Get($"{Folder}/art/meadow")).AddGround();
        return root.Add<YubiTabiController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Grass = grass;
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
