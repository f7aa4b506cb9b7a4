/*
 * Runs the cube game from question to celebration. Furnish lays out the screen, Read takes the
 * stage from the question or the editor, and Build makes the space, the stage, the ladybug and the
 * camera. Animate shows a move that the board has already made: it replays the turn from the
 * position before, then the climb. ShowBoard and Animate use the player and the nodes that Build
 * creates, so Build has to run first.
 */
using Brelvox.Engine.Space;
using Games.InGameEditor;

namespace Games.LadybugMaze;

/// <summary>The child tips a cube of rods about the ladybug, who climbs whatever then rises above her, until she passes the flower.</summary>
[Game("ladybugmaze", Preview = 4)]
public sealed class LadybugMazeController : PadMaze<LadybugMazeBoard>
{
    private const float AfterTurnSeconds = 0.1f,
        AfterClimbSeconds = 0.2f;

    /// <summary>How far up its rod the ladybug touches the flower.</summary>
    private const float FlowerHeight = 0.3f;

    private LadybugMazePlayer player = null!;
    private Node stageParent = null!;
    private CubeCamera mainCamera = null!;
    private ClickHandler clickHandler = null!;
    /// <summary>
    /// Set when a move starts and cleared when a pad is released, which can happen in the middle of
    /// the turn.
    /// </summary>
    private bool isPressing;

    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;

    /// <summary>Only under --edit.</summary>
    public LadybugMazeEditor? Editor { get; private set; }

    public Diorama Space { get; private set; } = null!;

    /// <summary>
    /// Stays false while the editor's stage is shown, so that Animate lets the climb run to its end
    /// even past the flower.
    /// </summary>
    protected override bool HasWon => base.HasWon && Editor is not { IsDebugMode: true };

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Colour.Hex("#9bdc6e"), Art("meadow"));
        inGameLevelEditor = InGameLevelEditor.Create(Node);
        foreach (var pad in GamePads.SlantedArrows(Screen, Move).AllBelow<LongPressButton>(alsoInactive: true))
        {
            // No press can last this long. What the pads are needed for here is their release,
            // which clears isPressing.
            pad.LeastHold = float.PositiveInfinity;
            pad.onRelease += ReleaseMoveButton;
        }
    }

    public void ReleaseMoveButton() => isPressing = false;

    /// <summary>Where the middle of a rod is seen on the canvas.</summary>
    public Vector2 PlaceOf(Rod rod) => Space.ToCanvas(Vector3.Transform(rod.Middle, stageParent.Local));

    protected override LadybugMazeBoard Read(JsonMap question)
    {
        // Made once and then kept, or its controls would be added to the panel again with each
        // reading.
        if (inGameLevelEditor.IsLiveEditing())
            Editor ??= new LadybugMazeEditor(inGameLevelEditor, ShowEdited, PlaceOf);
        return new(Editor is { IsDebugMode: true } ? Editor.Stage : RodStage.Read(question));
    }

    protected override void Build()
    {
        var stage = Board.Stage;
        var figureWidth = 0.36f + 0.1f * stage.Masu;
        Space = Make.Space(Field, Screen.Panel.Size - new Vector2(40), default, default);
        var center = GenerateStage(stage, figureWidth);
        // Has to hang below the space's node, because Show looks upwards from the player for the
        // Diorama.
        player = new Node("player", Space.Node).Add<LadybugMazePlayer>();
        player.Show(Art("ladybug_point"), figureWidth);
        mainCamera = Space.Node.Add(new CubeCamera(Space, center));
        mainCamera.Frame(stage.Masu);
        var playArea = Make.Box(Field, "play area", Space.Node.Size);
        playArea.Add<HitArea>();
        clickHandler = playArea.Add(new ClickHandler(mainCamera, () => IsReady) { Tapped = at => Editor?.ToggleRodAt(at) });
    }

    protected override void ShowBoard() => player.SetInitPos(stageParent, Board);

    protected override async Task Animate(LadybugMazeBoard before, Direction pad)
    {
        // A key can be pressed while the mouse still holds the camera.
        clickHandler.EndDrag();
        AudioManager.Instance?.PlaySE(AudioName.SE_MEIROBUTTON);
        // The middle of the cube moves while the stage turns about the ladybug, so the camera
        // follows it until the turn is over.
        isPressing = mainCamera.Follows = true;
        await player.TurnStage(before, LadybugMazeBoard.TurnOf(pad));
        await Wait.Seconds(AfterTurnSeconds);
        mainCamera.Follows = false;
        // Sounds a second time only if the pad was let go before the turn and the short wait were
        // over.
        if (!isPressing)
            AudioManager.Instance?.PlaySE(AudioName.SE_MEIROBUTTON);
        if (Board.Climbed > 0)
        {
            // Worked out before MoveUp changes the height. From height 2 with one rod below the
            // flower's, it is 2 + 1 + 0.3 = 3.3. Without a goal reached it is null, and the
            // comparison below is then false.
            var flower = player.Node.Y + Board.RodsBelowGoal + FlowerHeight;
            var climb = player.MoveUp(Board.Climbed);
            // On a win the wait ends as she touches the flower, so the celebration starts while
            // the rest of the climb still plays.
            await Wait.Until(() => climb.IsOver || HasWon && player.Node.Y >= flower);
        }
        if (!HasWon)
            await Wait.Seconds(AfterClimbSeconds);
    }

    protected override Task Celebrate()
    {
        Play("bloom");
        player.GoalAnimation();
        return Task.CompletedTask;
    }

    /// <summary>The rods with the flower on its own.</summary>
    /// <returns>The middle of the cube.</returns>
    private Node GenerateStage(RodStage stage, float figureWidth)
    {
        stageParent = new Node("Stage", Space.Node);
        RodCube.Build(stageParent, stage);
        // The editor can take away the goal's own rod. The flower then hangs in the middle of the
        // cube.
        var stageGoal = new Node("goal", stageParent)
        {
            Position = stage.Rods.Contains(stage.Goal) ? stage.Goal.Middle : stage.Center,
        };
        stageGoal.Add<Sticker>().Show(Art("flower"), figureWidth);
        // A child of the stage, so its world position moves with every turn, and the camera
        // measures from it.
        return new Node("center", stageParent) { Position = stage.Center };
    }

    private void ShowEdited(RodStage stage)
    {
        // A move under way is cut off; the new start reads the editor's stage.
        if (IsReady)
            Replace(new LadybugMazeBoard(stage));
        else
            Restart();
    }
}
