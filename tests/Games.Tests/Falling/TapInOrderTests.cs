/*
 * Checks which rock may be broken next, first on the board and then in the tutorial with undo.
 * Board cases send taps as a string of cell digits; the play test taps the canvas and reads the
 * expected colour.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;
using Games.TapInOrder;

namespace Brelvox.Tests.Falling;

public sealed class TapInOrderTests
{
    /// <summary>
    /// A rock breaks when its colour is due and no rock lies below it. Colours come round to 1
    /// after 3 unless the map holds a 4: "1,2,3,1,4" wants 4 after the third tap, so cell 3 stays.
    /// </summary>
    [Theory]
    [InlineData("colour 1 begins", "1,2,3", "0", true)]
    [InlineData("no other does", "1,2,3", "1", false)]
    [InlineData("a rock below shields it", "1,2 3,1", "0", false)]
    [InlineData("until that is gone", "2,3 1,1", "20", true)]
    [InlineData("a blank below does not", "1,2 *,3", "0", true)]
    [InlineData("after 3 comes 1", "1,2,3,1", "0123", true)]
    [InlineData("but not where there is a 4", "1,2,3,1,4", "0123", false)]
    [InlineData("a rock breaks once", "1,2,3,1", "0120", false)]
    public void Breaks(string rule, string map, string taps, bool lastBreaks)
    {
        var board = new TapInOrderBoard(Question(map));
        var results = taps.Select(cell => board.Apply(cell - '0')).ToList();
        Assert.Equal((rule, lastBreaks), (rule, results[^1]));
        // Earlier taps must all break their rock, so that the verdict rests on the last one.
        Assert.DoesNotContain(false, results[..^1]);
    }

    [Fact]
    public void The_tutorial_takes_only_its_own_colour_and_an_undo_never_leaves_it_asking_for_the_wrong_one()
    {
        using var play = new HandPlay<TapInOrderController>("tapinorder", Question("2,3 1,1"), stage: Stage.easy);
        var (game, player) = (play.Game, play.Player);
        void Tap(int cell)
        {
            player.Make(Gesture.Tap(game.OnCanvas(cell)));
            player.Steps(15);
        }
        // Cell 1 holds colour 3 while 1 is due, so the rocket must not move. Cells 2 and 0 then
        // raise the expected colour to 3.
        Tap(1);
        Assert.Equal(0, game.Field.Find("rocket")!.X);
        Tap(2);
        Tap(0);
        // A child's tap lasts longer than the button's repeat, and still takes back one rock only.
        player.Make(Gesture.Hold(game.UndoButton!.Node.CanvasCentre, 0.15f));
        player.Steps(15);
        Assert.Equal(2, game.Board.Expected);
        Tap(0);
        Assert.Equal(3, game.Board.Expected);
    }

    private static JsonMap Question(string map) => new() { ["sortingnum"] = 1L, ["map"] = map.Split(' ').ToList<object?>() };
}
