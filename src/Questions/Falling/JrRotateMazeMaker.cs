/*
 * Makes the junior ring mazes with RingMazeMaker, adding small recipes of two or three rings and a
 * colour for each question.
 */
using Brelvox.Engine.Storage;
using Games.JrRotateMaze;

namespace Brelvox.Questions.Falling;

public sealed class JrRotateMazeMaker() : RingMazeMaker(new JrRotateMazeRules())
{
    protected override int LongJourney => 3;

    protected override IReadOnlyList<Stretch<RotateMazeRecipe>> Stretches { get; } =
    [
        new(1, 3, 2, 2, new(2, 0)),
        new(4, 9, 2, 2, new(2, 10)),
        new(10, 13, 3, 3, new(3, 0)),
        new(14, 17, 3, 3, new(3, 10)),
        new(18, 22, 3, 3, new(3, 20)),
    ];

    public override List<JsonMap> Make()
    {
        var questions = base.Make();
        // Colours go by place in the finished list and start again at 0 after the last look, so
        // neighbouring questions differ when there are several looks.
        foreach (var (index, question) in questions.Index())
            question["color"] = index % JrRotateMazeController.Looks.Count;
        return questions;
    }
}
