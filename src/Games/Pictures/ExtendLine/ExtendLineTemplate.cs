/*
 * Builds the scene of the line game: a board, a snail beside it, and a card for each answer name,
 * whose choice goes to the controller's Pick.
 */
namespace Games.ExtendLine;

public sealed class ExtendLineTemplate : GameTemplate
{
    private const float SnailSize = 170;

    public override string Qtype => "extendline";

    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithLargeCards(root);
        return root.Add<ExtendLineController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#7fcf6a"), GameArt.Get(game, "landscape"));
            game.gamebox = screen.Board;
            // Halfway between the left edges of the panel and of a centred board as wide as it is
            // high: for 1000 and 600, -400 lies between -500 and -300.
            var besideBed = -(screen.Panel.Size.X + screen.Board.Size.Y) / 4;
            game.Snail = new Onlooker(game, screen.Panel, "snail", SnailSize, new Vector2(besideBed + 10, -300));
            game.Cards = new AnswerCards(screen.Cards!, ExtendLineRules.AnswerNames.Length, game.Pick, screen.CardColumns);
        });
    }
}
