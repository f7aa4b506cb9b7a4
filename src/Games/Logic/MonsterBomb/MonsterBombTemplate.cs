/*
 * Builds the scene under the given root: screen, controller, go button and a panel with the bomb
 * count. The controller is made before the button, which needs its HandIn, and joins the root
 * last, when its parts are set.
 */
using Games.Archery;

namespace Games.MonsterBomb;

public sealed class MonsterBombTemplate : GameTemplate
{
    public override string Qtype => "monsterbomb";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#4f7f96"));
        screen.AddScenery(Folder);
        var game = new MonsterBombController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side, small: true),
        };
        game.GoButton = AnswerPads.Go(screen.Side, game.HandIn, textKey: "ゲーム/monsterbomb/ドカーン").Node;
        var countRect = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(340, 200), new Vector2(0, -100)).Node;
        ArcheryArt.Add(countRect, ArcheryArt.Get("bomb"), "bomb", 150, new Vector2(-64, 8));
        game.BombCount = new StockCount(countRect, new Vector2(66, 2));
        return root.Add(game);
    }
}
