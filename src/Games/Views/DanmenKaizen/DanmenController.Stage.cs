/*
 * Builds the scene in which the cake is shown, turned and cut, and keeps the parts that the rest
 * of the controller drives. Furnish lays down the input layer and the screen first, then the shop
 * inside the panel's window, and after that whatever hangs in the shop: the spawn node, the camera
 * controller, the knife and the door callback. AddKnife reads rootSpawn and Shop, so it can run
 * only once both are set.
 */
using Brelvox.Engine.Space;
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.DanmenKaizen;

// The shop with its cake, and the knife above it.
public sealed partial class DanmenController
{
    public CakeShop Shop { get; private set; } = null!;
    public CanvasGroup gameCanvasGroup { get; private set; } = null!;
    public CanvasGroup answerCanvasGroup { get; private set; } = null!;
    public InGameLevelEditor? inGameLevelEditor { get; private set; }
    public DanmenBladeController bladeController { get; private set; } = null!;
    public DanmenCameraController cameraController { get; private set; } = null!;
    public Node rootSpawn { get; private set; } = null!;
    public DanmenDoorAnimatorCallback animatorDoorCallback { get; private set; } = null!;
    public DanmenBladeAnimatorCallback animatorBladeCallback { get; private set; } = null!;

    public Diorama game3DCamera => Shop.Space;
    public Node rootObject => Shop.Turntable;

    public override void Furnish()
    {
        useHint = true;
        var inputLayer = Make.Cover(Node, "game");
        // IsReady reads this group and EnableInput switches its node, so the whole layer is opened
        // or shut to the child at one place.
        gameCanvasGroup = inputLayer.Group();
        Furnish(GameScreen.CreateWithCards(inputLayer));
        Screen.Tint(Colour.Hex("#ffe3ec"));
        answerCanvasGroup = Screen.Cards!.Group();
        var window = Make.Box(Screen.Panel, "window", Screen.Panel.Size);
        Shop = new CakeShop(window, Art);
        // The solid hangs below the turntable and so follows each drag.
        rootSpawn = new Node("spawn", Shop.Turntable);
        cameraController = window.Add(
            new DanmenCameraController
            {
                camera = Shop.Space,
                lookAtTarget = Shop.Turntable,
                gotoPosition = Shop.SolvedPosition,
                gotoRotation = CakeShop.SolvedAngles,
            }
        );
        AddKnife(new Node("blade holder", Shop.Space.Node));
        animatorDoorCallback = Shop.Hatch.Add<DanmenDoorAnimatorCallback>();
        window.Add<HitArea>();
        Turntable.AddSign(Shop.Foot);
        window.Add(new DragSurface { Dragged = OnDragged, Clicked = OnClicked });
        Cards = new AnswerCards(Screen.Cards!, LevelData.Choices, OnAnswerSelected);
        // Null outside an editor run, which makes IsLiveEditing false and keeps Build on its
        // ordinary path.
        inGameLevelEditor = InGameLevelEditor.IsEditorRun ? InGameLevelEditor.Create(Node) : null;
    }

    /// <summary>
    /// The holder's parent is the space, not the turntable, so the blade stays put while the solid
    /// turns. The visible knife is a second node, BladePose.Reach out along the holder's Z axis.
    /// </summary>
    private void AddKnife(Node holder)
    {
        bladeController = holder.Add(
            new DanmenBladeController
            {
                targetToCut = rootSpawn,
                blade = new Node("blade", holder),
                editorBlade = DanmenBladeController.CreateMarker(holder),
            }
        );
        animatorBladeCallback = new Node("knife", holder) { Position = Vector3.UnitZ * BladePose.Reach }.Add(
            new DanmenBladeAnimatorCallback { Turntable = Shop.Turntable }
        );
    }
}
