/*
 * Runs a world cup challenge and shows the number of right answers on a plate. Prepare colours the
 * countdown by stage and sets the plate to 0; ChangeScore and RestoreScoreAndPlayCount then keep
 * it at the count they are given. At the end, the stage picks its category from the server's
 * reply, and the result is stored before the popup opens.
 */
using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>The view of one of the world cup's three challenges. It counts right answers instead of points.</summary>
public sealed class WorldCupView : ContestView
{
    private ScorePlate plate = null!;

    /// <summary>0 to 2.</summary>
    private int Challenge =>
        stage switch
        {
            Stage.challengex => 0,
            Stage.challengey => 1,
            _ => 2,
        };

    public override Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    ) =>
        ShowMark(
            correct,
            () =>
            {
                // The plate shows the passed total when the added "1" is done, rather than summing
                // by itself, so it can't drift from the play's count.
                if (correct)
                    plate.Add("1", BaseColors.HIGH_SCORE, () => plate.Show($"{correctCount}"));
            }
        );

    public override void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) =>
        plate.Show($"{correctCount}");

    protected override void Prepare(bool isRestore)
    {
        Countdown.Sky.Show(WorldCupCountdownFader.ColourOf(stage));
        plate = new ScorePlate(Bar.Middle, "プレイ/せいかいすう", best: null);
        plate.Show("0");
    }

    protected override void ShowContestResult(IGame gameData, RivozoraResponse.Taikai taikai, string date)
    {
        // The list may be shorter than the challenge's index; then nothing is stored and the child
        // returns to the contest's screen.
        if (taikai.categories.ElementAtOrDefault(Challenge) is not { } category)
        {
            LeaveWithoutResult("the challenge");
            return;
        }
        // A category rate below 1 is no rank, so the play's own rating takes its place: rate 0 and
        // rating 5 give 5.
        var rank = category.rate >= 1 ? category.rate : gameData.Rating();
        WorldCupTopLocalState.SaveProductionPlayResult(
            BaseResponse.UserId,
            taikai.start_date,
            (int)stage,
            date,
            gameData.BestRating(),
            rank,
            gameData.UnplayChallengeStages()
        );
        new WorldCupGameResultPopup(Front, taikai, stage).Show(category.count, category.avg_second, rank);
    }
}
