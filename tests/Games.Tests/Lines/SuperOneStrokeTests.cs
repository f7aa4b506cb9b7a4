/*
 * Tests the game in which one path from the battery must cover every cell and meet the numbers in
 * order. Solving and reading errors go through PathPlay's static solver, with rows parted by
 * slashes and positions given as column, row. The play tests run touch scripts on a nine-cell
 * board and compare the path, or the word for a win. The last test watches the number lamps over
 * several frames.
 */
using Games.SuperOneStroke;

namespace Brelvox.Tests.Lines;

public class SuperOneStrokeTests
{
    /// <summary>
    /// A 0 is a gap, while x is a cell and gets walked on. In the second case n1 lies at the lower
    /// left, which forces the way down first. The 19 counts as 1. On the wide board a path from 1
    /// at the top to 2 at the bottom cuts left from right, so it can't reach both 3 and 4 without
    /// crossing itself.
    /// </summary>
    [Theory]
    [InlineData("gaps are left out, and the goal is a cell like any other", "2,3,1/0,0,1/0,x,1", "0,0 1,0 2,0 2,1 2,2 1,2")]
    [InlineData("the numbers say which way round", "2,1,n2/1,0,1/n1,1,1", "0,0 0,1 0,2 1,2 2,2 2,1 2,0 1,0")]
    [InlineData("only one digit is read", "2,n19,n2/0,0,0/0,0,0", "0,0 1,0 2,0")]
    [InlineData("numbers in the wrong order", "2,n2,n1/0,0,0/0,0,0", "none")]
    [InlineData("a number is missing", "2,n1,n3/0,0,0/0,0,0", "none")]
    [InlineData("a cell that only touches at a corner", "2,1,0/0,0,1/0,0,1", "none")]
    [InlineData(
        "a wide board on which 1 to 2 fences 3 off from 4",
        "2,1,1,1,n1,1,1,1,1/1,1,1,1,1,1,1,1,1/n3,1,1,1,1,1,1,1,n4/1,1,1,1,1,1,1,1,1/1,1,1,1,n2,1,1,1,1",
        "none"
    )]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, PathPlay.Solution("superonestroke", "map", rows)));

    /// <summary>
    /// Rows of unequal length, an n without a digit, and an n before a letter.
    /// </summary>
    [Theory, InlineData("2,1/1"), InlineData("2,n"), InlineData("2,nx")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => PathPlay.Solution("superonestroke", "map", rows));

    /// <summary>
    /// On this board 1 is at 2,0, 2 at 0,2 and the goal in the middle. Cutting back to 0,0 gives up
    /// the 1, so the 2 is refused again. The winning path passes the goal fifth and ends at 2,2,
    /// the ninth cell.
    /// </summary>
    [Theory]
    [InlineData("only the battery begins a path", "stroke 1,0 1,1", "")]
    [InlineData("a new touch next to the head goes on, one across a corner doesn't", "tap 0,0; tap 1,0; tap 0,1", "0,0 1,0")]
    [InlineData("a number out of turn is refused", "stroke 0,0 0,2", "0,0 0,1")]
    [InlineData("the cell before the head takes it back", "stroke 0,0 2,0 1,0", "0,0 1,0")]
    [InlineData("the head and the battery stay", "stroke 0,0 2,0; tap 2,0; tap 0,0; tap 0,0", "0,0")]
    [InlineData("a number that was cut off is due again", "stroke 0,0 2,0; tap 0,0; stroke 0,1 0,2", "0,0 0,1")]
    [InlineData("the last cell wins, wherever the goal is", "press 0,0; move 2,0 2,1 0,1 0,2 2,2", "won")]
    public void Plays(string rule, string steps, string path)
    {
        using var play = new PathPlay("superonestroke", "map", "2,1,n1/1,3,1/n2,1,1");
        Assert.Equal((rule, path), (rule, play.After(steps)));
    }

    [Theory]
    [InlineData("wait 0", "blinks off off")]
    [InlineData("stroke 0,0 2,0", "on on blinks")]
    [InlineData("stroke 0,0 2,0 2,1", "on on on")]
    [InlineData("stroke 0,0 2,0 2,1; tap 0,0", "blinks off off")]
    public void The_next_number_blinks(string steps, string lamps)
    {
        using var play = new PathPlay("superonestroke", "map", "2,n1,n2/1,1,n3/1,1,1");
        var numbers = ((SuperOneStrokeController)play.Do(steps).Game).NumberBtns.ToList();
        // One set per lamp collects the states it shows. Both states within the 20 frames mean
        // blinking, so a slower blink would be taken for a steady lamp.
        var seen = numbers.ConvertAll(_ => new HashSet<bool>());
        for (var frame = 0; frame < 20; frame++)
        {
            play.Player.Steps(1);
            foreach (var (lamp, looks) in numbers.Zip(seen))
                looks.Add(lamp.IsLit);
        }
        Assert.Equal(
            lamps,
            string.Join(
                ' ',
                seen.Select(looks =>
                    looks.Count > 1 ? "blinks"
                    : looks.Single() ? "on"
                    : "off"
                )
            )
        );
    }
}
