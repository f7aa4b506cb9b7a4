using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>The day's score in the monthly contest, the best one so far, and the best rank.</summary>
public sealed class MonthlyGameResultPopup : ContestResultPopup
{
    private readonly ScoreBoard board;

    public MonthlyGameResultPopup(Node parent, RivozoraResponse.Taikai taikai)
        : base(parent, taikai, taikai.title, taikai.subtitle, ContestTexts.CourseOf(taikai.categories.FirstOrDefault()?.stage))
    {
        board = new ScoreBoard(Panel, new Vector2(NumbersX, -15));
    }

    /// <param name="bestScore">From before this play, as is <paramref name="bestRating"/>.</param>
    public void Show(int bestScore, int bestRating, int score, int rating)
    {
        board.Best.Text = PlayLook.BestText(bestScore);
        Reveal(() => ShowScore(bestScore, score), Math.Max(bestRating, rating), rating);
    }

    private async Task ShowScore(int bestScore, int score)
    {
        var roll = Roll(board.Score, () => $"{Chance.Below(10000):D4}");
        await Wait.RealSeconds(RollSeconds);
        roll.Stop();
        await Wait.All(
            Run(() => Land(board.Score, $"{score}", isLast: true)),
            Run(() => new ScoreStars(board.Score).Burst()),
            Run(Emblem.ShowFlash)
        );
        await Wait.RealSeconds(AfterNumbers);
        if (bestScore >= score)
            return;
        await board.Best.Coloured(BaseColors.HIGH_SCORE).CountUpBest(bestScore, score);
        await Wait.RealSeconds(AfterNumbers);
    }
}
