/*
 * Builds the game's scene under the given root: a tinted screen with scenery, a strip of surface
 * on the panel, and a controller that is handed the screen, field, buddy and shovel count.
 */
using Games.Logic;

namespace Games.MoguraRescue;

public sealed class MoguraRescueTemplate : GameTemplate
{
    private static readonly Colour Earth = Colour.Hex("#c98f5a");

    public override string Qtype => "mogurarescue";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Earth);
        screen.AddScenery(Folder);
        var size = screen.Panel.Size with { Y = MoguraRescueController.SurfaceHeight };
        // Half the height left over moves the centred strip to the panel's edge: 1000 less 200
        // gives 400.
        var top = new Vector2(0, (screen.Panel.Size.Y - size.Y) / 2);
        Make.Picture(screen.Panel, Pictures.Get($"{Folder}/art/surface"), "surface", size, top).Node.MoveFirst();
        return root.Add<MoguraRescueController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.DigCount = StockSign.Create(screen, GameArt.Get(game, "shovel"));
        });
    }
}
