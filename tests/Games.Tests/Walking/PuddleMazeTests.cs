/*
 * Checks the maze where a single puddle is jumped and two in a row bar the way. Solves covers the
 * rules, and a play covers a press that comes too early.
 */
using Brelvox.Engine.Storage;
using Games.PuddleMaze;

namespace Brelvox.Tests.Walking;

public class PuddleMazeTests
{
    /// <summary>
    /// In the fourth case a jump from 1 over 2 would land on 3, which is g only if counting ran on
    /// past the row's end.
    /// </summary>
    [Theory]
    [InlineData("one puddle is jumped, also onto the goal", """["g,p,,p,s"]""", "Left Left")]
    [InlineData("also downwards", """["s", "p", "", "g"]""", "Down Down")]
    [InlineData("two in a row are not", """["s,p,p,g"]""", "none")]
    [InlineData("a jump does not run on into the next row", """["p,s,p", "g,p,p"]""", "none")]
    [InlineData("a cell's text counts as a whole", """["s,P,pp,g"]""", "Right Right Right")]
    [InlineData("the last goal is the goal", """["g,s,,g"]""", "Right Right")]
    public void Solves(string rule, string board, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("puddlemaze", $$"""{"board": {{board}}}""")));

    [Fact]
    public void A_press_during_a_bump_is_dropped()
    {
        using var play = new MazePlay<PuddleMazeController>("puddlemaze", Json.TryParseMap("""{"board": ["s,p", ",g"]}""")!);
        // Right bumps, as the edge lies behind the puddle. Down follows within the bump and must
        // not be kept for later either.
        play.Press("right down", pause: 0.1f);
        play.Wait(1);
        Assert.Equal(0, play.Game.Board.PlayerPositionIndex);
        play.Press("down");
        Assert.Equal(2, play.Game.Board.PlayerPositionIndex);
    }
}
