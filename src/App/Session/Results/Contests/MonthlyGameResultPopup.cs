namespace Core;

/// <summary>The day's score in the monthly contest, the best one so far, and the best rank.</summary>
public sealed class MonthlyGameResultPopup : ContestResultPopup
{
    private const float BurstSeconds = 0.3f;

    /// <summary>Where the stars that burst out of the score come to rest (x, y), and how large they are (z).</summary>
    private static readonly Vector3[] BurstStars =
    [
        new(-225, 100, 84),
        new(-250, 10, 50),
        new(-205, -100, 64),
        new(215, 105, 66),
        new(245, -80, 84),
        new(170, -112, 44),
    ];

    private readonly ScoreBoard board;

    public MonthlyGameResultPopup(Node parent, RivozoraResponse.Taikai taikai)
        : base(parent, taikai, taikai.title, taikai.subtitle, CourseOf(taikai.categories.FirstOrDefault()?.stage))
    {
        board = new ScoreBoard(Panel, new Vector2(NumbersX, -15));
    }

    /// <param name="bestScore">From before this play, as is <paramref name="bestRating"/>.</param>
    public void Show(int bestScore, int bestRating, int score, int rating)
    {
        board.Best.Text = PlayLook.BestText(bestScore);
        Reveal(() => ShowScore(bestScore, score), Math.Max(bestRating, rating), rating);
    }

    private static string CourseOf(Stage? stage) =>
        stage switch
        {
            Stage.monthly1 => LocalText.Get("diziz/6さいいかコース改行"),
            Stage.monthly2 => LocalText.Get("diziz/7-9さいコース改行"),
            Stage.monthly3 => LocalText.Get("diziz/10さいいじょうコース改行"),
            _ => "",
        };

    private async Task ShowScore(int bestScore, int score)
    {
        var roll = Roll(board.Score, () => $"{Chance.Below(10000):D4}");
        await Wait.RealSeconds(RollSeconds);
        roll.Stop();
        await Wait.All(Run(() => Land(board.Score, $"{score}", isLast: true)), Run(Burst), Run(Emblem.ShowFlash));
        await Wait.RealSeconds(AfterNumbers);
        if (bestScore < score)
            await CountUpBest(Math.Max(0, bestScore), score);
    }

    private async Task Burst()
    {
        foreach (var rest in BurstStars)
        {
            var star = Make.Ornament(board.Score.Node.Parent!, "icons/star", rest.Z);
            star.Node.MoveTo(new Vector2(rest.X, rest.Y), BurstSeconds).Ease(Ease.OutCubic).RealTime();
            star.Node.ScaleTo(1, BurstSeconds).From(0).Ease(Ease.OutCubic).RealTime();
            star.FadeTo(0.25f, 0.25f).Delay(BurstSeconds).Ease(Ease.Linear).Loop(Loops.Yoyo).RealTime();
        }
        await Wait.RealSeconds(BurstSeconds);
    }

    private async Task CountUpBest(int from, int to)
    {
        board.Best.Node.Zoom = 1.2f;
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_NEWRECORD);
        await Tween.Count(this, from, to, 0.35f, board.ShowNewBest).Ease(Ease.OutCubic).RealTime();
        await board.Best.Node.ScaleTo(1, 0.15f).Ease(Ease.OutCubic).RealTime();
        await Wait.RealSeconds(AfterNumbers);
    }
}
