using Brelvox.UI.Menu;
using Brelvox.UI.Vazirorerez;

namespace Core;

/// <summary>How far a weekly play came towards its target, beside the best one before it; whoever reaches the target is crowned.</summary>
public sealed class VazirorerezResultPopup : WeeklyResultPopup
{
    /// <summary>The badges of the two ratings.</summary>
    private const int Tried = 2,
        Reached = 5;

    private static readonly Vector2 PrizeAt = new(-210, 105);
    private static readonly string[] RibbonColours = ["#ff8fb1", "#ffd75e", "#7fd6ff", "#8be07a", "#c3a2ff"];

    private readonly TargetBar bar;
    private readonly RatingBadge badge;
    private Stage stage;
    private int rating,
        percent,
        previousPercent;
    private float progress;

    public VazirorerezResultPopup(Node parent)
        : base(parent)
    {
        bar = new TargetBar(Frame.Panel, new Vector2(-45, -180));
        badge = new RatingBadge(Frame.Panel, new Vector2(275, 125));
    }

    private bool IsReached => percent == 100;

    public override void SetValues(IGame gameData, Stage stage, bool isGameDebug)
    {
        base.SetValues(gameData, stage, isGameDebug);
        this.stage = stage;
        rating = gameData.Rating();
        var target = gameData.TargetScore();
        var score = gameData.TodayScore() ?? 0;
        progress = TargetBar.Progress(score, target);
        percent = Percent(score, target);
        Frame.ShowStage(stage - Stage.ex_easy + 1);
        if (gameData.BeforeBestScore() is > 0 and var previous)
        {
            previousPercent = Percent(previous, target);
            MarkPrevious(TargetBar.Progress(previous, target));
        }
        if (IsReached)
            HangRibbons();
    }

    public override void OnClickedBackButton()
    {
        if (stage == Stage.ex_hard && IsReached && previousPercent < 100)
            Vazirorerez.ShouldPlayOmegaAnimation = true;
        PlayExit.To(
            Launch.IsExpedition && !Vazirorerez.ShouldPlayOmegaAnimation ? SceneName.SCENE_LAUNCH : SceneName.SCENE_VAZIROREREZ,
            isGameDebug
        );
    }

    protected override async Task ShowAnim()
    {
        await PanelAnim(Ease.OutCubic);
        if (progress > 0)
            await GaugeAnim();
        await (IsReached ? CrownAnim() : ScoreAnim());
        Frame.Dim.ShowFlasher();
        Partners.Marvel();
        await badge.Show(rating == 1 ? Tried : Reached, withFanfare: rating is 1 or 2);
    }

    /// <summary>In whole numbers: 29 of 100 must not come out as 28.</summary>
    private static int Percent(int score, int target) =>
        score >= target ? 100 : (int)(Math.Max(0, score) * 100L / Math.Max(1, target));

    private async Task GaugeAnim()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GAUGE);
        await bar.Grow(progress, 1.5f);
        AudioManager.Instance?.StopSE();
    }

    private async Task ScoreAnim()
    {
        var score = PlayLook.Shout(Frame.Panel, $"{percent}<size=90>%</size>", 210, 500, PrizeAt, PlayLook.Gold).Node;
        score.Zoom = 0;
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_NEWRECORD);
        await RatingBadge.Wobble(score);
    }

    private async Task CrownAnim()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GETRICH_COIN_PLUS);
        await bar.ShowCrown();
        var dark = Make.Cover(Node, "dark");
        dark.Add<Fill>().Colour = PlayLook.Night.WithAlpha(0.85f);
        var landing = Frame.Panel.ToCanvas(PrizeAt);
        Make.Rays(dark, 1300, landing, secondsPerTurn: 12);
        var crown = Make.Ornament(Node, "icons/crown", 340, landing with { Y = 460 }).Node;
        await Tween
            .Sequence(Node)
            .Append(dark.FadeTo(1, 0.3f).From(0).Ease(Ease.Linear))
            .Join(crown.FadeTo(1, 0.3f).From(0).Ease(Ease.Linear))
            .Call(() => AudioManager.Instance?.PlaySE(AudioName.SE_FAAAN))
            .Append(crown.AnchoredYTo(landing.Y, 1.5f).Ease(Ease.Linear))
            .Call(() => Shine.Around(crown))
            .Append(crown.ScaleTo(1.1f, 0.1f).Ease(Ease.Linear).Loop(2, Loops.Yoyo))
            .Wait(0.5f)
            .Append(dark.FadeTo(0, 0.3f).Ease(Ease.Linear));
        dark.Destroy();
    }

    private void MarkPrevious(float previousProgress)
    {
        var marker = new Node("previous best", bar.Gauge.Node) { Anchored = new Vector2(Gauge.EdgeAt(previousProgress), 0) };
        PlayLook.Pill(marker, PlayLook.Pink, new Vector2(10, 110), new Vector2(0, -14));
        var tag = PlayLook.Pill(marker, PlayLook.Pink, new Vector2(210, 60), new Vector2(0, -88)).Node;
        Make.Text(tag, LocalText.Get("プレイ/ベスト"), 26, new Vector2(84, 44), new Vector2(-48, 1));
        Make.Text(tag, $"{previousPercent}<size=20>%</size>", 40, new Vector2(100, 60), new Vector2(44, 3));
    }

    private void HangRibbons()
    {
        Vector2[] places = [new(-585, 250), new(575, 260), new(-665, 130), new(655, 110), new(-575, -40)];
        foreach (var (colour, at) in RibbonColours.Zip(places))
        {
            var ribbon = Make.Picture(Frame.Panel, "play/streamer_tint", new Vector2(80, 250), at);
            ribbon.Colour = Colour.Hex(colour);
            ribbon.Node.Rock(8, 1 + Chance.Share());
        }
    }
}
