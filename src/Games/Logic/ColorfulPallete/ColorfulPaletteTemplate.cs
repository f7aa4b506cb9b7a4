/*
 * Builds the scene of the game under a given root, from the screen and its scenery to the
 * controller and the parts that serve it.
 */
using Games.InGameEditor;

namespace Games.ColorfulPallete;

public sealed class ColorfulPaletteTemplate : GameTemplate
{
    public override string Qtype => "colorfulpalette";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#f6c98a"));
        screen.AddScenery(Folder);
        var game = new ColorfulPaletteController
        {
            useRestart = true,
            Screen = screen,
            Buddy = Buddy.Create(screen.Side),
        };
        // The onlooker and the griddle take the controller in their constructors, so it has to
        // exist first.
        game.Chef = new Onlooker(game, screen.Side, "octopus", 330, new Vector2(0, -screen.Side.Size.Y / 2));
        game.Table = new Griddle(screen, game);
        game.inGameLevelEditor = InGameLevelEditor.Create(root);
        return root.Add(game);
    }
}
