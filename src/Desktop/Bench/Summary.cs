namespace Brelvox.Desktop;

/// <param name="ToCountdown">Milliseconds, as is <paramref name="NextQuestion"/>.</param>
/// <param name="Idle">The frames in which nobody touches it.</param>
/// <param name="Play">The frames while it is solved.</param>
internal sealed record GameCosts(string Qtype, double ToCountdown, double NextQuestion, FrameCosts Idle, FrameCosts Play)
{
    public override string ToString() =>
        $"{ToCountdown, 4:0} ms, {NextQuestion, 3:0} ms, {Play}, idle {Idle.Work, 4:0.0} ms, {Idle.Garbage} bytes";
}

/// <summary>What all games together cost, in the terms of the table in docs/speed.md.</summary>
internal sealed class Summary(List<GameCosts> games, FrameCosts emptyWindow)
{
    private const int SlowFrame = 17,
        SlowQuestion = 50;

    public string MedianFrame
    {
        get
        {
            var median = Middle(game => game.Play.Median).Play.Median;
            return $"{median:0.0} ms in the middle game, {median / emptyWindow.Median:0.0} times an empty window's";
        }
    }

    public string MostFrames => Against(SlowFrame, game => game.Play.Percentile(95));

    public string NextQuestion => Against(SlowQuestion, game => game.NextQuestion);

    public GameCosts Middle(Func<GameCosts, double> figure) => games.OrderBy(figure).ElementAt(games.Count / 2);

    private string Against(int limit, Func<GameCosts, double> figure)
    {
        var slow = games.Where(game => figure(game) >= limit).OrderByDescending(figure).ToList();
        var names = string.Join(", ", slow.Select(game => $"{game.Qtype} {figure(game):0}"));
        return $"under {limit} ms in {games.Count - slow.Count} of {games.Count} games, {figure(Middle(figure)):0} in the middle one"
            + (slow.Count == 0 ? "" : $"; not in {names}");
    }
}
