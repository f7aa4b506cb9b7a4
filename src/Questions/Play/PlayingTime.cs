using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using DataController;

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

    /// <summary>Opens a play of this one question, and asks once it takes a move.</summary>
    /// <returns>Null also when that never came.</returns>
    public static double? InGame(string qtype, JsonMap question, Func<TestPlayer, double?> measure)
    {
        var player = new TestPlayer(qtype, [question], Stage.normal);
        try
        {
            return player.WaitUntil(player.IsReady) ? measure(player) : null;
        }
        finally
        {
            player.End();
        }
    }

    private static double? Measure(string qtype, JsonMap question, Func<TestPlayer, bool> answer) =>
        InGame(
            qtype,
            question,
            player =>
            {
                var start = GameTime.Real;
                return answer(player) && player.WaitUntil(() => player.Right + player.Wrong > 0 && player.IsReady())
                    ? GameTime.Real - start
                    : null;
            }
        );
}
