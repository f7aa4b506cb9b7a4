namespace Brelvox.UI.Rivozora;

/// <summary>The stars that burst out of a score and go on blinking around its plate.</summary>
internal sealed class ScoreStars(Label score)
{
    private const float scoreStarBurstDuration = 0.3f,
        scoreStarBlinkFadeDuration = 0.25f,
        scoreStarHiddenAlpha = 0.25f;

    /// <summary>Where they come to rest (x, y), and how large they are (z).</summary>
    private static readonly Vector3[] Places =
    [
        new(-225, 100, 84),
        new(-250, 10, 50),
        new(-205, -100, 64),
        new(215, 105, 66),
        new(245, -80, 84),
        new(258, 20, 44),
    ];

    private readonly Node holder = new("score stars", score.Node.Parent);

    public void Clear() => holder.DestroyChildren();

    /// <param name="seconds">Of their flight; with 0 they are there at once.</param>
    public async Task PlayScoreStarBurstAsync(float seconds = scoreStarBurstDuration)
    {
        Clear();
        foreach (var rest in Places)
        {
            var star = Make.Ornament(holder, "icons/star", rest.Z);
            star.Node.MoveTo(new Vector2(rest.X, rest.Y), seconds).Ease(Ease.OutCubic).RealTime();
            star.Node.ScaleTo(1, seconds).From(0).Ease(Ease.OutCubic).RealTime();
            star.FadeTo(scoreStarHiddenAlpha, scoreStarBlinkFadeDuration)
                .Delay(seconds)
                .Ease(Ease.Linear)
                .Loop(Loops.Yoyo)
                .RealTime();
        }
        await Wait.RealSeconds(seconds);
    }
}
