/*
 * Tests arrows, rocks and bombs on a five by five board of balloons. Rule solves boards without a
 * scene, while the other tests put pieces into a running game through ArcheryPlay. Cells are
 * numbered row by row from 0, and a move such as Left@4 names a piece and its cell.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.SuperKillBalloon;

namespace Brelvox.Tests.Logic;

public sealed class SuperKillBalloonTests
{
    /// <summary>
    /// In the cell digits 1 is a balloon, 2 a rock and 3 a bomb. In the rock case with a placed
    /// bomb, the arrow from 14 hits the bomb at 12, whose blast sets off 6 diagonally, and that one
    /// reaches the balloon at 1.
    /// </summary>
    [Theory]
    [InlineData("a rock stops an arrow", "10200 00000 00000 00000 00000", 0, "Left@4", false)]
    [InlineData("a bomb does not", "10030 00000 00000 00000 00000", 0, "Left@4", true)]
    [InlineData("a blast takes sides and corners", "00000 01110 01310 01010 00000", 0, "Up@22", true)]
    [InlineData("but nothing two cells away", "00000 00000 10300 00000 00000", 0, "Up@22", false)]
    [InlineData("nor across the board's edge", "00000 00001 30000 00000 00000", 0, "Up@20", false)]
    [InlineData("bombs set off their neighbours", "10000 03000 00300 00000 00000", 0, "Up@22", true)]
    [InlineData("a blast gets behind a rock", "01000 23200 00000 00000 00000", 1, "Bomb@12 Left@14", true)]
    [InlineData("a bomb that is not hit stays whole", "10000 00000 00000 00000 00000", 1, "Bomb@6 Up@24", false)]
    public void Rule(string rule, string cells, int bombs, string moves, bool solves)
    {
        var board = new SuperKillBalloonRules().Read(Question(cells, 1, bombs));
        Assert.Equal((rule, solves), (rule, ArcheryPlay.Solves(board, moves)));
    }

    [Fact]
    public void A_piece_sends_one_of_the_other_kind_back_to_its_stock()
    {
        using var play = new ArcheryPlay("superkillballoon", Question("10000 00000 00000 00000 00000", 1, 1));
        // There is one piece of each kind, so the counts show whether the replaced one came back.
        play.Put(Piece.Bomb, 12);
        play.Put(Piece.Up, 12);
        Assert.Equal(("Up@12", 0, 1), (play.Placed, play.Game.ArrowCount!.Count, play.Game.BombCount!.Count));
        play.Put(Piece.Bomb, 12);
        Assert.Equal(("Bomb@12", 1, 0), (play.Placed, play.Game.ArrowCount.Count, play.Game.BombCount.Count));
    }

    [Fact]
    public void The_verdict_waits_for_a_long_chain_of_bombs()
    {
        // The arrow from 8 hits the bomb at 3, and the blasts run round the edge by 2, 1, 5, 10,
        // 15, 21, 22 and 23 to the balloon at 24.
        using var play = new ArcheryPlay("superkillballoon", Question("33330 30000 30000 30000 03331", 1, 0));
        var balloon = play.Game.Cells[24].Balloon!;
        play.Put(Piece.Up, 8);
        play.Go();
        Assert.True(play.Player.WaitUntil(() => balloon.Look != BalloonLook.Whole));
        // At the moment of the bang no verdict may have been given yet.
        Assert.Equal((BalloonLook.Bang, 0), (balloon.Look, play.Player.Right));
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }

    private static JsonMap Question(string cells, int arrows, int bombs) =>
        ArcheryPlay.Question(cells, $"\"arrow_cnt\": {arrows}, \"bomb_cnt\": {bombs}");
}
