/*
 * Puts the scene together on a root node: the example card, the landscape, the field and the
 * buddy, all handed to a new controller. The board itself is drawn later, in the controller's
 * Build.
 */
namespace Games.ExPiping;

public sealed class ExPipingTemplate : GameTemplate
{
    public override string Qtype => "expiping";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        ShowExample(screen);
        return root.Add<ExPipingController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Land = screen.AddLandscape(Colour.Hex("#b9774a"), Pictures.Get($"{Folder}/art/spring"));
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }

    private static void ShowExample(GameScreen screen)
    {
        // The same solved board as in ExPipingController.ShowExample.
        var solved = new ExPipingBoard(
            new JsonMap
            {
                ["pipe"] = new List<object?> { "s1-c-0,b-0", "s2-++,g2-b-90", "c-180,g1-b-90" },
            }
        );
        var card = ExampleCard.Create(screen, "panel_green", ExPipingGameGridController.SizeOf(solved));
        // Level 0 has no season of its own and falls back to spring.
        ExPipingGameGridController.Create(card, solved, Season.Of(0));
    }
}
