/*
 * Builds the plane game's nodes under a given root, from the landscape to the start button, and
 * adds the controller to the root once its parts are set.
 */
namespace Games.FlightNumber;

public sealed class FlightNumberTemplate : GameTemplate
{
    public override string Qtype => "flightnumber";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var airfield = screen.AddLandscape(Colour.Hex("#f4fbff"), Pictures.Get($"{Folder}/art/airfield"));
        var game = new FlightNumberController
        {
            useRestart = true,
            Screen = screen,
            Sky = airfield.AddGround(),
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        // Comes after the controller exists, because the button calls its HandIn.
        game.GoButton = AnswerPads.Go(screen.Side, game.HandIn, textKey: "ゲーム/flightnumber/しゅっぱつ").Node;
        return root.Add(game);
    }
}
