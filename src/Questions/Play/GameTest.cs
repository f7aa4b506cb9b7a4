/*
 * Puts one game through a series of plays and gathers what goes wrong as sentences in a shared
 * list. Run first checks that rules, controller and questions exist, then solves a few questions
 * plainly, and only if that works tries interruptions, odd settings and random input. Each trial
 * goes through Play, which opens a fresh player, lets the trial act on it, checks the count of
 * answers and closes it. The preview and the checks of stars and luck come last.
 */
using Brelvox.Engine.Storage;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>All that a game must bear before it is shipped.</summary>
internal sealed partial class GameTest(string qtype)
{
    /// <summary>
    /// Trials add to this list and nothing empties it, so a second Run on the same object would
    /// still hold the first one's faults.
    /// </summary>
    private readonly List<string> faults = [];

    /// <returns>What went wrong, in words; empty when the game is sound.</returns>
    public List<string> Run()
    {
        if (!GameRules.All.TryGetValue(qtype, out var rules))
            return [$"{qtype} has no rules"];
        if (!KnownGame.Qtypes.Contains(qtype))
            return [$"no controller has [Game(\"{qtype}\")]"];
        if (!File.Exists(Project.QuestionsOf(rules)))
            return [$"there is no questions.json yet: ./questions make {qtype}"];
        // A match is not scored as an answer, so trials that wait for a right one do not fit it.
        if (rules is MatchRules)
            return MatchTest.Run(rules);
        var all = QuestionFile.Read(Project.QuestionsOf(rules)).OrderBy(question => question.Int("sortingnum")).ToList();
        if (all.Count == 0)
            return [$"{qtype} has no questions"];
        // Samples the sorted questions from first to last: of 10 it takes indices 0, 2, 5, 7 and
        // 9. Distinct matters for short sets, where 2 questions give 0, 0, 1, 1, 1.
        var few = new[] { 0, all.Count / 4, all.Count / 2, all.Count * 3 / 4, all.Count - 1 }
            .Distinct()
            .Select(i => all[i])
            .ToList();
        var middle = few[few.Count / 2];

        foreach (var question in few)
            Play($"question {question.Text("name")}", [question], player => player.Solve());
        // All else would only say the same again.
        if (faults.Count > 0)
            return faults;
        Play("a restart in mid-move", [few[^1]], player => Interrupt(player, () => player.Game.Restart()));
        Play("a skip in mid-move", few, player => Interrupt(player, () => player.Game.Skip()));
        Play("a finger lost in mid-move", [middle], LoseFinger);
        Play("undo after a skip", few.TakeLast(2).ToList(), UndoEverything);
        Play("a question without its keys", [BareCopy(middle)], player => SkipUnreadable(player, middle));
        Play("a board left alone", [middle], CountGarbage, right: 0);
        if (rules is ChoiceRules choice)
            TapEveryCard(choice, middle);
        Play("a dungeon play", [middle], player => player.Solve(), stage: Stage.dungeon);
        Play("a left-handed play in a narrow window", [few[^1]], player => player.Solve(), isLefty: true, windowAspect: 4f / 3);
        // The remainder lets a game with a single question be played twice in the mix.
        Play(
            "the second game of a mix",
            [few[0], few[1 % few.Count]],
            player => SolveAfter(player, player.Solve()),
            right: 2,
            mix: true
        );
        if (rules.Miss(middle) is not null)
            Play("a wrong answer, then a right one", [middle], player => SolveAfter(player, player.Miss()), wrong: 1);
        // Random input may give any number of answers, so none is expected; the 90 seconds let the
        // play run out by itself.
        Play(
            "random taps and drags",
            few,
            player =>
            {
                player.Scribble(3000, seed: 7);
                if (!player.WaitUntil(() => player.IsOver))
                    faults.Add("after random taps and drags the play did not end");
            },
            right: null,
            seconds: 90
        );
        faults.AddRange(PreviewTest.Run(qtype));
        if (faults.Count > 0)
            return faults;
        // These come only for a game without faults so far. A play that gets stuck in them throws,
        // and its message becomes the only fault.
        try
        {
            return [.. new Stars(rules).Faults(), .. new Luck(rules).Faults()];
        }
        catch (UnplayableException stuck)
        {
            return [stuck.Message];
        }
    }

    /// <summary>Where half of the moves are the answer already, the buttons are locked as they are for a child, and that answer is the one.</summary>
    private static void Interrupt(TestPlayer player, Action button)
    {
        if (!player.Solve(0.5))
            return;
        player.Steps(2);
        // An answer that is already right ends the trial here, since solving again would make two
        // where Play expects one.
        if (!player.WaitUntil(() => player.OffersButtons || player.Right > 0) || player.Right > 0)
            return;
        button();
        player.Solve();
    }

    private static void SolveAfter(TestPlayer player, bool answered)
    {
        // Without exactly one answer the second solve is left out, and the count in Play then
        // reports the trial.
        if (!answered || !player.WaitUntil(() => player.Right + player.Wrong == 1))
            return;
        player.Steps(60);
        player.Solve();
    }

    /// <param name="right">The right answers expected; null when any number will do.</param>
    private void Play(
        string what,
        IReadOnlyList<JsonMap> questions,
        Action<TestPlayer> act,
        int? right = 1,
        int wrong = 0,
        Stage stage = Stage.normal,
        bool mix = false,
        float seconds = 100_000,
        bool isLefty = false,
        float windowAspect = 16f / 9
    )
    {
        TestPlayer player;
        try
        {
            player = new TestPlayer(qtype, questions, stage, mix, seconds, isLefty, windowAspect);
        }
        catch (Exception error)
        {
            // There is no player to close yet, so this leaves before End.
            faults.Add($"{what}: {error}");
            return;
        }
        try
        {
            act(player);
        }
        catch (Exception error)
        {
            faults.Add($"{what}: {error}");
        }
        // Skipped once the player has faults of its own, because a wrong count would mostly repeat
        // them.
        if (right is not null && player.Faults.Count == 0)
        {
            player.WaitUntil(() => player.Right + player.Wrong >= right + wrong);
            // The wait ends as soon as enough answers are in; these further steps give a surplus
            // one time to show up.
            player.Steps(60);
            if ((player.Right, player.Wrong) != (right, wrong))
                faults.Add($"{what}: {player.Right} right and {player.Wrong} wrong answers instead of {right} and {wrong}");
        }
        // Reached even when the trial threw, as that was caught above. The faults are read after
        // closing, so any that arise there count too.
        player.End();
        faults.AddRange(player.Faults.Distinct().Select(fault => $"{what}: {fault}"));
    }
}
