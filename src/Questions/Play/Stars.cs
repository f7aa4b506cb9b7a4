using Brelvox.Engine.Storage;
using Brelvox.Questions.Fairness;
using Brelvox.Server;
using Brelvox.Server.Games;
using Core;
using DataController;
using DataController.Sql;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>Sets a game's points by playing a few of its questions, and tells whether its stars are earned.</summary>
public sealed class Stars(GameRules rules)
{
    private const double SolversTime = ServerRules.PlaySeconds / 2.0;

    /// <summary>By this share the file's seconds may differ from those measured now.</summary>
    private const double Leeway = 0.25;

    private readonly string path = Project.QuestionsOf(rules);

    private int Thinking => Maker.All.GetValueOrDefault(rules.Qtype)?.ThinkingSeconds ?? Maker.UsualThinkingSeconds;

    /// <summary>Writes the stages into the question file.</summary>
    /// <returns>Null, or why the game can't be played yet. It then keeps its stages; a file without any gets the usual seconds.</returns>
    public string? Measure()
    {
        var trouble = KnownGame.Exists(rules.Qtype) ? null : "it has no controller";
        double Seconds(Climb climb)
        {
            try
            {
                if (trouble is null)
                    return climb.ChildsSeconds(PlayingTime.ToSolve(rules.Qtype, climb.Sample), Thinking);
            }
            catch (UnplayableException stuck)
            {
                trouble = stuck.Message;
            }
            return ServerRules.UsualSeconds;
        }
        var stages = StageTable.Make(rules, QuestionFile.Read(path), Seconds);
        if (trouble is null || QuestionFile.ReadStages(path).Count == 0)
            QuestionFile.WriteStages(path, rules.Qtype, stages);
        return trouble;
    }

    /// <exception cref="UnplayableException"/>
    public List<string> Faults()
    {
        if (rules is MatchRules)
            return [];
        var questions = QuestionFile.Read(path);
        if (rules.Kind == GameKind.Junior)
            return [.. JuniorFaults(questions)];
        var stages = QuestionFile.ReadStages(path);
        return
        [
            .. from climb in Climb.AllOf(rules, questions)
            from fault in Faults(climb, StageTable.Seconds(stages, climb))
            select $"stage {climb.Stage.Name}: {fault}",
        ];
    }

    /// <param name="playing">The solver's seconds for a question.</param>
    /// <param name="guessing">The seconds for a guess.</param>
    public static IEnumerable<string> Judge(Climb climb, StagePoints points, double playing, double guessing)
    {
        if (climb.SecondsToThreeStars(points, playing) is var needed and > SolversTime)
            yield return $"the solver needs {needed:0} s for three stars, not {SolversTime} or less: {playing:0.0} s a question is too slow";
        if (climb.Stage != ServerRules.Stages[0] && climb.GuessersWins(points, guessing) is var wins and > Luck.Most)
            yield return $"guessing earns three stars in {100 * wins:0} % of plays: offer more answers, or lower ThinkingSeconds";
    }

    private IEnumerable<string> Faults(Climb climb, double seconds)
    {
        var playing = PlayingTime.ToSolve(rules.Qtype, climb.Sample);
        var measured = climb.ChildsSeconds(playing, Thinking);
        if (Math.Abs(seconds - measured) > Leeway * measured)
            return [$"the file says {seconds} s a question, but it is {measured} s now: ./questions measure {rules.Qtype}"];
        var first = climb.Sample.First();
        var missing = climb.Answers != null && rules.Miss(first) != null ? PlayingTime.ToMiss(rules.Qtype, first) : playing;
        var luck = 1 / (climb.Answers ?? 1);
        var guessing = luck * playing + (1 - luck) * missing;
        return Judge(climb, StagePoints.Of(climb.Stage, new Pace(seconds, climb.Answers)), playing, guessing);
    }

    /// <summary>Its questions come in order, for a point each.</summary>
    private IEnumerable<string> JuniorFaults(List<JsonMap> questions)
    {
        var needed = Enumerable
            .Range(0, questions.Count)
            .Count(score => SqlGame.GetStarCount(Stage.junior, score) < ServerRules.StarsPerStage);
        var asked = questions.OrderBy(question => question.Int("sortingnum")).Take(needed);
        if (PlayingTime.ToSolve(rules.Qtype, asked) * needed > SolversTime)
            yield return $"the solver does not answer the first {needed} questions, for three stars, in {SolversTime} s";
    }
}
