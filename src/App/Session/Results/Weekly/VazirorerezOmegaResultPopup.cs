/*
 * Shows the outcome of the omega stage on its own score board and rating badge, then opens further
 * popups if there is something to celebrate. SetValues has to run before ShowAnim, since it copies
 * the scores, rating and rankings that the animation and both conditions read. ShowAnim rolls the
 * score and reveals the badge; only a new record or a better place leads on to ShowSubAnim, inside
 * Dimmed.
 */
namespace Core;

/// <summary>The end of the omega stage: the score that was kept secret, its rating, a new record and a place in the ranking.</summary>
public sealed class VazirorerezOmegaResultPopup : WeeklyResultPopup
{
    private const int HighestRating = 5;

    private readonly ScoreBoard board;
    private readonly RatingBadge badge;
    private int score,
        beforeBestScore,
        bestScore,
        rating,
        beforeRanking,
        ranking;

    public VazirorerezOmegaResultPopup(Node parent)
        : base(parent)
    {
        Make.Text(
            Frame.Panel,
            LocalText.Get("プレイ/オメガステージ"),
            72,
            new Vector2(800, 110),
            new Vector2(0, 195),
            Colour.Hex("#6a43c4")
        );
        board = new ScoreBoard(Frame.Panel, new Vector2(-200, -35));
        badge = new RatingBadge(Frame.Panel, new Vector2(275, -50));
    }

    private bool IsNewRecorded => IsNewRecord(beforeBestScore, bestScore);

    /// <summary>A first place in the list, or a better one. Below 0 there was no place before.</summary>
    private bool IsRankedIn => ranking > 0 && (beforeRanking < 0 || ranking < beforeRanking);

    /// <summary>
    /// A score the game does not know counts as 0, so the comparison for a new record has numbers
    /// on both sides.
    /// </summary>
    public override void SetValues(IGame gameData, Stage stage, bool isGameDebug)
    {
        base.SetValues(gameData, stage, isGameDebug);
        score = gameData.TodayScore() ?? 0;
        beforeBestScore = gameData.BeforeBestScore() ?? 0;
        bestScore = gameData.BestScore() ?? 0;
        rating = gameData.Rating();
        ranking = gameData.Ranking();
        beforeRanking = gameData.BeforeRanking();
        board.Best.Text = PlayLook.BestText(beforeBestScore);
    }

    public override void OnClickedBackButton() => PlayExit.To(SceneName.SCENE_VAZIROREREZ, isGameDebug);

    protected override async Task ShowAnim()
    {
        await PanelAnim(Ease.OutCubic);
        await board.Roll(score, Frame.Dim);
        Partners.PartnerSuprised();
        // A rating outside 1 to 5, such as 0, is passed as null and shows no badge.
        await badge.RatingAnim(rating is >= 1 and <= HighestRating ? rating : null);
        if (IsNewRecorded || IsRankedIn)
            await Dimmed(ShowSubAnim);
    }

    private async Task ShowSubAnim()
    {
        // Awaited one after the other, so the ranking does not start until the record display is
        // done.
        if (IsNewRecorded)
            await ShowNewRecord(board, bestScore);
        // With a ranking of 3, an earlier -1 or 5 opens this popup, while an earlier 3 or 2 does
        // not.
        if (IsRankedIn)
            await Closable(new VazirorerezRankingPopup(Node)).ShowAnim(ranking);
    }
}
