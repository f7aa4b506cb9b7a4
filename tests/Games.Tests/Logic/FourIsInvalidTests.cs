/*
 * Checks a puzzle in which marks are laid on a board and four equal ones in a line are a mistake.
 * The first test asks the board alone what a dropped O would spoil; the second carries marks
 * between the two drag pieces and the cells of the running game. Both start from Question.
 */
using Brelvox.Engine.Storage;
using Games.FourIsInvalid;
using Games.Kit;
using Status = Games.FourIsInvalid.Status;

namespace Brelvox.Tests.Logic;

public sealed class FourIsInvalidTests
{
    /// <summary>
    /// In the rows 0 is a hole, 1 an X and 2 an O. On "222012" an O in cell 3 closes 0 to 3, and
    /// the O in 5 is flagged as well, although an X lies between.
    /// </summary>
    [Theory]
    [InlineData("three are fine", "2201 0000 0000 0000", 2, "")]
    [InlineData("1 is the other shape", "1101 0000 0000 0000", 2, "")]
    [InlineData("a column", "0200 0000 0200 0200", 5, "1 5 9 13")]
    [InlineData("five in a row", "22022 00000 00000 00000 00000", 2, "0 1 2 3 4")]
    [InlineData("a short falling diagonal", "02000 00200 00000 00002 00000", 13, "1 7 13 19")]
    [InlineData("a short rising diagonal", "00000 00002 00020 00000 02000", 17, "9 13 17 21")]
    [InlineData("rows do not wrap", "0022 0200 0000 0000", 4, "")]
    [InlineData("a mark further along is flagged too", "222012 000000 000000 000000 000000 000000", 3, "0 1 2 3 5")]
    public void An_O_is_a_mistake(string rule, string rows, int cell, string flagged)
    {
        var mistakes = FourIsInvalidBoard.Read(Question(rows)).Mistakes(new MarkMove(Status.DroppedMaru, cell));
        Assert.Equal((rule, flagged), (rule, string.Join(' ', mistakes)));
    }

    [Fact]
    public void Marks_are_moved_replaced_and_taken_off_and_a_mistake_changes_nothing()
    {
        using var play = new HandPlay<FourIsInvalidController>("fourisinvalid", Question("2220 0000 0000 0001"));
        var (game, player) = (play.Game, play.Player);
        var (cells, o, x) = (game.Panels, game.DragPieces[0], game.DragPieces[1]);
        // The rest after the stroke lets the drop take effect before the next one starts.
        void Carry(FourIsInvalidPanelElement from, FourIsInvalidPanelElement to)
        {
            player.Make(Gesture.Stroke(0.3f, from.Node.CanvasCentre, to.Node.CanvasCentre));
            player.Make(Gesture.Rest(0.3f));
        }

        Carry(x, cells[3]);
        Carry(o, cells[5]);
        // The O would replace the X and complete 0 to 3. All four show the mistake, then both
        // marks are back where they were.
        Carry(cells[5], cells[3]);
        Assert.Equal([0, 1, 2, 3], cells.Where(cell => cell.ShowsMistake).Select(cell => cell.PanelPosition!.Value));
        player.WaitUntil(() => game.IsReady);
        Assert.Equal((Status.DroppedBatsu, Status.DroppedMaru), (cells[3].PanelStatus, cells[5].PanelStatus));

        // Cell 15 is given, so the O stays in 5. The X from 3 may replace that O, and carrying a
        // mark back to a drag piece takes it off.
        Carry(cells[5], cells[15]);
        Assert.Equal((Status.DroppedMaru, Status.Batsu), (cells[5].PanelStatus, cells[15].PanelStatus));
        Carry(cells[3], cells[5]);
        Assert.Equal((Status.Hole, Status.DroppedBatsu), (cells[3].PanelStatus, cells[5].PanelStatus));
        Carry(cells[5], o);
        Assert.Equal(Status.Hole, cells[5].PanelStatus);
    }

    /// <summary>
    /// The board is a list holding one list of rows, each a text such as "2,2,2,0".
    /// </summary>
    private static JsonMap Question(string rows) =>
        new()
        {
            ["board"] = new List<object?>
            {
                rows.Split(' ').Select(row => (object?)string.Join(',', row.ToCharArray())).ToList(),
            },
        };
}
