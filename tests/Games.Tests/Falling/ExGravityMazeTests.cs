/*
 * Pins how pushed rocks and reversed gravity leave the board, first on a bare ExGravityMazeBoard
 * and then in running play. The board cases borrow Maze and After from GravityMazeTests, so both
 * mazes share one notation for rows, moves and results. The play tests press pads on a MazePlay
 * and read the controller's board afterwards.
 */
using Games.ExGravityMaze;
using static Brelvox.Tests.Falling.GravityMazeTests;

namespace Brelvox.Tests.Falling;

public class ExGravityMazeTests
{
    /// <summary>
    /// Cells count row by row from 0: in ".,.,g/s,r,." the player starts on 3 and the rock on 4,
    /// and one push gives "4: 5".
    /// </summary>
    [Theory]
    [InlineData("a push", ".,.,g/s,r,.", "Right", "4: 5")]
    [InlineData("not off the board", ".,g/s,r", "Right", "2: 3")]
    [InlineData("not into the goal", ".,.,./s,r,g", "Right", "3: 4")]
    [InlineData("not two in a row", ".,.,.,g/s,r,r,.", "Right", "4: 5 6")]
    [InlineData("not from under another", ".,r,g/s,r,.", "Right", "3: 1 4")]
    [InlineData("unless a floor is between", ".,r_,g/s,r,.", "Right", "4: 1 5")]
    [InlineData("nor upside down", ".,.,./.,r,./s,r,g", "Up Right", "0: 1 4")]
    [InlineData("a pushed rock falls, and stays above the goal", "s_,r_,./.,.,./.,.,g", "Right", "1: 5")]
    [InlineData("the player drops into the goal", "s_,./.,./.,g", "Right", "5:")]
    [InlineData("rocks keep their gap", ".,.,g/.,r,./.,.,./s,r,.", "Up", "0: 1 7")]
    [InlineData("a rock behind the player crushes", ".,g/s,./r,.", "Up", "2: 4")]
    [InlineData("so does one ahead", "r,g/.,./s,.", "Up", "4: 0")]
    [InlineData("a reversal lets no rock into the goal", ".,./r,./g,s", "Up Up", "5: 2")]
    public void Moves_leave_player_and_rocks(string rule, string rows, string moves, string cells) =>
        Assert.Equal((rule, cells), (rule, After(new ExGravityMazeBoard(Maze(rows)), moves)));

    [Fact]
    public void The_next_step_does_not_wait_until_a_pushed_rock_has_landed()
    {
        // The push sends the rock over the edge in column 2 while the player stands on 1. If the
        // second press were dropped during that fall, the player would still be on 1.
        using var play = new MazePlay<ExGravityMazeController>("exgravitymaze", Maze("s_,r_,.,./.,.,.,./.,.,.,./.,.,.,g"));
        play.Press("right left", pause: 0.4f);
        Assert.Equal(0, play.Game.Board.Player);
    }

    [Fact]
    public void At_the_goal_gravity_and_undo_are_dead()
    {
        using var play = new MazePlay<ExGravityMazeController>("exgravitymaze", Maze(".,./s,g"));
        var board = play.Game.Board;
        play.Press("right up undo", pause: 0.1f);
        Assert.Same(board, play.Game.Board);
        Assert.True(board.IsSolved);
    }
}
