/*
 * Checks a puzzle in which a given number of yellow pieces must turn all blue ones. Leaves_blue
 * puts one piece on the board alone, the next test also checks which taps are taken, and the last
 * two play a miss in the running game. In the rows 1 is yellow, 2 blue, 0 empty and -1 a gap.
 */
using Brelvox.Engine.Storage;
using Games.Othello;

namespace Brelvox.Tests.Logic;

public class OthelloTests
{
    /// <summary>
    /// A run of blue turns only if a yellow piece closes it. In "0,0,2 1,0,0" the yellow piece
    /// follows by index, but in the next row, so the blue one stays.
    /// </summary>
    [Theory]
    [InlineData("three lines at once", "0,2,1 2,2,0 1,0,1", 0, 0)]
    [InlineData("a run up to the edge is not closed", "0,2,2 0,0,0 0,0,1", 0, 2)]
    [InlineData("nor round the edge", "0,0,2 1,0,0 0,0,0", 1, 1)]
    [InlineData("nor over an empty cell or a gap", "0,2,0,1 2,0,0,0 -1,0,0,0 1,0,0,0", 0, 2)]
    [InlineData("the first yellow piece ends it", "0,1,2,1 0,0,0,0 0,0,0,0 0,0,0,0", 0, 1)]
    [InlineData("a turned piece turns no others", "0,2,1 0,2,0 0,1,0", 0, 1)]
    public void Leaves_blue(string rule, string rows, int cell, int blue)
    {
        var board = new OthelloBoard(Question(rows, 1));
        board.Apply(cell);
        Assert.Equal((rule, blue), (rule, board.BlueCount));
    }

    [Fact]
    public void Every_piece_must_be_put_even_if_it_turns_nothing()
    {
        // A gap and a taken cell refuse the piece. Cell 0 turns the only blue one, yet a piece is
        // left, so the board is solved only after 8; then 7 is refused for want of pieces.
        var board = new OthelloBoard(Question("0,2,1 0,-1,0 0,0,0", 2));
        Assert.Equal(("--+", false), (board.Try("4 1 0"), board.IsSolved));
        Assert.Equal(("+-", true), (board.Try("8 7"), board.IsSolved));
    }

    [Fact]
    public void A_miss_starts_over_and_is_not_scored()
    {
        // The only piece turns nothing. After the pause it is back in the stock and cell 8 is
        // empty.
        using var play = new MazePlay<OthelloController>("othello", Question("0,2,1 0,0,0 0,0,0", 1));
        play.Tap("8", pause: 2);
        Assert.Equal((1, CellType.EMPTY, 0), (play.Game.Board.PieceCnt, play.Game.Board[8], play.Player.Wrong));
    }

    [Fact]
    public void A_restart_during_the_pause_after_a_miss_is_not_followed_by_another()
    {
        // Both pieces miss and the restart falls into the pause that follows. If the game's own
        // restart still came, it would wipe the piece in 6 during the last two seconds.
        using var play = new MazePlay<OthelloController>("othello", Question("0,2,1 0,0,0 0,0,0", 2));
        play.Tap("8 7", pause: 0.2f);
        play.Game.Restart();
        play.Wait(0.2f);
        play.Tap("6", pause: 2);
        Assert.Equal(CellType.YELLOW, play.Game.Board[6]);
    }

    private static JsonMap Question(string rows, int count) =>
        new() { ["board"] = rows.Split(' ').ToList<object?>(), ["count"] = count };
}
