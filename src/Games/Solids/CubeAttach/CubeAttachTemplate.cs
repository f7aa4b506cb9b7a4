using Games.Kit.Solids;

namespace Games.CubeAttach;

public sealed class CubeAttachTemplate : GameTemplate
{
    public override string Qtype => "cubeattach";

    protected override AbstractGameController Build(Node root) =>
        root.Add<CubeAttachController>(game =>
        {
            game.Screen = GameScreen.CreateWithCards(root);
            game.Scene = new CubeScene(game, Colour.Hex("#8fdc8a"), "chameleon", CubeAttachPuzzle.View);
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.Pick);
            game.Buddy = Buddy.Create(game.Screen.Side);
        });
}
