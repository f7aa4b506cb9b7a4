/*
 * Builds the gardener scene under a given root: a tinted screen with scenery, then the controller
 * with its field on the board and its buddy at the side. The controller joins the root last, when
 * these are in place.
 */
namespace Games.Gardener;

public sealed class GardenerTemplate : GameTemplate
{
    public override string Qtype => "gardener";

    public override int PreviewNumber => 12;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#c9ec9a"));
        screen.AddScenery(Folder);
        var game = new GardenerController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        // The hedgehog takes the controller as an argument, so it cannot be made inside the
        // initializer above.
        game.Hedgehog = new Onlooker(game, screen.Side, "hedgehog", 330, new Vector2(0, -screen.Side.Size.Y / 2));
        return root.Add(game);
    }
}
