/*
 * Checks the sticky-block maze on the bare board, where moves are applied and the attached pieces
 * counted, and in a played game, where the drawn joints are counted too. A maze is a list of rows
 * with cells parted by commas: s is the start, b a block, | a wall on the right of its cell and _
 * a wall below it. The walker counts as attached, so a count of 1 means that nothing has stuck.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.AdhesionMaze;

namespace Brelvox.Tests.Pushing;

public class AdhesionMazeTests
{
    [Theory]
    [InlineData("a chain sticks whole", """["s,.,b,b"]""", "Right", 3, true)]
    [InlineData("nothing sticks through a wall", """["s,.|,b"]""", "Right", 1, true)]
    [InlineData("nor across a corner", """["s,.,.", ".,.,b"]""", "Right", 1, true)]
    [InlineData("a block at the edge stops all", """["s,.,b", "b,.,."]""", "Right Right", 2, false)]
    [InlineData("so does a wall before a block", """["s,.,b_", ".,.,."]""", "Right Down", 2, false)]
    [InlineData("no wall may come between two side by side", """["s,.,b", ".,.|,."]""", "Right Down", 2, false)]
    [InlineData("nor between two above each other", """["s,.,._", ".,b,."]""", "Right Right", 2, false)]
    [InlineData("a wall beside the group is passed", """["s,.,b", ".|,.,."]""", "Right Down", 2, true)]
    [InlineData("a block beside the start is loose at first", """[".,s,b"]""", "Left", 1, true)]
    public void Moves(string rule, string maze, string moves, int attached, bool isLastAllowed)
    {
        var board = new AdhesionMazeBoard(Json.TryParseMap($$"""{"maze": {{maze}}}""")!);
        // ToList runs the moves in order before anything is compared, and only the answer to the
        // last one counts.
        var allowed = moves.Split(' ').Select(Enum.Parse<Direction>).Select(board.Apply).ToList();
        Assert.Equal((rule, attached, isLastAllowed), (rule, board.ListAttachedBlocks.Count, allowed[^1]));
    }

    [Fact]
    public void A_block_added_from_afar_moves_along_once_and_stays_loose_in_an_earlier_copy()
    {
        var board = new AdhesionMazeBoard(Json.TryParseMap("""{"maze": ["s,.,.,b,.,."]}""")!);
        var earlier = (AdhesionMazeBoard)board.Copy();
        // Entry 1 is the block in cell 3, since entry 0 is the walker. Though added twice, it goes
        // one cell, from 3 to 4.
        board.AddBlock(1);
        board.AddBlock(1);
        board.Apply(Direction.Right);
        Assert.Equal([1, 4], board.Cells);
        Assert.False(earlier.IsAttached(1));
    }

    [Fact]
    public void Undo_loosens_what_stuck_and_keeps_the_dough_between_loose_blocks()
    {
        using var play = new MazePlay<AdhesionMazeController>("adhesionmaze", """["s,.,b,b", ".,.,.,.", "b,.,.,."]""");
        int Connectors() =>
            play.Game.Node.Find("dough")!.Children.SelectMany(tile => tile.Children).Count(arm => arm.Scale.X == 1);
        Assert.Equal(2, Connectors());
        play.Press("right right");
        // The first press joins three pieces in a row: two joints with two arms each make 4. The
        // second is refused at the edge, so one undo step remains.
        Assert.Equal((4, 1), (Connectors(), play.Game.UndoSteps));
        play.Press("undo");
        Assert.Equal((2, 1), (Connectors(), play.Game.Board.ListAttachedBlocks.Count));
    }
}
