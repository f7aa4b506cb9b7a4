/*
 * Checks the game in which covers are folded over a panel and marks must show through their holes.
 * The first theory judges a question on a bare board; the second drags groups of marks in a live
 * game and then presses the go button. Question and Rows build the input for both, and an empty
 * text stands for no cover on that side.
 */
using Brelvox.Engine.Storage;
using Games.Filtering;
using Games.Kit;
using Games.Kit.Dots;
using Answer = Games.Filtering.Answer;

namespace Brelvox.Tests.Fitting;

public sealed class FilteringTests
{
    /// <summary>
    /// Folding swaps left and right but not top and bottom: the mark at 0,0 needs its hole at 1,0
    /// in the cover as written. Codes other than 1 can be holes too, as the 7 over the mark shows.
    /// Holes over empty places do no harm.
    /// </summary>
    [Theory]
    [InlineData("a cover is mirrored", "0,1/0,0", "", Answer.Correct)]
    [InlineData("not as it is seen", "1,0/0,0", "", Answer.LeftIsWrong)]
    [InlineData("not upside down", "0,0/0,1", "", Answer.LeftIsWrong)]
    [InlineData("holes over empty places", "1,7/1,1", "", Answer.Correct)]
    [InlineData("the right one is mirrored too", "", "0,1/0,0", Answer.Correct)]
    [InlineData("both must have the hole", "0,1/0,0", "1,0/1,1", Answer.RightIsWrong)]
    [InlineData("the left one is judged first", "0,0/0,0", "0,0/0,0", Answer.LeftIsWrong)]
    public void Every_mark_must_show_through_the_folded_covers(string rule, string left, string right, Answer answer) =>
        Assert.Equal((rule, answer), (rule, new FilteringBoard(Question("a,*/*,*", left, right)).CheckAnswer()));

    /// <summary>
    /// The group shifts by the drag's difference, whichever mark is held. From 0,0 to 1,2 would put
    /// its second mark on b at 2,2, so nothing moves.
    /// </summary>
    [Theory]
    [InlineData("the whole group follows", "1,0", "1,1", "0,1+1,1")]
    [InlineData("over a place that it leaves", "0,0", "1,0", "1,0+2,0")]
    [InlineData("not over the edge", "1,0", "0,1", "0,0+1,0")]
    [InlineData("not onto another group", "0,0", "1,2", "0,0+1,0")]
    public void A_group_moves_as_one_or_not_at_all(string rule, string from, string to, string group)
    {
        using var play = new HandPlay<FilteringController>("filtering", Question("a,a,*/*,*,*/*,*,b", "0,0,0/0,0,0/0,0,0", ""));
        var (game, player) = (play.Game, play.Player);
        var stroke = Gesture.Stroke(0.4f, game.OnCanvas(Dot.Parse(from)), game.OnCanvas(Dot.Parse(to)));
        play.Make(stroke);
        game.OnClickedGoButton();
        player.Steps(90);
        Assert.Equal((rule, group), (rule, game.Board.Groups[PanelType.PanelA].ToString()));
        // The left cover has no hole, so the answer is wrong, yet neither score changes and the
        // game is ready for another try.
        Assert.Equal((true, 0, 0), (game.IsReady, player.Right, player.Wrong));
    }

    private static JsonMap Question(string panels, string left, string right) =>
        HandMade.Complete(
            new JsonMap
            {
                ["center_panel"] = Rows(panels),
                ["left_cover"] = Rows(left),
                ["right_cover"] = Rows(right),
            }
        );

    /// <summary>
    /// Dropping empty entries makes "" an empty list; a plain split would give one empty row.
    /// </summary>
    private static List<object?> Rows(string rows) => [.. rows.Split('/', StringSplitOptions.RemoveEmptyEntries)];
}
