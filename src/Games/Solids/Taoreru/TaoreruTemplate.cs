/*
 * Builds the falling-tower game on the shared tower screen, passes its two answers to the
 * controller and adds a squirrel that shares the buddy's feelings.
 */
using Games.Towers;

namespace Games.Taoreru;

public sealed class TaoreruTemplate : GameTemplate
{
    private const float SquirrelSize = 250;

    public override string Qtype => "taoreru";

    protected override AbstractGameController Build(Node root)
    {
        var game = TowerScreen.Build<TaoreruController>(
            root,
            screen => screen.AddLandscape(Colour.Hex("#c9eeff"), Pictures.Get($"{Folder}/art/park")),
            "falls",
            "stands",
            (game, falls) =>
            {
                if (falls)
                    game.OnClickTaoreruButton();
                else
                    game.OnClickTaorenaiButton();
            }
        );
        var board = game.Screen.Board;
        // A board 800 wide gives 200, and x = (200 - 800) / 2 = -300 puts the squirrel flush with
        // its side edge.
        var size = MathF.Min(SquirrelSize, board.Size.X / 4);
        game.Buddy.ShareFeelingsWith(new Onlooker(game, board, "squirrel", size, (new Vector2(size, 0) - board.Size) / 2));
        return game;
    }
}
