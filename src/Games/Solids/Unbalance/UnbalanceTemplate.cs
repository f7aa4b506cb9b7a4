/*
 * Sets up the screen of the game with the red and the blue piece: TowerScreen builds the game and
 * reports each answer to the handler given here, which passes it on to the controller's click
 * methods.
 */
using Games.Towers;

namespace Games.Unbalance;

public sealed class UnbalanceTemplate : GameTemplate
{
    private const float PandaSize = 270;

    public override string Qtype => "unbalance";

    protected override AbstractGameController Build(Node root)
    {
        var game = TowerScreen.Build<UnbalanceController>(
            root,
            screen => screen.AddLandscape(Colour.Hex("#ffc9d6"), Pictures.Get($"{Folder}/art/terrace")),
            "red",
            "blue",
            (game, isRed) =>
            {
                if (isRed)
                    game.OnClickRedButton();
                else
                    game.OnClickBlueButton();
            }
        );
        var board = game.Screen.Board;
        // At most a quarter of the board's width: 800 gives 200, and from 1080 on it stays 270.
        var size = MathF.Min(PandaSize, board.Size.X / 4);
        game.Buddy.ShareFeelingsWith(new Onlooker(game, board, "red_panda", size, (new Vector2(size, 0) - board.Size) / 2));
        return game;
    }
}
