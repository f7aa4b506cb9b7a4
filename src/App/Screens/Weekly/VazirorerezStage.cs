namespace Brelvox.UI.Vazirorerez;

/// <summary>A target stage on its floating island: locked, so far on the way, or crowned.</summary>
internal sealed class VazirorerezStage
{
    private readonly Node button,
        crown,
        clearIcon,
        lockLayer;
    private readonly Image badge;
    private readonly Label score,
        scoreTitle;

    /// <param name="number">1 to 3.</param>
    public VazirorerezStage(Node parent, int number, Vector2 at, Action onClicked)
    {
        Node = Make.Box(parent, "island", new Vector2(400, 600), at);
        Node.Hover(14, 1.6f + number * 0.3f);
        button = Make.Box(Node, $"stage {number}", new Vector2(380, 560));
        button.Add<HitArea>();
        button.Press(onClicked, SEType.None).AnimatedScale = 1.05f;
        Make.Picture(button, VazirorerezScenery.Art("sky_island"), "ground", new Vector2(400, 300), new Vector2(0, -130));
        badge = Make.Ornament(button, $"badges/stage_{number}", 270, new Vector2(0, 75));
        crown = Make.Ornament(button, "icons/crown", 160, new Vector2(-60, 235)).Node;
        crown.Angle = 16;
        var plate = Make.Picture(button, "play/number_plate", new Vector2(300, 140), new Vector2(0, -185)).Node;
        scoreTitle = Make.Text(
            plate,
            LocalText.Get("プレイ/ベスト"),
            28,
            new Vector2(240, 40),
            new Vector2(0, 38),
            PlayLook.Pale
        );
        score = Make.Text(plate, "", 68, new Vector2(250, 100), new Vector2(0, -14), PlayLook.Gold).OneLine();
        clearIcon = Make.Text(plate, LocalText.Get("ヴァジロレレズ/クリア"), 60, new Vector2(250, 100), default, PlayLook.Gold)
            .OneLine()
            .Node;
        lockLayer = Make.Ornament(plate, "icons/lock", 110).Node;
        Initialize(new ZuvaruvideResponse.Stage());
    }

    public Node Node { get; }

    public void Initialize(ZuvaruvideResponse.Stage stage)
    {
        var best = TargetProgress.Of(stage);
        var (isCleared, isUnderWay) = (stage.can_play && best.IsReached, stage.can_play && !best.IsReached);
        button.TakeInput(stage.can_play);
        lockLayer.SetActive(!stage.can_play);
        badge.Grey = stage.can_play ? 0 : 1;
        crown.SetActive(isCleared);
        clearIcon.SetActive(isCleared);
        score.Node.SetActive(isUnderWay);
        scoreTitle.Node.SetActive(isUnderWay);
        score.Text = $"{(stage.best_score < 1 ? "-" : best.Percent)} <size=41>%</size>";
    }
}
