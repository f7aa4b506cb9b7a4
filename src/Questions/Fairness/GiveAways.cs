using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions.Fairness;

/// <summary>Counts over many questions how far each habit is from blind guessing. One that is always wrong tells as much as one that is always right.</summary>
public sealed class GiveAways(GameRules rules)
{
    /// <summary>A habit is told of when it is so many standard deviations from chance, and so large a share of the questions.</summary>
    private const double Deviations = 3,
        LeastLead = 0.08;

    private readonly Dictionary<string, List<Habit>> habits = [];

    /// <summary>In a game without offers, such as one with a counter: each question's answer, and the chance to guess it.</summary>
    private readonly List<(string Answer, double Chance)> answers = [];

    public void Add(JsonMap question, Solution solution)
    {
        foreach (var habit in Habit.TriedOn(rules, question))
        {
            habits.TryAdd(habit.Name, []);
            habits[habit.Name].Add(habit);
        }
        if (FreeAnswer(question, solution) is { } answer)
            answers.Add(answer);
    }

    /// <summary>How much further from chance this question would take the habits; below 0 it brings them back.</summary>
    public double Lean(JsonMap question, Solution solution)
    {
        var lean = Habit
            .TriedOn(rules, question)
            .Sum(habit => (habit.Hit - habit.Chance) * Lead(habits.GetValueOrDefault(habit.Name, [])));
        return lean + (FreeAnswer(question, solution) is var (answer, _) ? answers.Count(other => other.Answer == answer) : 0);
    }

    public IEnumerable<string> Found()
    {
        var found = habits.Values.Where(IsFarFromChance).ToList();
        if (answers.Count > 0)
        {
            var commonest = answers.CountBy(given => given.Answer).MaxBy(same => same.Value).Key;
            var always = answers.ConvertAll(given => new Habit(
                $"the answer \"{commonest}\"",
                given.Answer == commonest ? 1 : 0,
                given.Chance,
                given.Chance * (1 - given.Chance)
            ));
            if (Lead(always) > 0 && IsFarFromChance(always))
                found.Add(always);
        }
        return found.Select(tries =>
            $"{tries[0].Name} is right in {100 * tries.Average(habit => habit.Hit):0} % of {tries.Count} questions, "
            + $"a blind guess in {100 * tries.Average(habit => habit.Chance):0} %"
        );
    }

    private static double Lead(List<Habit> tries) => tries.Sum(habit => habit.Hit - habit.Chance);

    private static bool IsFarFromChance(List<Habit> tries) =>
        Math.Abs(Lead(tries)) > Math.Max(Deviations * Math.Sqrt(tries.Sum(habit => habit.Variance)), LeastLead * tries.Count);

    private (string Answer, double Chance)? FreeAnswer(JsonMap question, Solution solution) =>
        rules is not ChoiceRules && rules.PossibleAnswers(question) is int count and < GameRules.Countless
            ? (string.Join(' ', solution.Moves), 1.0 / count)
            : null;
}
