using Brelvox.Engine.Storage;
using Brelvox.Server;
using Brelvox.Server.Games;
using Games.Kit;

namespace Brelvox.Questions.Fairness;

/// <summary>The way from no points to three stars on one stage of a game, worked out without playing it.</summary>
public sealed class Climb
{
    private const int Samples = 3,
        GuessedPlays = 2000;

    /// <summary>A child's hand needs so many times as long as the solver's finger.</summary>
    private const double ChildsHand = 2;

    /// <summary>However slow the questions are, three stars take so many right answers.</summary>
    private const int FewestAnswers = 3;

    /// <summary>Times the game's usual thinking, on each stage.</summary>
    private static readonly double[] Thinking = [0.75, 1, 1.25, 1.5];

    private readonly int index;
    private readonly List<JsonMap> asked;
    private readonly Lazy<List<double>> chances;

    private Climb(GameRules rules, List<JsonMap> sorted, int index)
    {
        this.index = index;
        var top = LevelTable.Reached(index, Stage.TargetScore);
        asked = sorted.FindAll(question => question.Int("sortingnum") >= Stage.From && question.Int("sortingnum") <= top);
        if (asked.Count == 0)
            asked = sorted;
        chances = new(() =>
            asked.ConvertAll(question => rules.PossibleAnswers(question) is int count and < GameRules.Countless ? 1.0 / count : 0)
        );
    }

    public StageRule Stage => ServerRules.Stages[index];

    /// <summary>Among how many answers a guess is made, on average; null where none is.</summary>
    public double? Answers => chances.Value.Average() is var chance and > 0 ? Math.Round(1 / chance, 1) : null;

    /// <summary>The few questions that are played to learn how long all of them take.</summary>
    public IEnumerable<JsonMap> Sample =>
        Enumerable.Range(0, Samples).Select(i => asked[(2 * i + 1) * asked.Count / (2 * Samples)]);

    /// <summary>One of the questions that a play comes to with this score.</summary>
    public JsonMap QuestionAt(int score, Random random)
    {
        var place = score * asked.Count / Stage.TargetScore + random.Next(ServerRules.QuestionsPerLevel);
        return asked[Math.Min(place, asked.Count - 1)];
    }

    public static IEnumerable<Climb> AllOf(GameRules rules, List<JsonMap> questions)
    {
        var sorted = questions.OrderBy(question => question.Int("sortingnum")).ToList();
        return ServerRules.Stages.Select((_, index) => new Climb(rules, sorted, index));
    }

    /// <summary>What a child needs for a question on which the solver's finger spends so long.</summary>
    public double ChildsSeconds(double playing, int thinking)
    {
        var most = ServerRules.UsualSeconds * Stage.TargetScore / Stage.Points / FewestAnswers;
        return Math.Round(Math.Min(most, ChildsHand * playing + Thinking[index] * thinking));
    }

    public double SecondsToThreeStars(StagePoints points, double playing) =>
        Math.Ceiling((double)Stage.TargetScore / points.Right) * playing;

    /// <summary>The share of plays that blind guessing ends with three stars. As in a real play, the score stops at 0 and the questions rise with it.</summary>
    public double GuessersWins(StagePoints points, double secondsPerGuess)
    {
        var random = new Random(1);
        var rising = chances.Value;
        var wins = 0;
        for (var play = 0; play < GuessedPlays; play++)
        {
            var score = 0;
            for (var time = secondsPerGuess; time <= ServerRules.PlaySeconds; time += secondsPerGuess)
            {
                var chance = rising[Math.Min(rising.Count - 1, score * rising.Count / Stage.TargetScore)];
                score = random.NextDouble() < chance ? score + points.Right : Math.Max(0, score - points.Miss);
            }
            if (score >= Stage.TargetScore)
                wins++;
        }
        return (double)wins / GuessedPlays;
    }
}
