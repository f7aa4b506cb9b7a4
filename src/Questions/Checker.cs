using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Says in words what is wrong with a game's question file.</summary>
public static class Checker
{
    private static readonly string[] CommonKeys =
    [
        "sortingnum",
        "id",
        "name",
        "predict_score",
        "level",
        "subtitle",
        "is_hint",
        "is_touch_hint",
    ];

    /// <returns>1 when something is wrong, else 0.</returns>
    public static int Report(GameRules rules)
    {
        var problems = Problems(rules);
        foreach (var problem in problems.Take(30))
            Console.WriteLine($"{rules.Qtype}: {problem}");
        if (problems.Count > 30)
            Console.WriteLine($"{rules.Qtype}: and {problems.Count - 30} more");
        if (problems.Count == 0)
            Console.WriteLine($"{rules.Qtype}: all well");
        return Math.Min(problems.Count, 1);
    }

    public static List<string> Problems(GameRules rules)
    {
        var path = Project.QuestionsOf(rules);
        if (!File.Exists(path))
            return ["there is no questions.json"];
        var questions = QuestionFile.Read(path);
        return
        [
            .. ProblemsOfFile(questions),
            .. questions.AsParallel().AsOrdered().SelectMany(question => ProblemsOf(rules, question)),
        ];
    }

    private static IEnumerable<string> ProblemsOfFile(List<JsonMap> questions)
    {
        if (questions.Count < 100)
            yield return $"{questions.Count} questions are too few";
        foreach (var name in questions.GroupBy(question => question.Text("name")).Where(same => same.Count() > 1))
            yield return $"the name \"{name.Key}\" stands {name.Count()} times";
        var numbers = questions
            .GroupBy(question => question.Int("sortingnum"))
            .ToDictionary(level => level.Key, level => level.Count());
        var missing = Enumerable.Range(1, 100).Except(numbers.Keys).ToList();
        if (missing.Count > 0)
            yield return $"no question has the difficulty {string.Join(", ", missing)}";
        foreach (var (number, count) in numbers.Where(level => level.Value < 3))
            yield return $"difficulty {number} offers no choice: it has {count} of 3 questions";
    }

    private static IEnumerable<string> ProblemsOf(GameRules rules, JsonMap question)
    {
        var name = question.Text("name");
        foreach (var key in CommonKeys.Where(key => !question.ContainsKey(key)))
            yield return $"{name} has no \"{key}\"";
        foreach (var problem in ProblemsOfBoard(rules, question))
            yield return $"{name} {problem}";
    }

    private static List<string> ProblemsOfBoard(GameRules rules, JsonMap question)
    {
        try
        {
            return rules.Solve(question)?.Moves.Count switch
            {
                null => ["has no solution"],
                0 => ["is solved at the start"],
                _ => rules.Check(question).ToList(),
            };
        }
        catch (FormatException fault)
        {
            return [$"cannot be read: {fault.Message}"];
        }
    }
}
