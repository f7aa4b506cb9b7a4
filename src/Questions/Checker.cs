/*
 * Tests the questions of a game and tells each finding as a line of text. Report prints what
 * Problems finds on disk; that overload reads the file and hands the list to the second one, which
 * works in memory. There Try solves and checks question by question, and Unfairness then uses
 * those solutions to compare the questions with each other. An unreadable question becomes a
 * problem too, so the others are still checked.
 */
using Brelvox.Engine.Storage;
using Brelvox.Questions.Fairness;
using Brelvox.Server;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Says in words what is wrong with a game's question file.</summary>
public static class Checker
{
    /// <summary>
    /// Report prints so many problems at most and then counts the rest: of 42 it shows 30 and adds
    /// "and 12 more".
    /// </summary>
    private const int MostLines = 30;

    private const int FewestQuestions = 15,
        MostJuniorQuestions = 30;

    /// <summary>A give-away among the hard questions must not hide behind the easy ones, nor the other way round.</summary>
    private static readonly (int From, int To)[] Ranges = [(1, 54), (55, 100), (1, 100)];

    /// <returns>1 when something is wrong, else 0.</returns>
    public static int Report(GameRules rules)
    {
        var problems = Problems(rules);
        foreach (var problem in problems.Take(MostLines))
            Console.WriteLine($"{rules.Qtype}: {problem}");
        if (problems.Count > MostLines)
            Console.WriteLine($"{rules.Qtype}: and {problems.Count - MostLines} more");
        if (problems.Count == 0)
            Console.WriteLine($"{rules.Qtype}: all well");
        return Math.Min(problems.Count, 1);
    }

    public static List<string> Problems(GameRules rules)
    {
        var path = Project.QuestionsOf(rules);
        if (!File.Exists(path))
            return [$"there is no questions.json yet: ./questions make {rules.Qtype}"];
        var questions = QuestionFile.Read(path);
        // Join is called for what it does to the list, so it has to come before the checks and the
        // stage comparison, which read the same list.
        RecipeFile.Join(questions, Path.GetDirectoryName(path)!);
        var problems = Problems(rules, questions);
        if (rules.Kind != GameKind.Usual && !ServerRules.NotOnPlanets.Contains(rules.Qtype))
            problems.Add("is no game for the planets, but ServerRules.NotOnPlanets doesn't name it");
        // Stages are compared only when nothing else was found, so a faulty file is not sent to be
        // measured first.
        if (problems.Count == 0 && !StageTable.IsCurrent(rules, questions, QuestionFile.ReadStages(path)))
            problems.Add($"its stages are missing or out of date: ./questions measure {rules.Qtype}");
        return problems;
    }

    public static List<string> Problems(GameRules rules, List<JsonMap> questions)
    {
        // The list is made here because it is read twice below; a lazy query would solve the
        // questions again.
        var tried = questions.SideBySide().Select(question => Try(rules, question)).ToList();
        List<string> problems = [.. ProblemsOfFile(rules, questions), .. tried.SelectMany(one => one.Problems)];
        if (rules is not MatchRules)
            problems.AddRange(Unfairness(rules, tried.FindAll(one => one.Solution != null)));
        return problems;
    }

    private static IEnumerable<string> ProblemsOfFile(GameRules rules, List<JsonMap> questions)
    {
        foreach (var name in questions.GroupBy(question => question.Text("name")).Where(same => same.Count() > 1))
            yield return $"the name \"{name.Key}\" stands {name.Count()} times";
        if (questions.Count < (rules is MatchRules ? 1 : FewestQuestions))
            yield return $"{questions.Count} questions are too few";
        if (rules.Kind == GameKind.Junior && questions.Count > MostJuniorQuestions)
            yield return $"{questions.Count} questions are too many for a junior game";
        var numbers = questions.CountBy(question => question.Int("sortingnum")).ToDictionary();
        // Only a full game must have every number from 1 to 100; any other needs just a question
        // with the number 1.
        var isFull = rules is { HasStages: true, HasFewQuestions: false };
        var missing = Enumerable.Range(1, isFull ? 100 : 1).Except(numbers.Keys).ToList();
        if (missing.Count > 0)
            yield return $"no question has the difficulty {string.Join(", ", missing)}";
        // A number without questions is not in the dictionary, so it is told above as missing and
        // not again here.
        foreach (var (number, count) in numbers.Where(level => isFull && level.Value < ServerRules.QuestionsPerLevel))
            yield return $"difficulty {number} offers no choice: it has {count} of {ServerRules.QuestionsPerLevel} questions";
    }

    private static IEnumerable<string> Unfairness(GameRules rules, List<Tried> solved)
    {
        if (solved.Take(1).Any(one => rules.Miss(one.Question) != null && rules.PossibleAnswers(one.Question) == null))
            yield return "has wrong answers, but its rules don't say among how many a child guesses (PossibleAnswers)";
        // A junior game is looked at only from 1 to 54. In the others a question with the number
        // 30 counts twice, in the first range and in the last.
        foreach (var (from, to) in Ranges.Take(rules.Kind == GameKind.Junior ? 1 : Ranges.Length))
        {
            var giveAways = new GiveAways(rules);
            foreach (var one in solved.Where(one => one.Number >= from && one.Number <= to))
                giveAways.Add(one.Question, one.Solution!);
            foreach (var found in giveAways.Found())
                yield return $"from {from} to {to} {found}";
        }
        foreach (var repeat in Repeats.Among(rules, solved.Select(one => one.Question)))
            yield return repeat;
        // The condition looks at the game, not at the question: either all solved questions are
        // searched for shortcuts or none.
        foreach (var one in solved.Where(_ => rules.HasStages))
        foreach (var shortcut in rules.Shortcuts(one.Question, one.Solution!, one.Number))
            yield return $"{one.Question.Text("name")} {shortcut}";
    }

    private static Tried Try(GameRules rules, JsonMap question)
    {
        var problems = QuestionFile
            .CommonKeys.Where(key => !question.ContainsKey(key))
            .Select(key => $"has no \"{key}\"")
            .ToList();
        Solution? solution = null;
        try
        {
            solution = rules.Solve(question);
            // Check runs inside the try as well, since it may meet the same unreadable text. The
            // last case also takes a MatchRules game that has no solution, where that is no
            // problem.
            problems.AddRange(
                solution?.Moves.Count switch
                {
                    null when rules is not MatchRules => ["has no solution"],
                    0 => ["is solved at the start"],
                    _ => rules.Check(question),
                }
            );
        }
        catch (FormatException fault)
        {
            // Solve may have succeeded before Check threw. Without a solution the question stays
            // out of Unfairness.
            solution = null;
            problems.Add($"cannot be read: {fault.Message}");
        }
        return new(question, solution, problems.ConvertAll(problem => $"{question.Text("name")} {problem}"));
    }

    private sealed record Tried(JsonMap Question, Solution? Solution, List<string> Problems)
    {
        public int Number => Question.Int("sortingnum");
    }
}
