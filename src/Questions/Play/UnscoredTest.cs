using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>What can be asked of a game that has no solver: it is built, and bears random taps and drags.</summary>
internal static class UnscoredTest
{
    public static List<string> Run(GameRules rules)
    {
        var path = Project.QuestionsOf(rules);
        var questions = File.Exists(path)
            ? QuestionFile.Read(path)
            : [new JsonMap { ["sortingnum"] = 1L, ["name"] = rules.Qtype }];
        var player = new TestPlayer(rules.Qtype, questions, Stage.normal);
        player.Scribble(3000, seed: 7);
        player.End();
        return [.. player.Faults.Distinct()];
    }
}
