using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>What can be asked of a game that has no solver: it is built, and bears random taps and drags.</summary>
internal static class UnscoredTest
{
    public static List<string> Run(GameRules rules)
    {
        var questions = QuestionFile.Read(Project.QuestionsOf(rules));
        var player = new TestPlayer(rules.Qtype, questions, Stage.normal);
        player.Scribble(3000, seed: 7);
        player.End();
        return [.. player.Faults.Distinct()];
    }
}
