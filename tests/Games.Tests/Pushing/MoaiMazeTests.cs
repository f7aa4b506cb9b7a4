/*
 * Checks the basic statue maze: s is the start, o a statue, g the goal, | a wall on the right and
 * _ one below. The solver tests when a statue may be pushed, and a played game tests that undo
 * restores the walker, his facing and the statue together.
 */
using Core;
using Games.Kit;
using Games.MoaiMaze;

namespace Brelvox.Tests.Pushing;

public class MoaiMazeTests
{
    /// <summary>
    /// In the last case the first row sets the width to 4, so the g in the fifth place of the
    /// second row is dropped. Of the two starts the later one in cell 2 holds, one step from the
    /// goal.
    /// </summary>
    [Theory]
    [InlineData("a statue is pushed ahead", """["s_,o,.", ".|,g,."]""", "Right Down")]
    [InlineData("again and again", """["s_,o_,.,.", ".,.,g,."]""", "Right Right Down")]
    [InlineData("never onto the goal", """["s,o,g"]""", "none")]
    [InlineData("nor off the board", """["s_,o", ".,g"]""", "none")]
    [InlineData("nor through a wall", """["s_,o|,.", ".,g,."]""", "none")]
    [InlineData("nor through a wall of the cell beyond", """[".|,o,s_", ".,g,."]""", "none")]
    [InlineData("nor two at once", """["s_,o,o,.", ".,g,.,."]""", "none")]
    [InlineData("one that begins on the goal is pushed off it", """["s,og,."]""", "Right")]
    [InlineData("capitals count, the last start holds, long rows are cut", """["S,.,S,G", ".,.,.,.,g"]""", "Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("moaimaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void Undo_brings_back_statue_and_facing_and_a_refused_push_is_no_step()
    {
        using var play = new MazePlay<MoaiMazeController>("moaimaze", """[".,o,.", "s,.,g"]""");
        var cells = new CellField(play.Game.Board.Grid);
        var statue = play.Game.Node.GetBelow<MoaiMazeMoai>()!.Node;
        // Up leads to cell 0, the first right pushes the statue from 1 to 2, and the second is
        // refused at the edge. That makes two steps, and the undo goes back to facing up.
        play.Press("up right right");
        Assert.Equal((2, cells.At(2)), (play.Game.UndoSteps, statue.Anchored));
        play.Press("undo");
        Assert.Equal((0, Direction.Up, cells.At(1)), (play.Game.Board.Player, play.Game.Board.BeforeMoveDir, statue.Anchored));
    }
}
