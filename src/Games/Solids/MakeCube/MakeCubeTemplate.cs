/*
 * Assembles the screen, cube scene, answer cards and buddy for a MakeCubeController. The screen
 * comes first, because the scene's reach depends on how far its panel lies off centre and the
 * cards need its card area.
 */
using Games.Kit.Solids;

namespace Games.MakeCube;

public sealed class MakeCubeTemplate : GameTemplate
{
    public override string Qtype => "makecube";

    protected override AbstractGameController Build(Node root) =>
        root.Add<MakeCubeController>(game =>
        {
            game.Screen = GameScreen.CreateWithLargeCards(root);
            var offCentre = Vector2.Abs(root.ToLocal(game.Screen.Panel.CanvasCentre));
            game.Scene = new CubeScene(game, Colour.Hex("#bfe6ff"), "polar_bear", LevelData.View)
            {
                Reach = World.Current.CanvasSize + offCentre * 2,
            };
            // One card for each entry of LevelData.Pieces.
            game.Cards = new AnswerCards(game.Screen.Cards!, 3, game.OnClickAnswerBtn, game.Screen.CardColumns);
            game.Buddy = Buddy.Create(game.Screen.Side);
            // A piece flies from its card, and over the other cards.
            game.Screen.Cards!.MoveFirst();
        });
}
