/*
 * Presents the outcome of an ordinary play and leads back to the planet or the launch. SetValues
 * must run before the show: it copies the play's results into the fields that ShowAnim and the
 * back button read, and lights the stars already owned. ShowAnim then runs strictly in order:
 * panel, score and rating, newly earned stars, records and rankings, and the rocket. The star
 * counts from before and after the play decide both the star flights and where the back button
 * leads.
 */
using Brelvox.Common;
using Brelvox.UI.Menu;
using UI.Common;

namespace Core;

/// <summary>The end of an ordinary play: score, rating, new stars, records, the way to the next rocket, and back to the planet.</summary>
public sealed class NormalResultPopup : StageResultPopup
{
    private const float BetweenStars = 0.5f;

    private readonly StarCounter starTotal;
    private int?[] rankings = [];
    private string qtype = "";
    private int courseIndex,
        score,
        beforeBestScore,
        bestScore,
        rating,
        beforeStarCount,
        todayStarCount;
    private bool isGameDebug,
        isChild;

    public NormalResultPopup(Node parent)
        : base(parent)
    {
        starTotal = new StarCounter(Node, new Vector2(World.Current.CanvasSize.X / 2 - 150, 480));
        starTotal.Node.SetActive(false);
    }

    private bool IsNewRecorded => IsNewRecord(beforeBestScore, bestScore);

    private bool IsRankedIn => rankings.Any(rank => rank is not null);

    /// <summary>
    /// True only if this play raised the star count; repeating a stage with an equal or lower
    /// result does not count as clearing it.
    /// </summary>
    private bool IsStageClear => beforeStarCount < todayStarCount;

    public void SetValues(IGame gameData, Stage stage, int courseIndex, bool isGameDebug)
    {
        this.courseIndex = courseIndex;
        this.isGameDebug = isGameDebug;
        qtype = gameData.QType();
        score = gameData.TodayScore() ?? 0;
        beforeBestScore = gameData.BeforeBestScore() ?? 0;
        bestScore = gameData.BestScore() ?? 0;
        rating = gameData.Rating();
        // Both star counts later serve as bounds for slicing Stars, so they are held between 0 and
        // StageStars.Count; a missing count becomes 0.
        beforeStarCount = Math.Clamp(gameData.BeforeBestStarsCount() ?? 0, 0, StageStars.Count);
        todayStarCount = Math.Clamp(gameData.BestStarsCount() ?? 0, 0, StageStars.Count);
        // Missing places are filled with null up to RankInPopup.Lines, so a short list of rankings
        // can still be read by fixed index in ShowSubAnim.
        rankings = [.. Enumerable.Range(0, RankInPopup.Lines).Select(gameData.Rankings().ElementAtOrDefault)];
        isChild = gameData.IsChild();
        // Noted before any animation starts, so the planet knows of the new stars even if the
        // child leaves early. A debug play leaves no such note.
        if (IsStageClear && !isGameDebug)
            ClearedGame.Set(courseIndex == PlayExit.PremiumCourse, qtype, stage, todayStarCount);

        ShowGame(qtype, stage, beforeBestScore);
        // The counter starts without the stars still to be flown in: a total of 50 with 1 star
        // before and 3 now starts at 48, and two flights follow.
        starTotal.Count = (gameData.TotalStarsCount() ?? 0) + beforeStarCount - todayStarCount;
        foreach (var star in Stars[..beforeStarCount])
            star.SetActive(true);
    }

    /// <summary>A cleared stage is shown on its planet even during an expedition.</summary>
    public override void OnClickedBackButton() =>
        PlayExit.To(!IsStageClear && Launch.IsExpedition ? SceneName.SCENE_LAUNCH : PlayExit.PlanetOf(courseIndex), isGameDebug);

    protected override void OnPressedBack()
    {
        base.OnPressedBack();
        TutorialReports.GameFinished(qtype);
    }

    protected override async Task ShowAnim()
    {
        await PanelAnim(Ease.OutBack);
        starTotal.Node.SetActive(true);
        // A rating outside 1 to RatingBadge.Highest, such as 0, is handed on as null instead of a
        // level.
        await ShowScoreAndRating(score, rating is >= 1 and <= RatingBadge.Highest ? rating : null);
        if (IsStageClear)
            await GiveStars();
        if (IsNewRecorded || IsRankedIn)
            await Dimmed(ShowSubAnim);
        if (ABTesting.IsVariantA)
            await RocketResultPopup.ChackAndShow(new RocketResultPopup(Node));
    }

    private async Task GiveStars()
    {
        // Only the new stars fly: with 1 before and 3 now, the slice yields indexes 1 and 2. The
        // flights are not awaited, so the next one starts half a second later even if the last is
        // still under way.
        foreach (var star in Stars[beforeStarCount..todayStarCount])
        {
            FlyToTotal(star);
            await Wait.Seconds(BetweenStars);
        }
        await Wait.Seconds(BetweenStars);
    }

    private void FlyToTotal(Node star)
    {
        var flying = Make.Ornament(Node, "icons/star", 110, star.CanvasCentre).Node;
        flying.Zoom = 0;
        // The copy stays at zero size until the star on the board has been earned, then grows,
        // moves and spins at once. It is destroyed on arrival, before the counter takes the star.
        Tween
            .Sequence(Node)
            .Append(EarnStar(star))
            .Call(() => AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR))
            .Append(flying.ScaleTo(1, 0.2f).Ease(Ease.Linear))
            .Join(flying.MoveTo(starTotal.Star.CanvasCentre, 0.6f).Ease(Ease.Linear))
            .Join(flying.SpinTo(-360, 0.6f))
            .Call(flying.Destroy)
            .Append(starTotal.Take());
    }

    private async Task ShowSubAnim()
    {
        if (IsNewRecorded)
            await ShowNewRecord(Board, bestScore);
        if (IsRankedIn && BaseResponse.ShowRanking)
            await Closable(new RankInPopup(Node)).ShowAnim(rankings[0], rankings[1], rankings[2], isChild);
        // If there is no new record and ShowRanking is off, this single frame is all that the
        // dimmed part lasts.
        await Wait.Frame();
    }
}
