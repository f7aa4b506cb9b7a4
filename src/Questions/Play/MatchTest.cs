using BoardGame;
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>What can be asked of a game for two: it bears random taps and drags, and a match comes to its end without a point.</summary>
internal static class MatchTest
{
    public static List<string> Run(GameRules rules)
    {
        var questions = QuestionFile.Read(Project.QuestionsOf(rules));
        var player = new TestPlayer(rules.Qtype, questions, Stage.normal);
        player.Scribble(3000, seed: 7);
        player.End();
        List<string> faults =
        [
            .. player.Faults,
            .. PlayMatch(rules, questions[0]),
            .. PlayMatch(rules, questions[^1]),
            .. PreviewTest.Run(rules.Qtype),
        ];
        return [.. faults.Distinct()];
    }

    private static List<string> PlayMatch(GameRules rules, JsonMap question)
    {
        var player = new TestPlayer(rules.Qtype, [question], Stage.normal);
        List<string> faults = [];
        if (player.Solve() && !player.WaitUntil(() => player.Game is IMultiplayerGame { IsDecided: true }))
            faults.Add($"the match on {question.Text("name")} came to no end");
        if (player.Right + player.Wrong > 0)
            faults.Add("a match was scored as an answer");
        player.End();
        return [.. faults, .. player.Faults];
    }
}
