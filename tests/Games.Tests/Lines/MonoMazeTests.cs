/*
 * Checks a maze whose path must run from one end node to another while its colours repeat red,
 * red, blue. The solver is asked for the shortest path as text, and scripted touches show which
 * nodes the game accepts, refuses or takes back. PathPlay gives the drawn path in both kinds of
 * test, or "won" once another end is reached.
 */
namespace Brelvox.Tests.Lines;

public class MonoMazeTests
{
    /// <summary>
    /// The repeat may be entered at any point, but its order holds: after a blue end come two reds,
    /// so "BrbrR" fails at its second b. In " B/Brr/ rb" the colours would fit only by crossing 1,1
    /// twice. The last maze has a path of seven nodes along the top, yet the three down its right
    /// side win.
    /// </summary>
    [Theory]
    [InlineData("red, red, blue", "s.*rrbg", "0,0 1,0 2,0 3,0 4,0 5,0 6,0")]
    [InlineData("a blue end at a red place", "RrbrrbB", "none")]
    [InlineData("from a blue end, two reds", "Grrbr/    R", "0,0 1,0 2,0 3,0 4,0 4,1")]
    [InlineData("one red is too few", "BrbrR", "none")]
    [InlineData("an empty place cannot be crossed", "R R", "none")]
    [InlineData("the path cannot end where it began", "Rr/rb", "none")]
    [InlineData("no node may be used twice, although the colours would fit", " B/Brr/ rb", "none")]
    [InlineData("the shortest of all, from whichever end", "RrbrrbR/r     r/      B", "6,0 6,1 6,2")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, PathPlay.Solution("monomaze", "maze", rows)));

    [Fact]
    public void Names_a_character_that_it_does_not_know() =>
        Assert.Equal(
            "Unknown character: x",
            Assert.Throws<FormatException>(() => PathPlay.Solution("monomaze", "maze", "Rrb/rxR")).Message
        );

    /// <summary>
    /// In this maze the ends are 0,0 and 0,2, and 2,2 is empty. After red 0,0 and red 1,0 a blue is
    /// due, so the red 1,1 is refused; once 2,0 and 2,1 are taken, a second red is due and 1,1
    /// fits. The winning path leaves 0,1 unused.
    /// </summary>
    [Theory]
    [InlineData("only an end node begins a path", "stroke 1,0 2,0", "")]
    [InlineData("the tap that lights a node doesn't take it back", "tap 0,0; tap 1,0", "0,0 1,0")]
    [InlineData(
        "a wrong colour is refused, and can be taken later",
        "tap 0,0; tap 1,0; tap 1,1; tap 2,0; tap 2,1; tap 1,1",
        "0,0 1,0 2,0 2,1 1,1"
    )]
    [InlineData(
        "a node further off, or on the path, changes nothing",
        "stroke 0,0 2,0; tap 1,1; tap 0,0; tap 1,0",
        "0,0 1,0 2,0"
    )]
    [InlineData("dragging back and forth takes nothing back", "stroke 0,0 2,0 0,0 2,0", "0,0 1,0 2,0")]
    [InlineData("a stroke goes on from the head", "stroke 0,0 1,0; stroke 1,0 2,0", "0,0 1,0 2,0")]
    [InlineData("a stroke that is given up is no tap", "stroke 0,0 1,0; stroke 1,0 1.5,0 1,0; press 1,0; lose", "0,0 1,0")]
    [InlineData(
        "taps on the head empty the path, then any end begins",
        "stroke 0,0 1,0; tap 1,0; tap 0,0 0.1,0.1; tap 0,2",
        "0,2"
    )]
    [InlineData("another end wins, with nodes left over", "press 0,0; move 2,0 2,1 1,1 1,2 0,2", "won")]
    public void Plays(string rule, string steps, string path)
    {
        using var play = new PathPlay("monomaze", "maze", "Rrb/brr/Rb ");
        Assert.Equal((rule, path), (rule, play.After(steps)));
    }
}
