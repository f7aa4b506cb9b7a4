/*
 * Checks which item fits the hole and what a wrong choice does. The solution is read by slot
 * number, and the second test tries items in a running game.
 */
namespace Brelvox.Tests.Fitting;

public sealed class JellyShapeTests
{
    /// <summary>
    /// Slots count from 0 and a 0 item still takes one, so 103 is found in slot 3. Items 203 and
    /// 303 do not match 103: the whole number has to agree.
    /// </summary>
    [Theory]
    [InlineData("an empty slot keeps its number", "[0,102,0,103]", "3")]
    [InlineData("the same number of another set is wrong", "[203,303]", "none")]
    public void Fitting(string rule, string items, string slot) =>
        Assert.Equal(
            (rule, slot),
            (rule, HandMade.Solution("jellyshape", $$"""{"item": {{items}}, "answer": 103, "level": 1, "hole": 3}"""))
        );

    [Fact]
    public void A_wrong_item_flies_back_unscored_and_no_other_moves_meanwhile()
    {
        using var play = new ItemPlay("jellyshape", """ "item": [101, 103], "answer": 103, "level": 1, "hole": 3 """);
        play.Try(0);
        Assert.Equal(("0", false), (play.Placed, play.Player.OffersButtons));
        // This is the right item, but tried while the wrong one is still out it must have no
        // effect, so the same try is repeated below once the game is ready.
        play.Try(1);
        play.WaitUntilReady();
        Assert.Equal(("", 0, 0), (play.Placed, play.Player.Right, play.Player.Wrong));

        play.Try(1);
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }
}
