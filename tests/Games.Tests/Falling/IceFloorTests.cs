/*
 * Checks how wall marks stop a slide, and what play does when a slide leaves the board or reaches
 * the goal. The board cases apply one direction and compare the player's cell; the others press
 * pads and wait for the animation.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.IceFloor;

namespace Brelvox.Tests.Falling;

public class IceFloorTests
{
    /// <summary>
    /// The last row and column carry only walls and get no cell numbers. "L" walls a cell on its
    /// left and above it: in the third case each row counts two cells, and the slide down from 0
    /// ends on 2 because of the wall above 4.
    /// </summary>
    [Theory]
    [InlineData("the last column carries the right wall", """["LP,_,_,|", "|G, , ,|", "_,_,_, "]""", Direction.Right, 2)]
    [InlineData("| stands left of its cell", """["LP,_,L,|", "|G, , ,|", "_,_,_, "]""", Direction.Right, 1)]
    [InlineData("_ stands above its cell", """["LP,_G,|", "|, ,|", "L, ,|", "_,_, "]""", Direction.Down, 2)]
    [InlineData("a wall stops from behind too", """["L,L,_,_P,|", "|G, , , ,|", "_,_,_,_, "]""", Direction.Left, 1)]
    [InlineData("the goal stops without a wall", """["LP,_G,_,|", "_,_,_, "]""", Direction.Right, 1)]
    [InlineData("a cell without floor stops nothing", """["LP,1,_,|", "|G, , ,|", "_,_,_, "]""", Direction.Right, 2)]
    public void A_slide_ends(string rule, string rows, Direction way, int cell)
    {
        var board = new IceFloorBoard(Question(rows));
        board.Apply(way);
        Assert.Equal((rule, cell), (rule, board.Player));
    }

    [Fact]
    public void A_slide_that_meets_no_wall_comes_back_and_the_play_goes_on()
    {
        // The first row has no wall at its right end, so the slide to the right runs out. The pad
        // "down_right" moves right and "down_left" moves down, here from 0 to 3.
        var question = Question("""["LP,_,_, ", "|, ,G,|", "_,_,_, "]""");
        Assert.Contains("lets the player slide off the board", new IceFloorRules().Check(question));
        using var play = new MazePlay<IceFloorController>("icefloor", question);
        var player = play.Game.Node.Find("player")!;
        var start = player.Anchored;
        play.Press("down_right");
        Assert.Equal(start, player.Anchored);
        play.Press("down_left");
        Assert.Equal(3, play.Game.Board.Player);
    }

    [Fact]
    public void The_goal_hands_nothing_in_while_pictures_are_taken()
    {
        using var play = new MazePlay<IceFloorController>("icefloor", Question("""["LP,_G,|", "_,_, "]"""));
        var board = play.Game.Board;
        play.Game.SetScreenshotOn();
        // The long wait leaves time for a solved board to be handed in and replaced, which must
        // not happen here.
        play.Press("down_right", pause: 4);
        Assert.True(board.IsSolved);
        Assert.Same(board, play.Game.Board);
        Assert.True(play.Game.IsReady);
    }

    private static JsonMap Question(string rows) => Json.TryParseMap($$"""{"puzzle": {{rows}}}""")!;
}
