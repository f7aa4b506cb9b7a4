/*
 * Shows how much of the target score a weekly play reached, as a bar, a percentage or crown, and a
 * badge. SetValues must come first: it works out progress and percent, marks an earlier best on
 * the bar and hangs ribbons when the target is reached. ShowAnim then grows the bar, plays either
 * CrownAnim or ScoreAnim, and ends with the badge. The same percentages decide in
 * OnClickedBackButton whether the omega animation is due and which scene follows.
 */
using Brelvox.UI.Menu;
using Brelvox.UI.Vazirorerez;

namespace Core;

/// <summary>How far a weekly play came towards its target, beside the best one before it; whoever reaches the target is crowned.</summary>
public sealed class VazirorerezResultPopup : WeeklyResultPopup
{
    private static readonly Vector2 PrizeAt = new(-210, 105);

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

    /// <summary>A target stage knows two ratings: on the way, and there.</summary>
    public static int BadgeOf(int rating) => rating == 1 ? 2 : 5;

    public override void SetValues(IGame gameData, Stage stage, bool isGameDebug)
    {
        base.SetValues(gameData, stage, isGameDebug);
        this.stage = stage;
        rating = gameData.Rating();
        var target = gameData.TargetScore();
        var score = gameData.TodayScore() ?? 0;
        progress = TargetBar.Progress(score, target);
        percent = TargetBar.Percent(score, target);
        // Numbers the extra stages from 1: ex_easy itself gives 0 + 1 = 1.
        Frame.ShowStage(stage - Stage.ex_easy + 1);
        // Without an earlier score above 0 the bar gets no mark and previousPercent stays 0, which
        // counts as not reached when the popup is left.
        if (gameData.BeforeBestScore() is > 0 and var previous)
        {
            previousPercent = TargetBar.Percent(previous, target);
            bar.MarkPrevious(TargetBar.Progress(previous, target), previousPercent);
        }
        if (IsReached)
            Ribbons.Hang(Frame.Panel);
    }

    public override void OnClickedBackButton()
    {
        // Set before the scene is chosen, because the choice reads it. On an expedition, reaching
        // 100 on ex_hard after an earlier 80 leads to SCENE_VAZIROREREZ; after an earlier 100 the
        // flag is not raised here, and if it is not already up the way leads to SCENE_LAUNCH.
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
        // With no progress there is nothing to grow, so the gauge sound and its 1.5 s are left
        // out.
        if (progress > 0)
            await GaugeAnim();
        await (IsReached ? CrownAnim() : ScoreAnim());
        Frame.Dim.ShowFlasher();
        Partners.PartnerSuprised();
        // Rating 1 shows badge 2 and any other rating badge 5; only 1 and 2 get the fanfare.
        await badge.RatingAnim(BadgeOf(rating), withFanfare: rating is 1 or 2);
    }

    private async Task GaugeAnim()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GAUGE);
        await bar.Grow(progress, 1.5f);
        // Ends the gauge sound together with the bar's growth.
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
        // PrizeAt is measured in the panel, but the rays and the crown hang on nodes outside it,
        // so the point is converted first.
        var landing = Frame.Panel.ToCanvas(PrizeAt);
        Make.Rays(dark, 1300, landing, secondsPerTurn: 12);
        // Starts at Y 460 straight above the landing point and falls to it. It is a child of Node
        // and not of the dark cover, so it stays when the cover is destroyed.
        var crown = Make.Ornament(Node, "icons/crown", 340, landing with { Y = 460 }).Node;
        // Runs for 2.8 s: 0.3 fade in, 1.5 fall, 0.2 for one swell to 1.1 and back, 0.5 rest, 0.3
        // fade out of the cover.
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
}
