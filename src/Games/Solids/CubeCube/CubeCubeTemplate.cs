using Games.Kit.Solids;

namespace Games.CubeCube;

public sealed class CubeCubeTemplate : GameTemplate
{
    public override string Qtype => "cubecube";

    protected override AbstractGameController Build(Node root) =>
        root.Add<CubeCubeController>(game =>
        {
            game.Screen = GameScreen.CreateWithCards(root);
            game.Scene = new CubeScene(game, Colour.Hex("#f0b98a"), "sloth", CubeCubePuzzle.View);
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.OnClickChoice);
            game.Buddy = Buddy.Create(game.Screen.Side);
            var touchArea = Make.Box(game.Screen.Panel, "touch area", game.Screen.Panel.Size).Add<HitArea>().Node;
            // The child may go on turning the model while its parts are shown.
            touchArea.Group().IgnoresParents = true;
            game.Turning = touchArea.Add(new DragTurn { Target = game.Scene.Space.Node, Enabled = false });
            game.useHint = true;
        });
}
