/*
 * Shows a monthly contest play without telling its score. Prepare builds the title bar and a
 * hidden star, which ChangeScore flashes after a right answer. When the play is over, the base
 * class checks the reply and calls ShowContestResult, which stores the outcome for the contest's
 * top screen before it opens the result popup.
 */
using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>The view of the monthly contest. It tells no score: a right answer lights a star, and the result is a surprise.</summary>
public sealed class MonthlyView : ContestView
{
    private Node rectCorrectStar = null!;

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
                // The scores passed in are left unused; a wrong answer gets its mark but no star.
                if (correct)
                    PlayCorrectStarAnimation();
            }
        );

    protected override void Prepare(bool isRestore)
    {
        Countdown.Sky.ShowDawn();
        Make.Ornament(Bar.Middle, "icons/trophy", 88, new Vector2(-205, 0));
        Make.Text(
            Bar.Middle,
            LocalText.Get("プレイ/まいつきのたいかい"),
            40,
            new Vector2(380, 80),
            new Vector2(40, 2),
            PlayLook.Pale
        );
        rectCorrectStar = Make.Ornament(Bar.Middle, "icons/star_happy", 170, new Vector2(-215, -12)).Node;
        // Must exist before the first answer, and stays hidden until a right one.
        rectCorrectStar.SetActive(false);
    }

    protected override void ShowContestResult(IGame gameData, RivozoraResponse.Taikai taikai, string date)
    {
        var previousBest = gameData.BeforeBestScore() ?? 0;
        // A missing score counts as 0, so it can't set a best.
        var todayScore = gameData.TodayScore() ?? 0;
        // The first play brings a badge even without a point, but no points are no best.
        var bestUpdated = todayScore > 0 && (todayScore > previousBest || gameData.Rating() > gameData.BestRating());
        // Receives the best score and rating from before this play, with the flag telling whether
        // they were beaten. With a best of 120, a score of 100 still sets the flag if the rating
        // rose from 2 to 3; a score of 0 doesn't.
        MonthlyTopLocalState.SaveTodayPlayResult(
            BaseResponse.UserId,
            taikai.start_date,
            date,
            bestUpdated,
            previousBest,
            gameData.BestRating()
        );
        new MonthlyGameResultPopup(Front, taikai).Show(previousBest, gameData.BestRating(), todayScore, gameData.Rating());
    }

    private void PlayCorrectStarAnimation()
    {
        // An inactive node isn't drawn, so it is switched on before the fade and off again after
        // it, 0.7 seconds in all.
        rectCorrectStar.SetActive(true);
        Tween
            .Sequence(rectCorrectStar)
            .Append(rectCorrectStar.ScaleTo(1, 0.3f).From(0).Ease(Ease.OutCubic))
            .Join(rectCorrectStar.FadeTo(1, 0.3f).From(0).Ease(Ease.OutCubic))
            .Wait(0.2f)
            .Append(rectCorrectStar.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .OnComplete(() => rectCorrectStar.SetActive(false));
    }
}
