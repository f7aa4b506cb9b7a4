/*
 * Checks that a coloured piece fits where each square lies over a hole of its own colour. The
 * theory flips and turns the piece on a bare board and asks whether that solves it. The last test
 * drags the piece in a live game to see which square the finger holds.
 */
using Brelvox.Engine.Storage;
using Games.FitTheColorfulBlocks;
using Games.Kit;
using Games.Kit.Dots;

namespace Brelvox.Tests.Fitting;

public sealed class FitTheColorfulBlocksTests
{
    /// <summary>
    /// Quarters go clockwise, so 3 is one turn to the left: 3,1/0,2 becomes 1,2/3,0. Turning
    /// 2,1/0,3 the same way gives the right outline but the colours 1,3/2,0, so a flip is needed. A
    /// 0 in the box takes no square, and holes without a square do not matter.
    /// </summary>
    [Theory]
    [InlineData("as it lies", "1,2/0,0", "1,2", 0, false, true)]
    [InlineData("the same outline the wrong way round", "1,2/0,0", "2,1", 0, false, false)]
    [InlineData("colours turn with their squares", "1,0/2,0", "1,2", 1, false, true)]
    [InlineData("holes may be left over", "1,2/3,3", "1,2", 0, false, true)]
    [InlineData("one square over a wafer", "1,0/0,2", "1,2", 0, false, false)]
    [InlineData("turned to the left", "1,2/3,0", "3,1/0,2", 3, false, true)]
    [InlineData("colours flip with their squares", "1,2/3,0", "2,1/0,3", 0, true, true)]
    [InlineData("a turn does not stand in for the flip", "1,2/3,0", "2,1/0,3", 3, false, false)]
    [InlineData("empty rows and columns go, inside too", "1,2/0,0", "0,0,0,0/0,1,0,2", 0, false, true)]
    public void Every_square_must_lie_over_its_own_colour(
        string rule,
        string box,
        string block,
        int quarters,
        bool flips,
        bool fits
    )
    {
        var board = new FitTheColorfulBlocksBoard(
            new JsonMap { ["board"] = box.Split('/').ToList<object?>(), ["block"] = block.Split('/').ToList<object?>() }
        );
        // The flip comes before the turn; with an odd number of quarters the other order would
        // give a different pose.
        board.Apply((flips ? board.Piece.Flipped() : board.Piece).Turned(quarters));
        Assert.Equal((rule, fits), (rule, board.IsSolved));
    }

    [Fact]
    public void A_press_on_a_gap_of_the_bar_holds_the_nearest_sweet()
    {
        using var play = new HandPlay<FitTheColorfulBlocksController>(
            "fitthecolorfulblocks",
            """ "board": ["1,2", "3,3"], "block": ["1,2", "3,0"] """
        );
        var bar = play.Game.Piece;
        // The point lies 0.9 of a square below the second sweet, in the piece's empty corner. The
        // third sweet is a full square to the side and so slightly further away. Held by the
        // second, the piece lands right on 1,0; held by the third, it would not.
        var belowTheSecond = bar.PlaceOf(1) + 0.9f * (bar.PlaceOf(2) - bar.PlaceOf(0));
        play.Make(Gesture.Stroke(0.4f, bar.Node.ToCanvas(belowTheSecond), play.Game.OnCanvas(new Dot(1, 0))));
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }
}
