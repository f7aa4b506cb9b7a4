/*
 * Adds a score plate, a bonus sign and the choice of a result popup to the shared heads-up view.
 * SetContents in the base class stores the play's values, then calls Prepare and after it
 * CreatePauseWindow, so both methods can read courseIndex and qtype. Prepare must have run before
 * a score arrives, since it builds the plate and the sign.
 */
using Brelvox.UI.School;
using DataController.Sql;

namespace Core;

/// <summary>The view of every ordinary play: points, the best score so far, and bonus questions.</summary>
public sealed class NormalView : HudView
{
    private ScorePlate plate = null!;
    private BonusSign bonus = null!;

    protected override string Home => PlayExit.PlanetOf(courseIndex);

    public override async Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    )
    {
        await ShowMark(
            correct,
            () =>
            {
                // Points and total travel apart: the plate gets the points now and the new total
                // as a callback, to be shown when the plate calls it.
                if (correct)
                    plate.Add($"{points}", BaseColors.HIGH_SCORE, () => ShowScore(newscore));
                else
                    plate.Deduct($"{points}", () => ShowScore(newscore));
                bonus.End(correct);
            }
        );
        // ShowMark has ended the previous bonus and waited 0.5 + 1 seconds by now, so a new sign
        // isn't ended by the answer that brought it.
        if (isBonusQuestion)
            bonus.Start();
    }

    public override void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore)
    {
        ShowScore(newscore);
        // Here playCount is the number of pauses left.
        Pause.SetPauseCounter(playCount);
    }

    public override void OnTimesUp()
    {
        base.OnTimesUp();
        TutorialReports.TimeUp(qtype);
    }

    protected override void Prepare(bool isRestore)
    {
        plate = new ScorePlate(Bar.Middle, "プレイ/スコア", bestScore);
        bonus = new BonusSign(plate.Node);
        ShowScore(0);
        Countdown.ShowCourse(courseIndex, GameTexts.NameOf(qtype));
        // Overrides what SetContents allowed just before Prepare: during the tutorial neither
        // button nor back key leaves the countdown.
        if (TutorialStatus.Progress != TutorialStatus.Status.None)
            LetLeaveCountdown(byButton: false, byKey: false);
    }

    protected override PauseWindow CreatePauseWindow()
    {
        // courseIndex has to be set before SetValues, which picks sky and frame by it.
        var window = new NormalViewPauseWindow(Front) { courseIndex = courseIndex, isFreePlay = isFreePlay };
        window.SetValues(qtype);
        return window;
    }

    protected override void SetResults(int score, IGame gameData)
    {
        PlayResultMusic();
        if (Edition.IsSchool || (gameData is SqlGame && SchoolProfile.profile is not null))
        {
            var schoolResultPopup = new NormalSchoolResultPopup(Front);
            schoolResultPopup.SetValues(score, gameData, stage, isGameDebug);
            schoolResultPopup.Show();
            return;
        }
        var resultPopup = new NormalResultPopup(Front);
        resultPopup.SetValues(gameData, stage, courseIndex, isGameDebug);
        resultPopup.Show();
    }

    /// <summary>
    /// A missing best score compares as false, and so does 0. With a best of 120, a score of 120
    /// doesn't beat it, 121 does.
    /// </summary>
    private void ShowScore(int score) => plate.Show($"{score}", beatsBest: bestScore > 0 && score > bestScore);
}
