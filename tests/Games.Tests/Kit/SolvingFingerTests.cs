/*
 * Checks that a move the board no longer takes comes back from the finger's second Slip as a
 * message naming it, with no exception.
 */
using Games.Kit;
using Games.RiverMaze;

namespace Brelvox.Tests.Kit;

public class SolvingFingerTests
{
    [Fact]
    public void A_move_that_fits_no_longer_is_named_and_does_not_throw()
    {
        using var play = new HandPlay<RiverMazeController>("rivermaze", """ "maze": ["s,n,g"], "path": ["00-10", "10-20"] """);
        var finger = new SolvingFinger(() => play.Player.Steps(1));
        Assert.Null(finger.Slip());
        Assert.StartsWith("\"by hand\" can't take move 1, ", finger.Slip());
    }
}
