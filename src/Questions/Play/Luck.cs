using Brelvox.Questions.Fairness;
using Brelvox.Server.Games;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>Whether a child who presses anything wins three stars, on the stages from the second on.</summary>
public sealed class Luck(GameRules rules)
{
    /// <summary>The share of plays that luck may win.</summary>
    public const double Most = 0.1;

    /// <returns>1 when it is too often, else 0.</returns>
    /// <exception cref="UnplayableException"/>
    public int Report(string? stage)
    {
        var found = Wins(stage);
        if (found.Count == 0)
        {
            Console.WriteLine($"{rules.Qtype}: has no board to press on");
            return 0;
        }
        var stages = found.Select(one => $"{one.Stage} {100 * one.Wins:0} %");
        var isRefused = found.Exists(one => one.Wins > Most);
        Console.WriteLine($"{rules.Qtype}: {string.Join(", ", stages)}{(isRefused ? " - too lucky" : "")}");
        return isRefused ? 1 : 0;
    }

    /// <exception cref="UnplayableException"/>
    public List<string> Faults() =>
        Wins()
            .FindAll(one => one.Wins > Most)
            .ConvertAll(one => $"stage {one.Stage}: pressing anything earns three stars in {100 * one.Wins:0} % of plays");

    /// <returns>The share of plays for each stage, or for the one that is named; none where the game has no board.</returns>
    private List<(string Stage, double Wins)> Wins(string? stage = null)
    {
        var path = Project.QuestionsOf(rules);
        var questions = QuestionFile.Read(path);
        if (!rules.HasStages || rules.Blind(questions[0]) == null)
            return [];
        var stages = QuestionFile.ReadStages(path);
        return
        [
            .. from climb in Climb.AllOf(rules, questions).Skip(1)
            where stage == null || stage == climb.Stage.Name
            let points = StagePoints.Of(climb.Stage, new Pace(StageTable.Seconds(stages, climb), climb.Answers))
            let time = PressingTime.Of(rules, [.. climb.Sample])
            select (climb.Stage.Name, new BlindPlays(rules, climb, points.Right, time).Wins(Most)),
        ];
    }
}
