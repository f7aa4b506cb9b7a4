/*
 * Turns the sketches of MoaiMazeMaker into mazes for two walkers, and counts twists over a whole
 * solution instead of move by move. Teamwork is added into the same number as the pushed statues,
 * so a recipe can ask for both at once.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ExMoaiMaze;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <summary>A recipe's twists are the statues that are pushed, and <see cref="Teamwork"/> where one walker needs the other.</summary>
public sealed class ExMoaiMazeMaker() : MoaiMazeMaker(new ExMoaiMazeRules())
{
    /// <summary>More than there are statues, so that no number of pushes makes up for it.</summary>
    private const int Teamwork = 8;

    public override int ThinkingSeconds => 12;

    protected override int SearchLimit => 2000;

    protected override int MostChanges => 400;

    protected override int MostTries => 640;

    protected override IReadOnlyList<Stretch<MoaiMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(3, 0, 1, 0)),
        new(2, 3, 5, 7, new(3, 2, 3, 1)),
        new(4, 14, 6, 9, new(3, 2, 3, Teamwork + 1)),
        new(15, 34, 9, 12, new(4, 3, 7, Teamwork + 2)),
        new(35, 54, 12, 16, new(4, 4, 7, Teamwork + 2)),
        new(55, 69, 14, 19, new(4, 5, 6, Teamwork + 3)),
        new(70, 87, 18, 23, new(5, 6, 14, Teamwork + 3)),
        new(88, 100, 23, 29, new(5, 7, 13, Teamwork + 4)),
    ];

    protected override MazeSketch[] Sketch(MoaiMazeRecipe recipe, Random random)
    {
        var sketch = base.Sketch(recipe, random)[0];
        // The inherited sketch has to hold an "s", or First throws. That cell becomes the first
        // walker's, and the second is scattered afterwards.
        sketch[sketch.Grid.Cells.First(cell => sketch[cell] == "s")] = "1";
        return [sketch.Scatter("2", 1, random)];
    }

    protected override int Twists(JsonMap question, Solution solution)
    {
        var board = new ExMoaiMazeBoard(question);
        // Replays the solution on one board: a direction is a step, any other move a press.
        foreach (var move in solution.Moves)
            _ = Enum.TryParse(move, out Direction way) ? board.Apply(way) : board.Press(move);
        // A statue pushed back to its first place does not count. Three displaced statues with
        // teamwork make 3 + 8 = 11.
        return board.MoaiList.Count(moai => moai.Pos != moai.FirstPos) + (ExMoaiMazeRules.NeedsTeamwork(question) ? Teamwork : 0);
    }
}
