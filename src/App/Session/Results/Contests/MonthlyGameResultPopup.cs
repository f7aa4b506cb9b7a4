using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>The day's score in the monthly contest, the best one so far, and the best rank.</summary>
public sealed class MonthlyGameResultPopup(Node parent, RivozoraResponse.Taikai taikai) : ContestResultPopup(parent)
{
    private ScoreBoard board = null!;

    /// <param name="bestScore">From before this play, as is <paramref name="bestRating"/>.</param>
    public void Show(int bestScore, int bestRating, int score, int rating)
    {
        Prepare(bestScore);
        Reveal(() => ShowScore(bestScore, score), Math.Max(bestRating, rating), rating);
    }

    /// <summary>For the gallery: the window stands open with its score, and only the rank is revealed.</summary>
    public void PlayDebugRankAnimation(int bestScore, int score, int rating)
    {
        Prepare(bestScore);
        Panel.Zoom = 1;
        board.Score.Text = $"{score}";
        Run(() => RevealRank(rating, rating));
    }

    private void Prepare(int bestScore)
    {
        Prepare(taikai, taikai.title, ContestTexts.CourseOf(taikai.categories.FirstOrDefault()?.stage));
        board = new ScoreBoard(Panel, new Vector2(NumbersX, -15));
        board.Best.Text = PlayLook.BestText(bestScore);
    }

    private async Task ShowScore(int bestScore, int score)
    {
        var roll = Roll(board.Score, () => $"{Chance.Below(10000):D4}");
        await Wait.RealSeconds(ScoreAnimationDuration);
        roll.Stop();
        await Wait.All(
            Run(() => Land(board.Score, $"{score}", isLast: true)),
            Run(() => new ScoreStars(board.Score).PlayScoreStarBurstAsync()),
            Run(Emblem.ShowFlash)
        );
        await Wait.RealSeconds(ScoreAnimationCompleteDelay);
        if (bestScore >= score)
            return;
        await board.Best.Coloured(BaseColors.HIGH_SCORE).CountUpBest(bestScore, score);
        await Wait.RealSeconds(ScoreAnimationCompleteDelay);
    }
}
