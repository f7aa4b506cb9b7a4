/*
 * Checks which turns of the box let the blocks fall out, which boards are refused, and that a long
 * fall inside the box keeps its picture. Each test passes its rows through Question, which keeps
 * only the digits as one flat list; the spaces are there for the reader.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.TurnBlocks;

namespace Brelvox.Tests.Falling;

public class TurnBlocksTests
{
    /// <summary>
    /// Only the leaving of group 2 solves the board. In the first case a right turn makes the right
    /// side the bottom, and 2 falls along its row through the gap at the end.
    /// </summary>
    [Theory]
    [InlineData("a right turn brings the right side down", "1111 1001 1200 1111", "Right")]
    [InlineData("a left turn the left one", "1111 1001 0021 1111", "Left")]
    [InlineData("nothing falls before the first turn", "1111 1200 1001 1111", "Right")]
    [InlineData("a bar does not fit through crosswise", "1011 1221 1001 1111", "none")]
    [InlineData("cells that do not touch hold each other", "11111 12300 11111 13111 11111", "none")]
    [InlineData("what lies in the way falls out first", "11111 12340 11111 11111 11111", "Right")]
    [InlineData("another group's leaving solves nothing", "11111 13000 11111 12001 11111", "none")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("turnblocks", Json.Write(Question(rows)))));

    /// <summary>
    /// The last case has 17 digits, which fill no square.
    /// </summary>
    [Theory]
    [InlineData("111 120 111")]
    [InlineData("1111 1301 1001 1111")]
    [InlineData("1111 1201 1001 11111")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => new TurnBlocksBoard(Question(rows)));

    [Fact]
    public void A_block_that_falls_far_but_stays_in_the_box_keeps_its_picture()
    {
        // Block 3 falls five cells, from column 0 to the wall in column 6, and block 2 falls two.
        // Both stay inside, so two pieces must remain.
        var question = Question("1111111 3000001 1111111 1200111 1111111 1111111 1111111");
        using var play = new MazePlay<TurnBlocksController>("turnblocks", question);
        Gesture.Tap(play.Game.Buttons[Turn.Right].Node.CanvasCentre).Make(World.Current.Input, World.Current.Step);
        play.Wait(3);
        Assert.Equal(2, play.Game.Node.AllBelow<TurnBlocksPiece>().Count());
    }

    private static JsonMap Question(string rows) =>
        new() { ["board"] = rows.Where(char.IsDigit).Select(digit => (object?)(long)(digit - '0')).ToList() };
}
