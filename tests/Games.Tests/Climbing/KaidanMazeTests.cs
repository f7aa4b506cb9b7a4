/*
 * Checks the maze of several floors joined by stairs, u leading up and d down. Floors are parted
 * by blanks and cells by commas, and each floor is a square read row by row, so four cells make
 * two rows of two. An underscore after a cell is a wall below it, a bar one to its right. Maze
 * makes JSON of this text for the solver and for the played game.
 */
using Games.KaidanMaze;

namespace Brelvox.Tests.Climbing;

public class KaidanMazeTests
{
    [Theory]
    [InlineData("stairs lead to the same cell above", "s,u,.,. .,d,.,g", "Right Down")]
    [InlineData("and below", "g,u,.,. .,d,.,p", "Up Left")]
    [InlineData("the goal's cell on another floor is plain", "s_,.,.,u .,g,.,d", "Right Down Up")]
    [InlineData("each floor has its own walls", "s|,.,u,. g,.,d|,.", "Down Up")]
    [InlineData("stairs cannot be walked past", "s_,u,.,g .|,d_,.,.", "none")]
    [InlineData("arriving on stairs does not take them", "s_,u,.,. .,u_,.,. g,d,.,.", "Right Left Right Left")]
    [InlineData("nor does arriving on the goal reach it", "s_,u,.,. .,g_,.,.", "Right Left Right")]
    public void Solves(string rule, string floors, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("kaidanmaze", $$"""{"maze": {{Maze(floors)}}}""")));

    /// <summary>
    /// In turn: stairs up from the only floor, stairs down from the lowest, five cells that make no
    /// square, and floors of different sizes.
    /// </summary>
    [Theory]
    [InlineData("s,u,.,g")]
    [InlineData("s,d,.,g .,.,.,.")]
    [InlineData("s,.,.,.,g")]
    [InlineData("s,u,.,. .,d,.,.,.,.,.,.,g")]
    public void Says_what_cannot_be_read(string floors) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("kaidanmaze", $$"""{"maze": {{Maze(floors)}}}"""));

    [Fact]
    public void A_wall_costs_no_time_and_no_step_is_taken_on_the_stairs()
    {
        using var play = new MazePlay<KaidanMazeController>("kaidanmaze", Maze("s,u,.,. .,d,.,g"));
        // Up runs into the edge. With no pause in between, Right counts only if that costs no
        // time.
        play.Press("up right", pause: 0);
        play.Wait(0.6f);
        // Down would lead from cell 1 to the goal on cell 3, but the walker is still on the
        // stairs, so this press is dropped and the second one below gets there.
        play.Press("down");
        var shown = play.Game.Field.Child("floors")!.Children.Where(node => node.ActiveSelf).Select(node => node.Name);
        Assert.Equal(["floor 1", "player"], shown);
        Assert.Equal((1, 0), (play.Game.Board.CurrentTile, play.Player.Right));
        play.Press("down");
        Assert.Equal(1, play.Player.Right);
    }

    [Theory]
    [InlineData(0.27f, 1)]
    [InlineData(1.25f, 5)]
    public void A_slow_tap_is_one_step_and_a_held_pad_walks_on_quickly(float seconds, int steps)
    {
        // 1 + 34 + 1 = 36 cells make a floor of six by six, whose first row has room for just the
        // five steps of the longer hold.
        var floor = "s" + string.Concat(Enumerable.Repeat(",.", 34)) + ",g";
        using var play = new MazePlay<KaidanMazeController>("kaidanmaze", Maze(floor));
        play.Hold("right", seconds);
        Assert.Equal(steps, play.Game.Board.CurrentTile);
    }

    private static string Maze(string floors) => $"""[["{floors.Replace(",", "\",\"").Replace(" ", "\"], [\"")}"]]""";
}
