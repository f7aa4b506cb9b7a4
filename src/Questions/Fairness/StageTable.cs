using Brelvox.Engine.Storage;
using Brelvox.Server.Games;
using Games.Kit;

namespace Brelvox.Questions.Fairness;

/// <summary>The "stages" of a question file. The server reads "seconds" and "answers"; a play without it reads the range and the points that follow from them.</summary>
public static class StageTable
{
    /// <param name="seconds">What a child needs for a question of a stage.</param>
    public static JsonMap Make(GameRules rules, List<JsonMap> questions, Func<Climb, double> seconds)
    {
        var stages = new JsonMap();
        if (rules.HasStages)
            foreach (var climb in Climb.AllOf(rules, questions))
                stages[climb.Stage.Name] = Row(climb, new Pace(seconds(climb), climb.Answers));
        else
            stages[rules.Kind == GameKind.Junior ? "junior" : "test"] = APointEach();
        return stages;
    }

    /// <summary>Whether all that follows from the file's seconds is as the questions and the server's rules have it now.</summary>
    public static bool IsCurrent(GameRules rules, List<JsonMap> questions, JsonMap stages) =>
        Json.Write(stages) == Json.Write(Make(rules, questions, climb => Seconds(stages, climb)));

    public static double Seconds(JsonMap stages, Climb climb) => stages.Map(climb.Stage.Name)?.Number("seconds") ?? 0;

    private static JsonMap Row(Climb climb, Pace pace)
    {
        var points = StagePoints.Of(climb.Stage, pace);
        var row = new JsonMap
        {
            ["from"] = climb.Stage.From,
            ["to"] = climb.Stage.To,
            ["seconds"] = (int)pace.Seconds,
            ["add_point"] = points.Right,
            ["hint_point"] = points.AfterHint,
            ["remove_point"] = points.Miss,
            ["target_score"] = climb.Stage.TargetScore,
        };
        if (pace.Answers is { } answers)
            row["answers"] = answers;
        return row;
    }

    private static JsonMap APointEach() =>
        new()
        {
            ["from"] = 1,
            ["to"] = 100,
            ["add_point"] = 1,
            ["hint_point"] = 1,
            ["remove_point"] = 0,
        };
}
