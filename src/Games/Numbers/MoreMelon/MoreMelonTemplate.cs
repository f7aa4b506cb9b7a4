/*
 * Assembles the melon game's screen: landscape, small buddy, the picture that explains the task
 * and the counter, joined by one controller.
 */
namespace Games.MoreMelon;

public sealed class MoreMelonTemplate : GameTemplate
{
    private const int MostCount = 20;

    public override string Qtype => "moremelon";

    public override int PreviewNumber => 5;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var game = new MoreMelonController
        {
            Screen = screen,
            Ground = screen.AddLandscape(Colour.Hex("#c8ee9a")),
            Buddy = Buddy.Create(screen.Side, small: true),
        };
        // Tells which fruit is which, and what is asked, without words.
        var sum = Pictures.Get($"{Folder}/art/sum");
        Make.Picture(screen.Side, sum, "sum", sum.Size * 0.85f, new Vector2(0, -12));
        // Needs game.Enter, so it follows the initializer, and it comes before root.Add, so that
        // the controller joins the tree with its counter.
        game.Counter = AnswerPads.Counter(screen.Side, MostCount, game.Enter);
        return root.Add(game);
    }
}
