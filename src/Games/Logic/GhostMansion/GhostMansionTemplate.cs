/*
 * Sets the scene for the lamp puzzle under a given root: a tinted screen with scenery, and a
 * controller whose field lies on the board and whose buddy stands at the side.
 * GhostMansionController.Furnish uses the same tint and scenery, so a change of look concerns
 * both.
 */
using Games.Logic;

namespace Games.GhostMansion;

public sealed class GhostMansionTemplate : GameTemplate
{
    public override string Qtype => "ghostmansion";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#5b3f8c"));
        screen.AddScenery(Folder);
        var game = new GhostMansionController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side),
            LampCount = StockSign.Create(screen, Pictures.Get($"{Folder}/art/lamp")),
        };
        game.Cat = new Onlooker(game, screen.Side, "cat", 200, new Vector2(0, -screen.Side.Size.Y / 2 - 10));
        return root.Add(game);
    }
}
