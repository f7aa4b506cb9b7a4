/*
 * Checks the maze in which one press moves all crabs at once. s1 to s3 are the starts and g1 to g3
 * the shells they have to reach. The board alone is tested for who moves, who is held and which
 * mazes are refused; the played game for the crabs' states, the intro and skipping to the goal.
 * Read turns rows parted by spaces into a board.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.OneControllerMaze;

namespace Brelvox.Tests.Pushing;

public class OneControllerMazeTests
{
    /// <summary>
    /// Positions come in the order of the crabs' numbers, and "held" means that nobody moved. A
    /// crab that is held also holds the one behind it: in the sixth case the wall stops crab 2,
    /// which stops crab 1, while crab 3 goes from cell 3 to 4.
    /// </summary>
    [Theory]
    [InlineData("a line moves together", "s1,s2,s3,. g1,g2,g3,.", Direction.Right, "1 2 3")]
    [InlineData("whoever leads", ".,s2,s3,s1 g1,g2,g3,.", Direction.Left, "2 0 1")]
    [InlineData("and stops as a whole", "s1,s2,s3|,. g1,g2,g3,.", Direction.Right, "held")]
    [InlineData("two as well", "s2,s1 g1,g2", Direction.Right, "held")]
    [InlineData("a wall holds one while the others go", "s1,s2_,s3 g1,g2,g3", Direction.Down, "3 1 5")]
    [InlineData("two are held and the third goes", "s1,s2|,g1 s3,g2,g3", Direction.Right, "0 1 4")]
    [InlineData("a wall holds from its other side", "g1_,g2 s1,s2", Direction.Up, "2 1")]
    [InlineData("a cell's first character is no wall", "_,._ s1,s2 g1,g2", Direction.Up, "0 3")]
    public void One_press_moves_all(string rule, string maze, Direction way, string cells)
    {
        var board = Read(maze);
        Assert.Equal((rule, cells), (rule, board.Apply(way) ? string.Join(' ', board.Positions) : "held"));
    }

    /// <summary>
    /// The faults are a skipped number, a start without its goal, a start given twice, a start
    /// without a number and an empty cell.
    /// </summary>
    [Theory]
    [InlineData("s1,g1 s3,g3")]
    [InlineData("s1,g1 s2,g3")]
    [InlineData("s1,g1 s4,g4")]
    [InlineData("s1,g1 s1,g2")]
    [InlineData("s1,g1 s,g2")]
    [InlineData("s1,,g1 s2,.,g2")]
    public void Says_what_cannot_be_read(string maze) => Assert.Throws<FormatException>(() => Read(maze));

    [Fact]
    public void A_crab_wears_the_shell_that_it_stands_on_and_only_all_at_home_win()
    {
        using var play = new MazePlay<OneControllerMazeController>("onecontrollermaze", """["s1,g1,.", "s2,g3,g2"]""");
        AnimationStateType[] States() => [.. play.Game.Node.AllBelow<OneControllerMazePlayer>().Select(crab => crab.State)];
        play.Wait(1);
        play.Press("right");
        // Crab 1 is on its own shell and crab 2 on g3, which belongs to neither. One step on, crab
        // 2 is at home but crab 1 has left, so no answer is given.
        Assert.Equal([AnimationStateType.CorrectGoal, AnimationStateType.WrongGoal], States());
        play.Press("right");
        Assert.Equal([AnimationStateType.Normal, AnimationStateType.CorrectGoal], States());
        play.Press("undo");
        Assert.Equal([AnimationStateType.CorrectGoal, AnimationStateType.WrongGoal], States());
        Assert.Equal(0, play.Player.Right);
    }

    [Fact]
    public void No_press_is_taken_during_the_intro()
    {
        using var play = new MazePlay<OneControllerMazeController>("onecontrollermaze", """["s1,g1", "s2,g2"]""");
        play.Wait(1);
        // The intro is started again by hand. The same press is ignored while it runs and wins
        // once it is over, which shows that only the intro held it back.
        play.Game.StartFirstAnimation();
        play.Press("right", pause: 2);
        Assert.Equal([0, 2], play.Game.Board.Positions);
        play.Press("right", pause: 2);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void The_goal_can_be_skipped_to_and_answers_once()
    {
        // Presses cannot win here: the crabs stay one above the other in the same order, but the
        // shells lie the other way round. The one right answer therefore comes from the skip,
        // although that is called twice.
        using var play = new MazePlay<OneControllerMazeController>("onecontrollermaze", """["s1,g2", "s2,g1"]""");
        play.Wait(1);
        play.Game.GotoChangedQuestion();
        play.Game.GotoChangedQuestion();
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    private static OneControllerMazeBoard Read(string maze) => new(new JsonMap { ["maze"] = maze.Split(' ').ToList<object?>() });
}
