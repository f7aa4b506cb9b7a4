using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Which photo will the toy camera take? The tap is final; then the view flies to the camera and takes it.</summary>
public sealed class SixSightController : SimpleGameController, IPlaysMoves
{
    private const float SmokeSeconds = 0.2f;

    /// <summary>The share of the flight after which the toy camera would be in the way.</summary>
    private const float PropShare = 0.6f;

    private LevelData? levelData;

    public GameScreen Screen { get; set; } = null!;
    public AnswerCards AnswerPicker { get; set; } = null!;
    public PhotoMeadow Meadow { get; set; } = null!;
    public SixSightCameraController CameraController { get; set; } = null!;
    public Shutter Shutter { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering && AnswerPicker.IsOpen;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        AnswerPicker.IsOpen = false;
        CameraController.SetCameraToPositionWithAnimation(CameraPositions.Default, willAnimate: false);
        Shutter.PutAway();
        Meadow.HideCameras();
        levelData = LevelData.Read(question);
        var colour = CubeColours.All[Math.Clamp(question.Int("level"), 1, CubeColours.All.Count) - 1];
        PhotoCards.Draw(AnswerPicker.Contents, levelData.Grids, colour);
        AnswerPicker.ShufflePlaces();
        AnswerPicker.IsOpen = true;
        Meadow.Plinth.Show(levelData.Figure, colour);
        Meadow.Puff(levelData.Camera);
        After(SmokeSeconds, () => Meadow.ShowCamera(levelData.Camera));
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void OnAnswerClicked(int index)
    {
        if (answering || levelData is null)
            return;
        OnClickAnswer();
        Run(() => EnumNextQuestionAnimation(levelData.Camera, index == levelData.AnswerIndex));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [AnswerPicker.Tap(Enumerable.Range(0, LevelData.Choices).First(i => LevelData.GridKey(i) == move))];

    private async Task EnumNextQuestionAnimation(CameraPositions camera, bool isCorrect)
    {
        CameraController.SetCameraToPositionWithAnimation(camera, willAnimate: true);
        await Wait.Seconds(PropShare * SixSightCameraController.TransitionSpeed);
        Meadow.HideCameras();
        await Wait.Seconds((1 - PropShare) * SixSightCameraController.TransitionSpeed);
        await Shutter.Play(() => PlayAudio(GameSounds.Get(this, "shutter")));
        if (isCorrect)
            Buddy.Cheer();
        else
            Buddy.Startle();
        await SubmitAnswer(isCorrect, null);
    }
}
