/*
 * Plays the entrance of a world cup result on a page that SetValues has already filled. For the
 * long way ApplyDefaultState blanks the scores and makes the groups transparent, and then the
 * scores, award, chart and bottom steps are awaited in turn by the popup.
 * PlayPlayerGradesSummaryAnimation is the short way and needs no blanking. Both read the
 * categories and result kept by the other half of the class.
 */
using static Brelvox.UI.Rivozora.ContestTexts;

namespace Brelvox.UI.Rivozora;

internal sealed partial class WorldCupResultPage
{
    private const float FirstScoreConfirmDelay = 1,
        ScoreConfirmInterval = 0.4f,
        TotalScoreConfirmDelay = 0.8f;
    private const float AwardStartDelay = 0.2f,
        ChartStartDelay = 0.2f,
        chartRevealDuration = 1,
        participantsFadeDuration = 0.2f,
        rankingSummaryFadeDuration = 0.2f,
        playerGradesSummaryAnimationDuration = 0.5f;
    private const int scorePanelShakeStrength = 20,
        totalScorePanelShakeStrength = 30;

    /// <summary>
    /// With two categories the third row is left out: it is neither blanked nor rolled and keeps
    /// the text from SetValues.
    /// </summary>
    private IEnumerable<Label> ScoresInUse => challengeScoreTexts.Take(categories.Length);

    /// <summary>Takes away all that the steps below bring back.</summary>
    public void ApplyDefaultState()
    {
        foreach (var text in ScoresInUse.Append(totalScoreText))
            text.Text = "";
        // Setting the charts again puts the reveal back to 0, which undoes the Fill in SetValues.
        chart.SetCharts(categories);
        // Only the opacity changes. Whether a group is active still tells the later steps if there
        // is an award or a place to show.
        SetAlpha(0, awardGroup, participantsGroup, rankingSummaryGroup);
    }

    /// <summary>All scores roll to the drum and land one by one, the total last.</summary>
    public async Task PlayScoresAnimationAsync()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        // ToList starts the rolls now. Left lazy, each would start only when the loop reached it.
        var rolls = ScoresInUse.Select(Roll).ToList();
        var totalRoll = Roll(totalScoreText);
        foreach (var (index, roll) in rolls.Index())
        {
            await Wait.RealSeconds(index == 0 ? FirstScoreConfirmDelay : ScoreConfirmInterval);
            // The roll has to stop before the landing, or it could write over the final score.
            roll.Stop();
            await challengeScoreTexts[index].Land(ScoreOf(index), panel, isLast: false, scorePanelShakeStrength);
        }
        await Wait.RealSeconds(TotalScoreConfirmDelay);
        totalRoll.Stop();
        await totalScoreText.Land(Number(result?.result ?? 0), panel, isLast: true, totalScorePanelShakeStrength);

        static Routine Roll(Label text) => text.Roll(() => $"{100 + Chance.Below(900)}");
    }

    public async Task PlayAwardAnimationAsync()
    {
        // Without an award the step ends here, with no pause and no sound.
        if (!awardGroup.ActiveSelf)
            return;
        await Wait.RealSeconds(AwardStartDelay);
        AudioManager.Instance?.PlaySE(AudioName.SE_WC_HONOR);
        await awardGroup.Stamp();
    }

    public async Task PlayChartAnimationAsync()
    {
        await Wait.RealSeconds(ChartStartDelay);
        AudioManager.Instance?.PlaySE(AudioName.SE_WC_CHART);
        await chart.Grow(chartRevealDuration);
    }

    public async Task RevealPanelBottomAsync()
    {
        await participantsGroup.FadeIn(participantsFadeDuration);
        if (rankingSummaryGroup.ActiveSelf)
            await rankingSummaryGroup.FadeIn(rankingSummaryFadeDuration);
    }

    /// <summary>The short way, for a look back: everything counts up and grows at once.</summary>
    public void PlayPlayerGradesSummaryAnimation()
    {
        // Rows not played keep the text from SetValues. For the others a negative result counts up
        // to 0.
        foreach (var (index, text) in challengeScoreTexts.Index())
            if (IsChallengePlayed(index))
                text.CountUp(0, Math.Max(0, categories[index].result), playerGradesSummaryAnimationDuration, Number);
        // The shape was filled by SetValues, so it is set back to nothing before it grows. None of
        // these animations is awaited, which lets them run side by side.
        chart.SetCharts(categories);
        chart.Grow(playerGradesSummaryAnimationDuration);
        if (result is null)
            return;
        totalScoreText.CountUp(0, Math.Max(0, result.result), playerGradesSummaryAnimationDuration, Number);
        participantsGroup.FadeIn(participantsFadeDuration);
        rankingSummaryGroup.FadeIn(rankingSummaryFadeDuration);
    }
}
