using Brelvox.Engine.Storage;
using Brelvox.Questions.Fairness;
using Brelvox.Server;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>Plays of a stage in which a child presses anything, as quickly as the game lets it. The rules play them without the game.</summary>
public sealed class BlindPlays(GameRules rules, Climb climb, int pointsForRight, PressingTime time)
{
    /// <summary>Few are enough where the verdict is clear.</summary>
    private const int Least = 100,
        Most = 1000;

    /// <summary>So many standard deviations from the limit, further plays would not change the verdict.</summary>
    private const int Clear = 3;

    /// <returns>The share of plays that end with three stars.</returns>
    public double Wins(double limit)
    {
        var (plays, wins) = (0, 0);
        while (plays < Most)
        {
            if (IsWon(new Random(plays++)))
                wins++;
            if (plays >= Least && Math.Abs(wins - limit * plays) > Clear * Math.Sqrt(plays * limit * (1 - limit)))
                break;
        }
        return (double)wins / plays;
    }

    private bool IsWon(Random random)
    {
        var score = 0;
        for (var left = (double)ServerRules.PlaySeconds; score < climb.Stage.TargetScore; score += pointsForRight)
        {
            left -= SecondsToSolve(climb.QuestionAt(score, random), left, random);
            if (left < 0)
                return false;
        }
        return true;
    }

    private double SecondsToSolve(JsonMap question, double most, Random random)
    {
        var child = rules.Blind(question)!;
        var spent = time.Answer - time.Press;
        while (!child.IsSolved && spent <= most)
        {
            child.Press(random);
            spent += time.Press;
        }
        return spent;
    }
}
