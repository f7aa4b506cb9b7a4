/*
 * Builds the game's scene under a given root: screen and scenery first, then the controller with
 * its field and buddy placed on that screen.
 */
namespace Games.ColorPuzzle;

public sealed class ColorPuzzleTemplate : GameTemplate
{
    public override string Qtype => "colorpuzzle";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        var beach = screen.AddLandscape(Colour.Hex("#f2b866"), Pictures.Get($"{Folder}/art/beach"));
        var game = new ColorPuzzleController
        {
            useRestart = true,
            Screen = screen,
            Background = beach.AddGround(),
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        // Set after the initializer because the onlooker needs the finished controller as an
        // argument.
        game.Toucan = new Onlooker(game, screen.Side, "toucan", 330, new Vector2(0, -screen.Side.Size.Y / 2));
        return root.Add(game);
    }
}
