/*
 * Estimates how often a child who tries out flips blindly would still reach the target score in
 * time. It collects the questions such a play would meet, measures in a real play how long one try
 * takes, and then simulates many plays with random luck.
 */
using Brelvox.Engine.Time;
using Brelvox.Questions;
using Brelvox.Server;
using Games.SymetryFlip;

namespace Brelvox.Tests.Pictures;

/// <summary>A wrong flip is taken back and costs only time, so the common check for guessing can't see this game.</summary>
public class SymetryFlipStarsTests
{
    private const int Plays = 2000;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Trying_out_every_flip_seldom_earns_three_stars(int index)
    {
        // The index serves both the stage and the level table, so the two must keep the same
        // order.
        var (rules, stage) = (new SymetryFlipRules(), ServerRules.Stages[index]);
        var path = Project.QuestionsOf(rules);
        var points = QuestionFile.ReadStages(path).Map(stage.Name)!.Int("add_point");
        var questions = QuestionFile.Read(path);
        // The count of questions is rounded up: with 10 points each, a target of 95 takes (95 + 9)
        // / 10 = 10 questions. A question with two flips has the square of Pole.Positions as its
        // number of combinations.
        var choices = (
            from answered in Enumerable.Range(0, (stage.TargetScore + points - 1) / points)
            let number = LevelTable.Reached(index, answered * points)
            let flips = rules.Read(questions.First(question => question.Int("sortingnum") == number)).Template.flipCount
            select (int)Math.Pow(Pole.Positions, flips)
        ).ToList();

        // The fixed seed makes each run draw the same numbers, so the result changes only with the
        // questions, the rules or the time for a try.
        var (random, seconds) = (new Random(1), SecondsForATry());
        // Next(count) + 1 runs from 1 to count: the child repeats no combination and finds the
        // right one at a random try. At most 200 of the 2000 plays may win.
        var wins = Enumerable
            .Range(0, Plays)
            .Count(_ => choices.Sum(count => random.Next(count) + 1) * seconds <= ServerRules.PlaySeconds);
        Assert.InRange(wins, 0, Plays / 10);
    }

    private static double SecondsForATry()
    {
        using var play = new SolidPlay<SymetryFlipController>(
            "symetryflip",
            """ "recipe": {"start": 0, "correctIndex": [0], "figure": ["ff", "f."], "target": ["ff", "ff"]} """
        );
        var start = GameTime.Now;
        // The pole starts at the right position 0, so it is turned away first and the time covers
        // one turn and a wrong flip.
        play.Game.RotateOnClick(clockwise: true);
        play.Player.WaitUntil(() => play.Game.IsReady);
        play.Game.OnClickFlip();
        play.Player.WaitUntil(() => play.Game.IsReady);
        return GameTime.Now - start;
    }
}
