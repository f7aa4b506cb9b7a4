using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using DataController;

namespace Brelvox.Questions.Play;

/// <summary>Seconds of a play's time from one question's start to the next one's, with the solver's finger.</summary>
internal static class PlayingTime
{
    /// <returns>The average.</returns>
    /// <exception cref="UnplayableException">One of them could not be played.</exception>
    public static double ToSolve(string qtype, IEnumerable<JsonMap> questions) =>
        questions.Average(question => Measure(qtype, question, player => player.Solve()));

    /// <inheritdoc cref="ToSolve"/>
    public static double ToMiss(string qtype, JsonMap question) => Measure(qtype, question, player => player.Miss());

    /// <summary>Opens a play of this one question, and asks once it takes a move.</summary>
    /// <exception cref="UnplayableException">That never came.</exception>
    public static double InGame(string qtype, JsonMap question, Func<TestPlayer, double> measure)
    {
        var player = new TestPlayer(qtype, [question], Stage.normal);
        try
        {
            return player.WaitUntil(player.IsReady)
                ? measure(player)
                : throw new UnplayableException($"\"{question.Text("name")}\" never took a move");
        }
        finally
        {
            player.End();
        }
    }

    private static double Measure(string qtype, JsonMap question, Func<TestPlayer, bool> answer) =>
        InGame(
            qtype,
            question,
            player =>
            {
                var start = GameTime.Real;
                if (!answer(player))
                    throw new UnplayableException(player.Faults[^1]);
                return player.WaitUntil(() => player.Right + player.Wrong > 0 && player.IsReady())
                    ? GameTime.Real - start
                    : throw new UnplayableException(
                        player.Missed ?? $"\"{question.Text("name")}\" was given all moves, but no answer came of them"
                    );
            }
        );
}
