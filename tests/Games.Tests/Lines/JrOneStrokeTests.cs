/*
 * Checks a one-stroke puzzle in which a path from a start cell must cover the stars, first through
 * the solver and then through scripted touches. PathPlay reports the path drawn so far, or "won",
 * and the tiles are asked separately which of them swing. Successive After calls go on with the
 * same play, so their order matters.
 */
using Games.JrOneStroke;

namespace Brelvox.Tests.Lines;

public class JrOneStrokeTests
{
    [Theory]
    [InlineData("every letter but the dot is a star", ".sx/..2", "1,0 2,0 2,1")]
    [InlineData("the last start counts", "sos", "2,0 1,0 0,0")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, PathPlay.Solution("jronestroke", "maze", rows)));

    /// <summary>
    /// In this maze the start is 1,0 and the gap is 0,0. The swinging column holds cell numbers in
    /// reading order, so "1" is the start and "2" is the cell at 2,0.
    /// </summary>
    [Theory]
    [InlineData("a first touch far from the start does nothing", "tap 2,1", "", "1")]
    [InlineData("nor one on a gap beside it", "tap 0,0", "", "1")]
    [InlineData("the start rests once it is entered", "tap 1,0", "1,0", "")]
    [InlineData("a first touch beside it enters both, and the path stays", "tap 2,0", "1,0 2,0", "2")]
    [InlineData("the head, and a cell out of reach", "tap 2,0; tap 2,0; tap 0,1", "1,0 2,0", "2")]
    [InlineData("back to the start, which swings again", "stroke 1,0 2,0 2,1; tap 1,0", "1,0", "1")]
    public void Plays(string rule, string steps, string path, string swinging)
    {
        using var play = new PathPlay("jronestroke", "maze", ".so/ooo");
        var drawn = play.After(steps);
        var cells = ((JrOneStrokeController)play.Game).Tiles.Where(tile => tile.Value.IsSwinging).Select(tile => tile.Key);
        Assert.Equal((rule, path, swinging), (rule, drawn, string.Join(' ', cells)));
    }

    [Fact]
    public void The_answer_is_locked_at_the_last_star_and_handed_in_after_the_show()
    {
        using var play = new PathPlay("jronestroke", "maze", "so");
        // The first tap enters both cells and so covers the board. Without the lock the second
        // tap, on the start, would cut the path back to 0,0, as it does in Plays.
        Assert.Equal("0,0 1,0", play.After("tap 1,0; tap 0,0"));
        Assert.False(play.Player.OffersButtons);
        Assert.Equal("won", play.After("wait 2.5"));
    }
}
