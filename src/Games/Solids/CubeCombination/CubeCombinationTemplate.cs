/*
 * Puts the controller on the root node and makes its screen first, because the answer cards and
 * the buddy are then laid out on parts of that screen.
 */
using Games.Kit.Solids;

namespace Games.CubeCombination;

public sealed class CubeCombinationTemplate : GameTemplate
{
    public override string Qtype => "cubecombination";

    protected override AbstractGameController Build(Node root) =>
        root.Add<CubeCombinationController>(game =>
        {
            game.Screen = GameScreen.CreateWithLargeCards(root);
            game.Scene = new CubeScene(game, Colour.Hex("#ffc95c"), "elephant", CubeCombinationPuzzle.View);
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.Pick, game.Screen.CardColumns);
            game.Buddy = Buddy.Create(game.Screen.Side);
        });
}
