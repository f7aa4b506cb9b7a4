/*
 * Tests the arrow maze with rotation tiles, written x, which turn the arrows in force a quarter
 * clockwise. The solver covers how arrows turn and where walls stop, and running games cover which
 * pads are open after an undo and on the goal.
 */
using Brelvox.UI.InGame;
using Games.ExArrowBarrierMaze;

namespace Brelvox.Tests.Walking;

public class ExArrowBarrierMazeTests
{
    /// <summary>
    /// Here "_" closes the lower side of a cell and "|" the right one. Turned clockwise, up and
    /// right become right and down, so in the fourth case the way down opens at the x.
    /// </summary>
    [Theory]
    [InlineData("a rotation turns right into down", """["s_,r,x", ".,.,g"]""", "Right Right Down")]
    [InlineData("and never into up", """["._,._,g", "s,r,x"]""", "none")]
    [InlineData("it turns left into up", """["g,._,._", "x,l,s"]""", "Left Left Up")]
    [InlineData("both of two arrows are turned", """["s_,ur_,x,.", ".,.,.,g"]""", "Right Right Down Right")]
    [InlineData("all four stay all four", """["s,x,g"]""", "Right Right")]
    [InlineData("a tile with arrows does not rotate", """["s,rx,g"]""", "Right Right")]
    [InlineData("a wall stops from both sides", """["g|,s", ".,."]""", "Down Left Up")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("exarrowbarriermaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void An_undo_after_a_rotation_brings_back_the_pads_and_the_last_one_all_four()
    {
        using var play = new MazePlay<ExArrowBarrierMazeController>("exarrowbarriermaze", """["s,r,x", ".,.,.", "g,.,."]""");
        play.Press("right right undo down");
        Assert.Equal(1, play.Game.Board.CurrentTile);
        play.Press("right down");
        Assert.Equal(5, play.Game.Board.CurrentTile);
        // Three steps are left to undo, since the earlier undo has taken one back. At the start
        // all pads are open again, and two steps down reach the goal.
        play.Press("undo undo undo down down");
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void Arrows_on_the_goal_wake_no_pad()
    {
        using var play = new MazePlay<ExArrowBarrierMazeController>("exarrowbarriermaze", """["s,gr,.", ".,.,.", ".,.,."]""");
        play.Press("right right", pause: 0.25f);
        Assert.Equal(1, play.Game.Board.CurrentTile);
        Assert.True(play.Game.Node.Find("arrow_right")!.Get<LongPressButton>()!.disabledButton!.ActiveSelf);
    }
}
