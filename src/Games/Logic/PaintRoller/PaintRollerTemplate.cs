/*
 * Builds the picture-guessing game under a given root, with the same screen, cards, landscape and
 * hen as PaintRollerController.Furnish. HenSize and HenFoot repeat the controller's values, so
 * they have to change together.
 */
namespace Games.PaintRoller;

public sealed class PaintRollerTemplate : GameTemplate
{
    private const float HenSize = 170;

    private static readonly Vector2 HenFoot = new(0, -412);

    public override string Qtype => "paintroller";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.HasRoomForWhole
            ? GameScreen.CreateWhole(root, withCards: true)
            : GameScreen.CreateWithCards(root);
        var game = new PaintRollerController
        {
            Screen = screen,
            GameArea = new Node("game area", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        // The cards report to the game's Pick, so they are made after the game and handed to it
        // before it joins the root.
        game.Cards = new AnswerCards(screen.Cards!, PaintRollerRules.AnswerNames.Count, game.Pick);
        root.Add(game);
        screen.AddLandscape(Colour.Hex("#f0b46a"), GameArt.Get(game, "farmyard"));
        // She stands below the partner's bubble; a narrow screen has no such place.
        if (GameScreen.HasRoomForWhole)
            game.Buddy.ShareFeelingsWith(new Onlooker(game, screen.Side, "hen", HenSize, HenFoot));
        return game;
    }
}
