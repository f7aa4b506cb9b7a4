/*
 * Checks the maze where a trampoline j throws the walker one cell further in the direction of its
 * step, over walls too. Solves covers the rules, with | and _ as walls to the right of a cell and
 * below it, and a play covers a throw that leaves the board.
 */
using Games.Kit;
using Games.TrampolineMaze;

namespace Brelvox.Tests.Walking;

public class TrampolineMazeTests
{
    /// <summary>
    /// In the fifth case the first Right flies over both j and lands on the fourth cell. In the
    /// seventh, a start that sprang would throw a returning walker over the wall onto g.
    /// </summary>
    [Theory]
    [InlineData("a wall stops from both sides", """["g|,s", ".,."]""", "Down Left Up")]
    [InlineData("a trampoline throws over the wall behind it", """["s,j|,g"]""", "Right")]
    [InlineData("also upwards", """["g_", "j", "s"]""", "Up")]
    [InlineData("it is not entered through a wall", """["s|,j,g"]""", "none")]
    [InlineData("a row of them is one move", """["s,j|,j|,.,g"]""", "Right Right")]
    [InlineData("a throw off the board is void", """["s_,j,j", ".,.,g"]""", "none")]
    [InlineData("the start is no trampoline", """["g|,sj,."]""", "none")]
    [InlineData("nor is the goal", """["s,gj"]""", "Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("trampolinemaze", $$"""{"maze": {{maze}}}""")));

    /// <summary>
    /// In turn: a second row that is too short, start and goal in one cell, and no maze.
    /// </summary>
    [Theory]
    [InlineData("""{"maze": ["s,.", "g"]}""")]
    [InlineData("""{"maze": ["sg,."]}""")]
    [InlineData("{}")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("trampolinemaze", question));

    [Fact]
    public void After_a_void_throw_the_walker_stands_where_it_began_and_no_undo_step_is_kept()
    {
        using var play = new MazePlay<TrampolineMazeController>("trampolinemaze", """[".,j,j", "s,.,g"]""");
        // Up leads to 0; Right is thrown off the board and ends at 0 again. One undo then reaches
        // 3, so only the step up was stored.
        play.Press("up right");
        Assert.Equal(new CellField(play.Game.Board.Grid).At(0), play.Game.Node.GetBelow<MazeWalker>()!.Node.Anchored);
        play.Press("undo");
        Assert.Equal(3, play.Game.Board.Player);
    }
}
