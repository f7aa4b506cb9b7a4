/*
 * Tests towers that buttons raise towards a target height of 4, where a tower past the target
 * loses that height again. The board's solver covers the arithmetic, and a played game covers
 * presses, undo and locking. All questions come from Keys, with one button each.
 */
using Brelvox.Engine.Storage;
using Games.HeightAdjustment;
using Games.Kit;

namespace Brelvox.Tests.Numbers;

public sealed class HeightAdjustmentTests
{
    /// <summary>
    /// "1x2" raises the first tower by 2. With 3 and "1x3" the heights go 6 cut to 2, 5 cut to 1,
    /// then 4, hence three presses. With "1x9" 12 is cut once to 8, and the tower only grows from
    /// there.
    /// </summary>
    [Theory]
    [InlineData("a button raises all its towers", "2,3", "1x2,2x1", "0")]
    [InlineData("past the target a tower loses its height", "3", "1x3", "0 0 0")]
    [InlineData("some heights are never met", "3", "1x2", "none")]
    [InlineData("twice the target is cut to the target, and wins", "3", "1x5", "0")]
    [InlineData("one cut a press", "3", "1x9", "none")]
    [InlineData("right from the start is not yet cleared", "4", "1x2", "0 0")]
    public void Growing_to_four(string rule, string blocks, string button, string solution)
    {
        var question = Json.TryParseMap("{" + Keys(blocks, button) + "}")!;
        var way = new HeightAdjustmentBoard(question).Solve(limit: 50);
        Assert.Equal((rule, solution), (rule, way is null ? "none" : string.Join(' ', way)));
    }

    [Fact]
    public void A_press_during_a_cut_is_dropped_and_undo_brings_the_cut_blocks_back()
    {
        using var play = new SolidPlay<HeightAdjustmentController>("heightadjustment", Keys("3", "1x2"));
        play.Press("button button", 0.1f);
        play.Wait(1);
        // 3 + 2 = 5 is cut to 1; had the second press counted, the height would be 3.
        Assert.Equal(1, play.Game.blockStructures[0].CurrentHeight);
        play.Press("undo");
        Assert.Equal(3, play.Game.blockStructures[0].CurrentHeight);
    }

    [Fact]
    public void A_slow_click_on_undo_takes_back_one_press()
    {
        using var play = new SolidPlay<HeightAdjustmentController>("heightadjustment", Keys("0", "1x1"));
        play.Press("button button");
        // The button is held for 0.3 seconds, yet the height may only fall from 2 to 1.
        play.Make(Gesture.Hold(play.Game.UndoButton!.Node.CanvasCentre, 0.3f));
        Assert.Equal(1, play.Game.blockStructures[0].CurrentHeight);
    }

    [Fact]
    public void Skip_and_restart_are_locked_from_the_winning_press_on()
    {
        using var play = new SolidPlay<HeightAdjustmentController>("heightadjustment", Keys("3", "1x1"));
        play.Wait(10);
        Assert.True(play.Player.OffersButtons);
        // No waiting after the press, so the lock must hold at once and not only after the
        // animation.
        play.Press("button", 0);
        Assert.False(play.Player.OffersButtons);
    }

    private static string Keys(string blocks, string button) =>
        $"\"blocks\": [\"9\", \"{blocks}\"], \"buttons\": [\"{button}\"], \"answerHeight\": 4";
}
