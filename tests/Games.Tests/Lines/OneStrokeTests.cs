/*
 * Checks a puzzle in which one wire from a battery must pass through each bulb of a square grid.
 * Solver tests go through HandMade, and plays go through PathPlay with a fixed grid. Both build
 * their question with Keys, which leaves out the outer braces that Solution adds. The number of
 * the question matters as well, since the guiding finger is tested on the first one.
 */
using Brelvox.UI.InGame;

namespace Brelvox.Tests.Lines;

public class OneStrokeTests
{
    /// <summary>
    /// In the map 0 is a hidden cell and 2 is the battery; 3, 7 and 1 all count as bulbs. A grid
    /// with no bulbs is solved by the battery's own cell.
    /// </summary>
    [Theory]
    [InlineData("hidden cells don't count, and any other code is a bulb", "2,3,1, 0,0,7, 0,1,1", "0,0 1,0 2,0 2,1 2,2 1,2")]
    [InlineData("the battery alone", "0,0,0, 0,2,0, 0,0,0", "1,1")]
    [InlineData("a bulb that only touches at a corner", "2,1,0, 0,0,1, 0,0,1", "none")]
    public void Solves(string rule, string map, string solution) => Assert.Equal((rule, solution), (rule, Solution(3, map)));

    /// <summary>
    /// Size 2 is refused although four codes would fill it; the others have too few codes for their
    /// size, or no battery.
    /// </summary>
    [Theory, InlineData(2, "2,1,1,1"), InlineData(3, "2,1,1"), InlineData(3, "1,1,1,1,1,1,1,1,1")]
    public void Says_what_cannot_be_read(int size, string map) => Assert.Throws<FormatException>(() => Solution(size, map));

    /// <summary>
    /// The grid has six cells to cover, in its two upper rows. The winning stroke goes along the
    /// top and back through 1,1, whose code is 3, to end at 0,1.
    /// </summary>
    [Theory]
    [InlineData("only the battery begins a wire", "press 1,0; move 1,1", "")]
    [InlineData("sliding back takes the last cell off", "press 0,0; move 2,0 1,0", "0,0 1,0")]
    [InlineData("an earlier cell cuts the wire back", "press 0,0; move 2,0 2,1 1,1 1,0", "0,0 1,0")]
    [InlineData("lifting clears all, the battery too", "stroke 0,0 2,0", "")]
    [InlineData("so does leaving the window", "press 0,0; move 2,0; lose", "")]
    [InlineData("a second try wins, past the goal", "stroke 0,0 1,0; stroke 0,0 2,0 2,1 0,1", "won")]
    public void Plays(string rule, string steps, string path)
    {
        using var play = Play(sortingnum: 2);
        Assert.Equal((rule, path), (rule, play.After(steps)));
    }

    [Theory, InlineData("tap 1,1", true), InlineData("tap 0,0", false)]
    public void The_guiding_finger_stays_until_the_battery_is_touched(string steps, bool isShown)
    {
        using var play = Play(sortingnum: 1);
        play.Do(steps);
        // IsShown is static, so it is read while this play is still open.
        Assert.Equal(isShown, PlayAssist.IsShown);
    }

    private static string Keys(int size, string map) => $"\"size\": {size}, \"map\": [{map}]";

    private static string Solution(int size, string map) => HandMade.Solution("onestroke", $"{{{Keys(size, map)}}}");

    private static PathPlay Play(int sortingnum) => new("onestroke", Keys(3, "2,1,1, 1,3,1, 0,0,0"), sortingnum);
}
