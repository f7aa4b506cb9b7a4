using Brelvox.Engine.Storage;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>All that a game must bear before it is shipped.</summary>
internal static class GameTest
{
    /// <returns>What went wrong, in words; empty when the game is sound.</returns>
    public static List<string> Run(string qtype)
    {
        var faults = new List<string>();
        if (!GameRules.All.TryGetValue(qtype, out var rules)) return [$"{qtype} has no rules"];
        var all = QuestionFile.Read(Project.QuestionsOf(rules)).OrderBy(question => question.Int("sortingnum")).ToList();
        if (all.Count == 0) return [$"{qtype} has no questions"];
        var few = new[] { 0, all.Count / 4, all.Count / 2, all.Count * 3 / 4, all.Count - 1 }.Distinct().Select(i => all[i]).ToList();

        foreach (var question in few) Play($"question {question.Text("name")}", [question], Stage.normal, 1, player => player.Solve());
        Play("a restart in mid-move", [few[^1]], Stage.normal, 1, player =>
        {
            if (!player.Solve(0.5)) return;
            player.Steps(2);
            player.Game.Restart();
            player.Solve();
        });
        Play("a skip in mid-move", few, Stage.normal, 1, player =>
        {
            if (!player.Solve(0.5)) return;
            player.Steps(2);
            player.Game.Skip();
            player.Solve();
        });
        Play("a dungeon play", [few[few.Count / 2]], Stage.dungeon, 1, player => player.Solve());
        Play("the second game of a mix", [few[0], few[1 % few.Count]], Stage.normal, 2, player =>
        {
            if (player.Solve() && player.WaitUntil(() => player.Right == 1)) player.Steps(60);
            player.Solve();
        });
        Play("random taps and drags", few, Stage.normal, null, player =>
        {
            player.Scribble(3000, seed: 7);
            if (!player.WaitUntil(() => player.IsOver)) faults.Add("after random taps and drags the play did not end");
        }, seconds: 90);
        return faults;

        void Play(string what, IReadOnlyList<JsonMap> questions, Stage stage, int? right, Action<TestPlayer> act, float seconds = 100_000)
        {
            TestPlayer player;
            try { player = new TestPlayer(qtype, questions, stage, what.Contains("mix"), seconds); }
            catch (Exception error)
            {
                faults.Add($"{what}: {error}");
                return;
            }
            act(player);
            if (right is not null && player.Faults.Count == 0)
            {
                player.WaitUntil(() => player.Right + player.Wrong >= right);
                player.Steps(60);
                if (player.Right != right || player.Wrong != 0) faults.Add($"{what}: {player.Right} right and {player.Wrong} wrong answers instead of {right} right");
            }
            player.End();
            faults.AddRange(player.Faults.Select(fault => $"{what}: {fault}"));
        }
    }
}
