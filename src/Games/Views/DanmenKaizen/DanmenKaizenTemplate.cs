/*
 * Builds the danmen game below a given root and hands the finished parts to a new
 * DanmenController. The screen and window come first; the callback of root.Add then fills in the
 * controller's properties, from the shop to the cards. DanmenController.Furnish sets up a similar
 * scene for itself, and the controller's other methods read the same properties after either, so a
 * part added to one is needed in the other too.
 */
using Games.InGameEditor;

namespace Games.DanmenKaizen;

public sealed class DanmenKaizenTemplate : GameTemplate
{
    public override string Qtype => "danmen";

    protected override AbstractGameController Build(Node root)
    {
        var inputLayer = Make.Cover(root, "game");
        var screen = GameScreen.CreateWithCards(inputLayer);
        screen.Tint(Colour.Hex("#ffe3ec"));
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size);
        return root.Add<DanmenController>(game =>
        {
            // Made inside the callback because the art is looked up through the game, which does
            // not exist earlier.
            var shop = new CakeShop(window, name => GameArt.Get(game, name));
            game.Screen = screen;
            game.Shop = shop;
            game.useHint = true;
            game.gameCanvasGroup = inputLayer.Group();
            game.answerCanvasGroup = screen.Cards!.Group();
            // Set before the blade controller, which takes it as targetToCut.
            game.rootSpawn = new Node("spawn", shop.Turntable);
            game.cameraController = window.Add(
                new DanmenCameraController
                {
                    camera = shop.Space,
                    lookAtTarget = shop.Turntable,
                    gotoPosition = shop.SolvedPosition,
                    gotoRotation = CakeShop.SolvedAngles,
                }
            );
            var holder = new Node("blade holder", shop.Space.Node);
            game.bladeController = holder.Add(
                new DanmenBladeController
                {
                    targetToCut = game.rootSpawn,
                    blade = new Node("blade", holder),
                    editorBlade = DanmenBladeController.CreateMarker(holder),
                }
            );
            game.animatorBladeCallback = new Node("knife", holder) { Position = Vector3.UnitZ * BladePose.Reach }.Add(
                new DanmenBladeAnimatorCallback { Turntable = shop.Turntable }
            );
            game.animatorDoorCallback = shop.Hatch.Add<DanmenDoorAnimatorCallback>();
            window.Add<HitArea>();
            // The handlers belong to this game instance, so drags and clicks in the window reach
            // its controller.
            window.Add(new DragSurface { Dragged = game.OnDragged, Clicked = game.OnClicked });
            game.Cards = new AnswerCards(screen.Cards!, LevelData.Choices, game.OnAnswerSelected);
            game.Buddy = Buddy.Create(screen.Side);
            game.inGameLevelEditor = InGameLevelEditor.IsEditorRun ? InGameLevelEditor.Create(root) : null;
        });
    }
}
