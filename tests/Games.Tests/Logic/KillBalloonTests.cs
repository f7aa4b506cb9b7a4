/*
 * Checks a puzzle in which a set number of arrows must burst all balloons on a five by five board.
 * Rule judges placed arrows without the game; the other tests play it through ArcheryPlay, putting
 * and carrying arrows, pressing go and comparing what is placed with the stock.
 */
using System.Numerics;
using Games.Archery;
using Games.KillBalloon;
using Games.Kit;

namespace Brelvox.Tests.Logic;

public sealed class KillBalloonTests
{
    /// <summary>
    /// The balloons are in cells 0, 1, 2, 14 and 19.
    /// </summary>
    private const string Corner = "11100 00000 00001 00001 00000";

    /// <summary>
    /// A move names a direction and a cell, and the arrow flies to the edge. UpLeft@18 passes 12
    /// and 6 and bursts 0; UpRight@20 passes 16, 12 and 8 and so misses 7.
    /// </summary>
    [Theory]
    [InlineData("an arrow flies on through balloons and gaps", "10110 00000 00000 00000 00000", 1, "Left@4", true)]
    [InlineData("it bursts nothing behind it", "10001 00000 00000 00000 00000", 1, "Left@2", false)]
    [InlineData("nor in the row above", "00001 10000 00000 00000 00000", 1, "Left@6", false)]
    [InlineData("up and left", "10000 00000 00100 00000 00000", 1, "UpLeft@18", true)]
    [InlineData("a diagonal misses the cells beside it", "00001 00100 00000 00000 00000", 1, "UpRight@20", false)]
    [InlineData("it passes another arrow", "10000 00100 00000 00000 00000", 2, "Up@20 UpRight@15", true)]
    [InlineData("every arrow must be placed", "10000 00000 00000 00000 00000", 2, "Up@20", false)]
    [InlineData("though one may burst nothing", "10000 00000 00000 00000 00000", 2, "Up@20 Left@10", true)]
    public void Rule(string rule, string cells, int count, string moves, bool solves)
    {
        var board = new KillBalloonRules().Read(ArcheryPlay.Question(cells, $"\"count\": {count}"));
        Assert.Equal((rule, solves), (rule, ArcheryPlay.Solves(board, moves)));
    }

    [Fact]
    public void An_arrow_that_is_not_on_a_free_cell_is_in_the_stock()
    {
        using var play = new ArcheryPlay("killballoon", ArcheryPlay.Question(Corner, "\"count\": 2"));
        void Expect(string placed, int stock) => Assert.Equal((placed, stock), (play.Placed, play.Game.ArrowCount!.Count));

        // Cell 0 holds a balloon, so the arrow returns to the stock.
        play.Put(Piece.Up, 0);
        Expect("", 2);
        play.Put(Piece.Up, 10);
        play.Put(Piece.Left, 10);
        Expect("Left@10", 1);
        // One arrow is still in the stock, so this starts no try and the arrow can be moved
        // afterwards. The tap does not take it off either.
        play.Go();
        play.Player.Make(Gesture.Tap(play.At(10)));
        play.Carry(play.At(10), play.At(11));
        Expect("Left@11", 1);
        play.Put(Piece.Up, 12);
        // The stock is empty by now, so nothing is placed.
        play.Put(Piece.Up, 13);
        Expect("Left@11 Up@12", 0);
        play.Carry(play.At(11), play.At(12));
        Expect("Left@12", 1);
        // Ends beyond the last row, off the board, which puts the arrow back.
        play.Carry(play.At(12), play.At(22) - new Vector2(0, 130));
        Expect("", 2);
    }

    [Fact]
    public void After_a_wrong_try_the_balloons_are_whole_and_the_arrows_can_be_moved()
    {
        using var play = new ArcheryPlay("killballoon", ArcheryPlay.Question(Corner, "\"count\": 2"));
        (BalloonLook, BalloonLook) Looks() => (play.Game.Cells[0].Balloon!.Look, play.Game.Cells[14].Balloon!.Look);
        // Left@3 bursts 0 to 2, but Up@23 meets no balloon, so 14 and 19 survive and smile.
        play.Put(Piece.Left, 3);
        play.Put(Piece.Up, 23);
        play.Go();
        play.Player.Steps(50);
        Assert.Equal((BalloonLook.Broken, BalloonLook.Smile), Looks());
        // The try is still being shown, so this move must have no effect. The same move counts
        // below, where the arrow from 24 bursts 19 and 14.
        play.Carry(play.At(23), play.At(24));
        play.Player.WaitUntil(() => play.Game.IsReady);
        Assert.Equal((BalloonLook.Whole, BalloonLook.Whole), Looks());
        Assert.Equal("Left@3 Up@23", play.Placed);

        play.Carry(play.At(23), play.At(24));
        play.Go();
        play.Player.Steps(90);
        Assert.Equal((1, 0), (play.Player.Right, play.Player.Wrong));
    }
}
