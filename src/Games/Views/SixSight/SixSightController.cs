using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Which photo will the toy camera take? The tap is final; then the view flies to the camera and takes it.</summary>
public sealed class SixSightController : CardGame
{
    private const float SmokeSeconds = 0.2f;

    /// <summary>The share of the flight after which the toy camera would be in the way.</summary>
    private const float PropShare = 0.6f;

    private static readonly int[] InOrder = [.. Enumerable.Range(0, LevelData.Choices)];

    private LevelData levelData = null!;

    public PhotoMeadow Meadow { get; set; } = null!;
    public SixSightCameraController CameraController { get; set; } = null!;
    public Shutter Shutter { get; set; } = null!;

    protected override string RightAnswer => LevelData.GridKey(levelData.AnswerIndex);

    protected override void Build(JsonMap question)
    {
        Cards.IsOpen = false;
        CameraController.SetCameraToPositionWithAnimation(CameraPositions.Default, willAnimate: false);
        Shutter.PutAway();
        Meadow.HideCameras();
        levelData = LevelData.Read(question);
        var colour = CubeColours.All[Math.Clamp(question.Int("level"), 1, CubeColours.All.Count) - 1];
        Deal(
            Array.ConvertAll(InOrder, LevelData.GridKey),
            (card, i) => PhotoCards.Draw(card, levelData.Grids[i], levelData.Grids, colour),
            InOrder
        );
        Cards.ShufflePlaces();
        Cards.IsOpen = true;
        Meadow.Plinth.Show(levelData.Figure, colour);
        Meadow.Puff(levelData.Camera);
        After(SmokeSeconds, () => Meadow.ShowCamera(levelData.Camera));
    }

    protected override async Task Reveal(string answer)
    {
        CameraController.SetCameraToPositionWithAnimation(levelData.Camera, willAnimate: true);
        await Wait.Seconds(PropShare * SixSightCameraController.TransitionSpeed);
        Meadow.HideCameras();
        await Wait.Seconds((1 - PropShare) * SixSightCameraController.TransitionSpeed);
        await Shutter.Play(() => Play("shutter"));
    }
}
