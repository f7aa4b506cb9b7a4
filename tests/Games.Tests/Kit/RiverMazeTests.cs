/*
 * Sends a frog back against the flow and checks that it ends where it set out.
 */
using Games.RiverMaze;

namespace Brelvox.Tests;

public class RiverMazeTests
{
    [Fact]
    public void A_swim_against_the_flow_ends_on_the_stone_where_it_began()
    {
        using var play = new SolidPlay<RiverMazeController>("rivermaze", """ "maze": ["s,n,g"], "path": ["00-10", "10-20"] """);
        var frog = play.Game.Node.GetBelow<RiverMazePlayer>()!.Node;
        play.Press("1-0", pause: 1);
        // Taken after a first swim, on the middle stone.
        var stone = frog.Anchored;
        play.Press("0-0", pause: 1);
        Assert.Equal(stone, frog.Anchored);
    }
}
