/*
 * Runs one round of the game: Furnish builds the scene, camera view, shutter and cards, Build
 * fills them from a question, and Reveal plays the flight and the photo after a pick. Build stores
 * the question in levelData, which RightAnswer, the tutorial and Reveal then read, so it has to
 * come first. While the level editor is live, Build hands the scene to a SixSightEditor instead
 * and reads no question.
 */
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Which photo will the toy camera take? The tap is final; then the view flies to the camera and takes it.</summary>
[Game("sixsight")]
public sealed class SixSightController : CardGame
{
    private const float SmokeSeconds = 0.2f;

    /// <summary>The share of the flight after which the toy camera would be in the way.</summary>
    private const float PropShare = 0.6f;

    private const float PulseZoom = 1.1f,
        PulseSeconds = 0.45f;

    private const float KittenSize = 210;

    private static readonly int[] InOrder = [.. Enumerable.Range(0, LevelData.Choices)];

    private SixSightCameraController cameraController = null!;
    private Shutter shutter = null!;
    private LevelData levelData = null!;
    private SixSightEditor? editor;
    private Tween? pulse;

    public PhotoMeadow Meadow { get; private set; } = null!;
    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;
    public Vector2 inputPositionOffset { get; set; }

    protected override string RightAnswer => LevelData.GridKey(levelData.AnswerIndex);

    /// <summary>
    /// Levels count from 1 and the list from 0. The clamp keeps odd numbers usable: 0 or -3 gives
    /// the first colour, a level past the end the last.
    /// </summary>
    public static Colour ColourOf(int level) => CubeColours.All[Math.Clamp(level, 1, CubeColours.All.Count) - 1];

    /// <summary>Leaves the play for the app's first scene.</summary>
    public static void RestartLevel() => SceneLoader.Instance.Replace(SceneName.SCENE_STARTPRE, addToBackQueue: false);

    /// <summary>On the canvas.</summary>
    public Vector2 GetMousePosition() => World.Current.Pointer.At + inputPositionOffset;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithCards(Node));
        Screen.AddLandscape(Colour.Hex("#bfe8ff"), Art("valley"));
        var window = Make.Box(Screen.Panel, "window", Screen.Panel.Size);
        Meadow = new PhotoMeadow(window, Art);
        cameraController = new SixSightCameraController(Meadow.Space, Meadow.Extent);
        // Half the kitten's width in from the left edge: on a board 1000 wide, (210 - 1000) / 2 =
        // -395, which is 105 from the edge at -500.
        var foot = (new Vector2(KittenSize, 0) - Screen.Board.Size) / 2;
        Buddy.ShareFeelingsWith(new Onlooker(this, window, "kitten", KittenSize, foot));
        shutter = new Shutter(Make.Box(window, "shutter", SpaceWindow.Inside(window)), Art("photo_frame"));
        Cards = new AnswerCards(Screen.Cards!, LevelData.Choices, Pick);
        inGameLevelEditor = InGameLevelEditor.Create(Node);
    }

    public override void Load()
    {
        // Set before base.Load, because Build reads it.
        isTutorial = GamePreview.IsRunning;
        base.Load();
    }

    protected override void Build(JsonMap question)
    {
        if (inGameLevelEditor.IsLiveEditing())
        {
            Cards.Clear(0);
            editor ??= new SixSightEditor(inGameLevelEditor, Screen.Cards!, Meadow, cameraController);
            return;
        }
        Cards.IsOpen = false;
        // Reveal leaves the view at the toy camera, so a new question snaps it back.
        cameraController.SetCameraToPositionWithAnimation(CameraPositions.Default, willAnimate: false);
        shutter.PutAway();
        Meadow.HideCameras();
        levelData = LevelData.Read(question);
        var colour = ColourOf(question.Int("level"));
        Deal(
            Array.ConvertAll(InOrder, LevelData.GridKey),
            (card, i) => PhotoCards.Draw(card, levelData.Grids[i], levelData.Grids, colour),
            InOrder
        );
        // Cards are still looked up by grid number after this, in Reveal and in the tutorial.
        Cards.ShufflePlaces();
        Cards.IsOpen = true;
        Meadow.Plinth.Show(levelData.Figure, colour);
        Meadow.Puff(levelData.Camera);
        After(SmokeSeconds, () => Meadow.ShowCamera(levelData.Camera));
        if (isTutorial)
            SetToTutorialMode();
    }

    protected override async Task Reveal(string answer)
    {
        // A killed pulse may leave the photo part-way to its 1.1 zoom, hence the reset.
        pulse?.Kill();
        Cards.Contents[levelData.AnswerIndex].Zoom = 1;
        cameraController.SetCameraToPositionWithAnimation(levelData.Camera, willAnimate: true);
        // The flight isn't awaited; the two waits add up to its length. With a flight of 1 second
        // the toy camera vanishes at 0.6 and the shutter starts at 1.
        await Wait.Seconds(PropShare * SixSightCameraController.TransitionSpeed);
        Meadow.HideCameras();
        await Wait.Seconds((1 - PropShare) * SixSightCameraController.TransitionSpeed);
        await shutter.Play(() => Play("shutter"));
    }

    /// <summary>The right photo beats, and the others can't be tapped.</summary>
    private void SetToTutorialMode()
    {
        foreach (var card in InOrder.Where(card => card != levelData.AnswerIndex))
            Cards[card].Get<ChoiceButton>()!.Disable();
        pulse = Cards.Contents[levelData.AnswerIndex].Pulse(PulseZoom, PulseSeconds);
    }
}
