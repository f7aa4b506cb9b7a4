/*
 * Builds the screen of the net-folding game and adds its controller with the table, onlooker and
 * answer buttons in place. The generic Build does the work for any DevelopmentController, so a
 * subclass of the template passes just its own controller type, onlooker and colours.
 */
namespace Games.Development;

public class DevelopmentTemplate : GameTemplate
{
    private const float OnlookerSize = 190;

    public override string Qtype => "development";

    protected override AbstractGameController Build(Node root) =>
        Build<DevelopmentController>(root, "koala", rim: Colour.Hex("#ff9db8"), shade: Colour.Hex("#35a58c"));

    /// <param name="onlooker">Who looks over the table's far edge.</param>
    /// <param name="shade">The mat's colour in a shadow.</param>
    protected static TGame Build<TGame>(Node root, string onlooker, Colour rim, Colour shade)
        where TGame : DevelopmentController, new()
    {
        var screen = GameScreen.Create(root);
        return root.Add<TGame>(game =>
        {
            game.useHint = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(rim, GameArt.Get(game, "table"));
            // Measured from the panel's middle: half its height, less the wall and 20 more, puts
            // the onlooker at the table's far edge.
            var edge = new Vector2(-250, screen.Panel.Size.Y / 2 - NetTable.WallHeight - 20);
            game.Onlooker = new Onlooker(game, screen.Panel, onlooker, OnlookerSize, edge);
            // The pads call game.MyClick, so an override in TGame receives the taps.
            game.Table = new NetTable(screen.Panel, shade);
            (game.Maru, game.Batsu) = AnswerPads.TrueFalse(screen.Side, game.MyClick);
        });
    }
}
