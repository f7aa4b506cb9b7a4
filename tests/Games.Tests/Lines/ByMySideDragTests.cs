/*
 * Plays the drag version on one map of four columns and three rows, with the seed at cell 4 and
 * the goal at cell 10. The start already touches the seed and so meets its 1. xUnit builds the
 * class anew for each case, so no route carries over.
 */
using Games.ByMySide;

namespace Brelvox.Tests.Lines;

public sealed class ByMySideDragTests : IDisposable
{
    private readonly PathPlay play = new("bymysidedrag", "map", "s,.,.,./1,.,.,./.,.,g,.");

    private ByMySideDragController Game => (ByMySideDragController)play.Game;

    [Fact]
    public void Each_load_logs_the_size_once()
    {
        // The constructor has loaded the game already, so listening from here hears the restart
        // alone.
        using var log = new HeardLog();
        Game.Restart();
        Assert.Equal(["THE MAX COL AND ROW OF THE MAZE + 4 // 3"], log.Lines);
    }

    [Theory]
    [InlineData("a route begins at the start", "stroke 1,0 2,0", "")]
    [InlineData("it keeps to its end", "tap 0,0; tap 2,0", "0,0")]
    [InlineData("no seed is crossed", "stroke 0,0 0,1 0,2", "0,0")]
    [InlineData("a surplus closes the goal", "stroke 0,0 1,0 1,1 2,1 2,2", "0,0 1,0 1,1 2,1")]
    [InlineData("the route is cut back to a cell that is touched again", "stroke 0,0 1,0 1,1 2,1; tap 1,0", "0,0 1,0")]
    [InlineData("past the seed just once", "stroke 0,0 1,0 2,0 2,1 2,2", "won")]
    public void Draws(string rule, string steps, string route) => Assert.Equal((rule, route), (rule, play.After(steps)));

    [Fact]
    public void A_release_takes_the_route_from_the_seeds_too()
    {
        // Neither tile adds to the seed's count, so the goal stands open until the release empties
        // the route.
        play.Do("stroke 0,0 1,0");
        Assert.Equal((true, false), (Game.IsCorrect, Game.GetTargetTile(10).IsFenced));
        Game.OnReleaseAll();
        Assert.Equal(("", false, true), (play.After("wait 0.1"), Game.IsCorrect, Game.GetTargetTile(10).IsFenced));
    }

    public void Dispose() => play.Dispose();
}
