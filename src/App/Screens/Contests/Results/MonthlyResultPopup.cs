/*
 * Shows a finished monthly contest's score, emblem and up to two places, either at once or as a
 * timed reveal. Both ways in begin with ApplyValues, which fills the texts and keeps the score and
 * rating for the later steps. Show goes on to ShowPlainly; ShowWithAnimation empties the popup and
 * hands PlaySequenceAsync to Reveal, with ShowPlainly to fall back on if the sequence throws.
 * BeginShowing closes the input on either path, and only the last step opens it again.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The end of a monthly contest: the best score, its emblem, and the child's places among its age and in its course.</summary>
public sealed class MonthlyResultPopup : PublishedResultPopup
{
    private const float scoreAnimationDuration = 1.2f,
        scoreFadeDuration = 0.15f,
        scoreAnimationCompleteDelay = 0.2f,
        rankingRevealInterval = 0.5f;

    /// <summary>A child without places has the panel to its score alone, which then stands this much lower.</summary>
    private const float DropWithoutRankings = 75;

    private readonly ResultFrame frame;
    private readonly Node middle;
    private readonly Label titleText,
        periodText,
        courseText,
        scoreText;
    private readonly ScoreStars scoreBurstStars;
    private readonly RankEmblem emblem;
    private readonly RankingEntryView sameAgeRankingView,
        courseRankingView;
    /// <summary>
    /// Kept in fields because the reveal and its fallback read them after ApplyValues has returned.
    /// </summary>
    private int score,
        rating;

    public MonthlyResultPopup(Node parent)
        : base(parent)
    {
        frame = new ResultFrame(Node, "gold", Hide);
        // The way back grows and shrinks with the window, and keeps its place below it.
        frame.Buttons.SetParent(Panel, keepPlace: false);
        // The buttons' position now counts from the panel, so the panel's own offset is taken off.
        // With the panel at 20 and the buttons at -400, they move to -420, which is -400 again on
        // the screen.
        frame.Buttons.Anchored -= Panel.Anchored;
        titleText = ContestLook.Line(Panel, "", 48, 640, new Vector2(-140, 232));
        periodText = PlayLook.Period(Panel, new Vector2(335, 230));
        sameAgeRankingView = new RankingEntryView(Panel, "same age ranking", new Vector2(-240, -240));
        courseRankingView = new RankingEntryView(Panel, "course ranking", new Vector2(240, -240));
        // Holds the score, the course and the emblem, so that ApplyValues can move them as one.
        middle = new Node("middle", Panel);
        scoreText = ScoreBoard.Plate(middle, "プレイ/スコア", new Vector2(480, 200), new Vector2(-205, 45), 150);
        scoreBurstStars = new ScoreStars(scoreText);
        courseText = ContestLook.Line(middle, "", 36, 520, new Vector2(-205, -118)).Coloured(PlayLook.Quiet);
        emblem = new RankEmblem(middle, new Vector2(290, 20), 310);
    }

    /// <summary>
    /// The frame is made only after the base constructor has run, so that constructor must not use
    /// the panel or the dim layer.
    /// </summary>
    protected override Node Panel => frame.Panel;
    protected override PopupBackground Dim => frame.Dim;

    /// <summary>
    /// A rating of 0, which a missing result also gets, or one above the last rank has no emblem.
    /// </summary>
    private bool HasBadge => rating is >= 1 and <= RankEmblem.Ranks;

    public void Show(string title, string subtitle, string startDate, string endDate, Category? category, Result? result)
    {
        ApplyValues(title, subtitle, startDate, endDate, category, result);
        ShowPlainly();
    }

    /// <summary>With a drum roll, one thing after another.</summary>
    public void ShowWithAnimation(
        string title,
        string subtitle,
        string startDate,
        string endDate,
        Category? category,
        Result? result
    )
    {
        ApplyValues(title, subtitle, startDate, endDate, category, result);
        // Comes before the default state, so that nothing left of the last showing can change what
        // is set next.
        BeginShowing();
        ApplyDefaultState();
        Reveal(PlaySequenceAsync, ShowPlainly);
    }

    protected override void SetInteractable(bool enable) => frame.Buttons.TakeInput(enable);

    /// <summary>
    /// Picks the one place that belongs to the child's course: for monthly2 only
    /// monthly2_ranking_num counts. A missing or unknown stage gives empty texts and place 0, which
    /// keeps the course's entry hidden.
    /// </summary>
    private static (string Label, string RankingLabel, int Place) CourseOf(Stage? stage, Result.Ranking places) =>
        stage switch
        {
            Stage.monthly1 => (
                LocalText.Get("diziz/月例大会/6さいいかランキング"),
                LocalText.Get("6さいいかコース"),
                places.monthly1_ranking_num
            ),
            Stage.monthly2 => (
                LocalText.Get("diziz/月例大会/7-9さいランキング"),
                LocalText.Get("7-9さいコース"),
                places.monthly2_ranking_num
            ),
            Stage.monthly3 => (
                LocalText.Get("diziz/月例大会/10さいいじょうランキング"),
                LocalText.Get("10さいいじょうコース"),
                places.monthly3_ranking_num
            ),
            _ => ("", "", 0),
        };

    private void ApplyValues(string title, string subtitle, string startDate, string endDate, Category? category, Result? result)
    {
        (score, rating) = (result?.result ?? 0, result?.rank ?? 0);
        // An empty set of places lets the lines below do without null checks when there is no
        // result.
        var places = result?.rankings ?? new Result.Ranking();
        var course = CourseOf(category?.stage, places);
        frame.Title.Text = title;
        titleText.Text = subtitle;
        periodText.Text = ContestTexts.FormatDateRange(startDate, endDate);
        courseText.Text = course.Label;
        sameAgeRankingView.SetRanking(places.age_ranking_num, LocalText.Get("diziz/おなじとし"));
        courseRankingView.SetRanking(course.Place, course.RankingLabel);
        // Must follow both SetRanking calls, which decide HasValue. Places 12 and 0 leave the
        // middle at 0; 0 and 0 lower it to -75.
        middle.Y = sameAgeRankingView.HasValue || courseRankingView.HasValue ? 0 : -DropWithoutRankings;
    }

    /// <summary>Takes away what the reveal brings back.</summary>
    private void ApplyDefaultState()
    {
        frame.Buttons.SetActive(false);
        scoreText.Node.Group().Alpha = 0;
        scoreBurstStars.Clear();
        emblem.Show(0);
    }

    /// <summary>
    /// Sets everything the reveal may have left half done, as it also runs after a reveal that
    /// failed at any step.
    /// </summary>
    private void ShowPlainly()
    {
        BeginShowing();
        frame.Buttons.SetActive(true);
        frame.Buttons.Zoom = 1;
        scoreText.Text = $"{score}";
        scoreText.Node.Group().Alpha = 1;
        // Not awaited, so the panel opens without waiting for the stars.
        Run(() => scoreBurstStars.PlayScoreStarBurstAsync(seconds: 0));
        emblem.Show(HasBadge ? rating : 0);
        sameAgeRankingView.ShowImmediate();
        courseRankingView.ShowImmediate();
        // Input opens only once the panel has reached its full size.
        Panel.PopIn(panelOpenDuration).RealTime().OnComplete(() => SetInteractable(true));
    }

    /// <summary>
    /// Each step waits for the one before it. An exception in any of them reaches Reveal, which
    /// turns to ShowPlainly, so the input is opened even then.
    /// </summary>
    private async Task PlaySequenceAsync()
    {
        await Panel.PopIn(panelOpenDuration).RealTime();
        await PlayScoreAnimationAsync();
        if (HasBadge)
        {
            RankEmblem.PlayRatingSe(rating);
            await emblem.DropIn(rating);
        }
        // Called with any rating, even when no emblem has dropped.
        await RankEmblem.WaitForRankSeAsync(rating);
        await sameAgeRankingView.PlayRevealAsync();
        // The pause only parts two places; a single one follows without a gap, since an entry
        // without a value returns at once.
        if (sameAgeRankingView.HasValue && courseRankingView.HasValue)
            await Wait.RealSeconds(rankingRevealInterval);
        await courseRankingView.PlayRevealAsync();
        await frame.ButtonAnim().RealTime();
        SetInteractable(true);
    }

    private async Task PlayScoreAnimationAsync()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        // Not awaited, so the digits already roll during the 0.15 seconds of the fade, within the
        // 1.2 seconds of the roll.
        scoreText.Node.FadeIn(scoreFadeDuration);
        // Random numbers are padded to four digits, so 42 reads 0042 and the width stays steady.
        // The real score lands without padding.
        var roll = scoreText.Roll(() => $"{Chance.Below(10000):D4}");
        await Wait.RealSeconds(scoreAnimationDuration);
        // Stopped before the landing, so that no further random number overwrites the score.
        roll.Stop();
        scoreText.Land($"{score}", Panel, isLast: true);
        Dim.ShowFlasher();
        await scoreBurstStars.PlayScoreStarBurstAsync();
        await Wait.RealSeconds(scoreAnimationCompleteDelay);
    }

    /// <summary>One place, with beams turning behind its number. It is unseen until it is revealed.</summary>
    private sealed class RankingEntryView
    {
        private const float rankingRevealDuration = 0.4f,
            rotationDuration = 10;

        private readonly Node rootObject,
            flash;
        private readonly Label rankingText,
            unitText,
            labelText;

        public RankingEntryView(Node panel, string name, Vector2 at)
        {
            rootObject = PlayLook.Pill(panel, PlayLook.Mist, new Vector2(460, 124), at).Node;
            var rays = Make.Ornament(rootObject, "effects/rays", 220, new Vector2(110, 0));
            rays.Colour = PlayLook.Gold;
            flash = rays.Node;
            labelText = Make.Text(rootObject, "", 34, new Vector2(220, 100), new Vector2(-90, 2), Make.Ink);
            rankingText = ContestLook.Line(rootObject, "", 80, 120, new Vector2(110, 4), name).Coloured(PlayLook.Pink);
            unitText = ContestLook.Line(rootObject, "", 32, 44, new Vector2(188, -14));
        }

        /// <summary>
        /// Decided by SetRanking alone; the popup reads it for the layout and the pause.
        /// </summary>
        public bool HasValue { get; private set; }

        /// <param name="ranking">0 is none.</param>
        public void SetRanking(int ranking, string label)
        {
            HasValue = ranking > 0;
            rankingText.Text = $"{ranking}";
            unitText.Text = ContestTexts.PlaceUnit(ranking);
            labelText.Text = label;
            // Hidden even when there is a place, until ShowImmediate or PlayRevealAsync brings it
            // out.
            rootObject.SetActive(false);
        }

        public void ShowImmediate()
        {
            rootObject.SetActive(HasValue);
            // A fade that was cut short may have left the entry half transparent.
            rootObject.Group().Alpha = 1;
            flash.Angle = 0;
            if (HasValue)
                flash.KeepTurning(rotationDuration).RealTime();
        }

        public async Task PlayRevealAsync()
        {
            // An entry without a place ends here without a sound, so the sequence can call it
            // unconditionally.
            if (!HasValue)
                return;
            AudioManager.Instance?.PlaySE(AudioName.SE_WC_RANKING);
            // The entry has to be active, with its rays turning, before it can be seen fading in.
            ShowImmediate();
            await rootObject.FadeIn(rankingRevealDuration);
        }
    }
}
