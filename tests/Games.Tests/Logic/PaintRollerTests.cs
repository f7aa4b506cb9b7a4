/*
 * Feeds small areas to RollerArea and compares the numbers of the cells that end up painted, in
 * ascending order.
 */
using Games.PaintRoller;

namespace Brelvox.Tests.Logic;

public sealed class PaintRollerTests
{
    /// <summary>
    /// A roller is written as direction-number, and 0 means no limit. Cells count row by row in
    /// fours: 7-2 in cell 15 goes up-left through 10 and 5, then stops before 0.
    /// </summary>
    [Theory]
    [InlineData("it stops at its number", "2-2 g g g / . . . . / . . . . / . . . .", "1 2")]
    [InlineData("without one it rolls on", "2-0 g g g / . . . . / . . . . / . . . .", "1 2 3")]
    [InlineData("a painted square counts", "2-2 r g g / . . . . / . . . . / . . . .", "1 2")]
    [InlineData("a blank does not", "2-2 . g g / . . . . / . . . . / . . . .", "2 3")]
    [InlineData("nor a roller that stopped in the way", "2-2 g g g / . 0-1 . . / . . . . / . . . .", "1 2")]
    [InlineData("7 is up and to the left", "g g g . / g g g . / g g g . / . . . 7-2", "5 10")]
    [InlineData("it does not come back in the next row", ". . 2-3 g / g g . . / . . . . / . . . .", "3")]
    public void Paints(string rule, string area, string painted)
    {
        var outcome = new RollerArea(area.Replace("/ ", "").Split(' ')).Outcome;
        Assert.Equal((rule, painted), (rule, string.Join(' ', outcome.Order())));
    }
}
