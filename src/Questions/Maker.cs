using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Makes a game's questions, the same ones each time. A game has one subclass; it is found by itself.</summary>
public abstract class Maker
{
    public const int UsualThinkingSeconds = 8;

    public static IReadOnlyDictionary<string, Maker> All { get; } =
        typeof(Maker)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Maker)) && !type.IsAbstract)
            .Select(type => (Maker)Activator.CreateInstance(type)!)
            .ToDictionary(maker => maker.Rules.Qtype);

    public abstract GameRules Rules { get; }

    /// <summary>How long a child looks and thinks at a usual question of the second stage. The time for its moves is measured.</summary>
    public virtual int ThinkingSeconds => UsualThinkingSeconds;

    public abstract List<JsonMap> Make();

    /// <summary>Gives boards the keys that every question has.</summary>
    /// <param name="boards">From easy to hard, each with its difficulty number.</param>
    protected List<JsonMap> Record(IReadOnlyList<(JsonMap Board, int Number, double Effort)> boards)
    {
        var hardest = Math.Max(double.Epsilon, boards.Max(board => board.Effort));
        var questions = new List<JsonMap>();
        foreach (var (board, number, effort) in boards)
        {
            var place = questions.Count(earlier => earlier.Int("sortingnum") == number) + 1;
            var question = new JsonMap
            {
                ["sortingnum"] = number,
                ["id"] = questions.Count + 1,
                ["name"] = $"{Rules.Qtype}_{number:000}_{place}",
                ["predict_score"] = Math.Round(1 - effort / hardest, 3),
                ["level"] = Math.Min(number / 20, 4) + 1,
                ["subtitle"] = "",
                ["is_hint"] = false,
                ["is_touch_hint"] = false,
            };
            foreach (var (key, value) in board)
                question[key] = value;
            questions.Add(question);
        }
        return questions;
    }
}
