/*
 * Builds the game's nodes under the root and hands them to the controller. The screen comes before
 * the cards and the buddy, which are placed on it, and the scene before the drag turner, which
 * needs its space as a target.
 */
using Games.Kit.Solids;

namespace Games.CubeCube;

public sealed class CubeCubeTemplate : GameTemplate
{
    public override string Qtype => "cubecube";

    protected override AbstractGameController Build(Node root) =>
        root.Add<CubeCubeController>(game =>
        {
            // A finger anywhere beside the cards turns the model, also while its parts are shown.
            var touchArea = Make.Cover(root, "touch area").Add<HitArea>().Node;
            touchArea.Group().IgnoresParents = true;
            game.Screen = GameScreen.CreateWithLargeCards(root);
            game.Scene = new CubeScene(game, Colour.Hex("#f0b98a"), "sloth", CubeCubePuzzle.View);
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.OnClickChoice, game.Screen.CardColumns);
            game.Buddy = Buddy.Create(game.Screen.Side);
            // Disabled at first, so a drag turns nothing until a round enables it.
            game.Turning = touchArea.Add(new DragTurn { Target = game.Scene.Space.Node, Enabled = false });
            game.useHint = true;
        });
}
