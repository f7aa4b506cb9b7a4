/*
 * Builds the tinted screen with its scenery and rule card, then adds the game to the root with its
 * properties set. The screen has to come first, because the card, the Masu node and the buddy hang
 * from its side or board.
 */
namespace Games.BalloonsBombs;

public sealed class BalloonsBombsTemplate : GameTemplate
{
    public override string Qtype => "balloonsbombs";

    /// <summary>The first with a barrel.</summary>
    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#5ccbe8"));
        screen.AddScenery(Folder);
        RuleCard.Show(screen.Side, name => Pictures.Get($"{Folder}/art/{name}"));
        return root.Add(
            new BalloonsBombs
            {
                useRestart = true,
                Screen = screen,
                Masu = new Node("Masu", screen.Board),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
