/*
 * Sets up the game's controller on the root node with its screen, cube scene, cards and buddy, and
 * gives the cards game.Pick to call.
 */
using Games.Kit.Solids;

namespace Games.CubeAttach;

public sealed class CubeAttachTemplate : GameTemplate
{
    public override string Qtype => "cubeattach";

    protected override AbstractGameController Build(Node root) =>
        root.Add<CubeAttachController>(game =>
        {
            game.Screen = GameScreen.CreateWithLargeCards(root);
            game.Scene = new CubeScene(game, Colour.Hex("#8fdc8a"), "chameleon", CubeAttachPuzzle.View);
            // One card for each of CubeAttachPuzzle.Keys.
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.Pick, game.Screen.CardColumns);
            game.Buddy = Buddy.Create(game.Screen.Side);
        });
}
