using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>Seconds of a play's time from one question's start to the next one's, with the solver's finger.</summary>
internal static class PlayingTime
{
    /// <returns>The average; null when one of them could not be played.</returns>
    public static double? ToSolve(string qtype, IEnumerable<JsonMap> questions)
    {
        var times = questions.Select(question => Measure(qtype, question, player => player.Solve())).ToList();
        return times.Contains(null) ? null : times.Average();
    }

    public static double? ToMiss(string qtype, JsonMap question) => Measure(qtype, question, player => player.Miss());

    private static double? Measure(string qtype, JsonMap question, Func<TestPlayer, bool> answer)
    {
        var player = new TestPlayer(qtype, [question], Stage.normal);
        try
        {
            if (!player.WaitUntil(IsReady))
                return null;
            var start = GameTime.Real;
            return answer(player) && player.WaitUntil(() => player.Right + player.Wrong > 0 && IsReady())
                ? GameTime.Real - start
                : null;
        }
        finally
        {
            player.End();
        }
    }

    private static bool IsReady() => SolvingFinger.Game is IPlaysMoves { IsReady: true };
}
