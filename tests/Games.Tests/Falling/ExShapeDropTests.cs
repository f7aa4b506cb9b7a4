/*
 * Checks the pond rules of this variant of the block game and its undo. Board cases tilt once to
 * the right and print each block's first cell, with "~" once it has sunk; the play test compares
 * the scene before and after undo.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ExShapeDrop;

namespace Brelvox.Tests.Falling;

public class ExShapeDropTests
{
    /// <summary>
    /// In "p1,p2,g,0" block 2 is nearer the right edge and sinks at 2, after which block 1 passes
    /// over it to 3. ShapeDropBoard leaves both in the pond for the same row.
    /// </summary>
    [Theory]
    [InlineData("a filled pond is floor", "p1,p2,g,0", "3 2~")]
    [InlineData("the next block takes the next pond", "p1,p2,g,g", "3~ 2~")]
    [InlineData("a half-filled pond is too small", "p1,p1,p2,g,g,0", "4 3~")]
    public void A_tilt_to_the_right_leaves_the_blocks(string rule, string row, string mainCells)
    {
        var board = new ExShapeDropBoard(Question(row));
        board.Apply(Direction.Right);
        Assert.Equal(
            (rule, mainCells),
            (rule, string.Join(' ', board.Blocks.Select(block => block.Cells[0] + (block.HasSunk ? "~" : ""))))
        );
    }

    [Fact]
    public void A_board_without_blocks_is_solved_by_the_first_tilt() =>
        Assert.Single(new ExShapeDropBoard(Question("0,g")).Solve()!);

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void Undo_opens_the_pond_again(float pause)
    {
        // Block 2 already lies at the right edge, so the tilt moves only block 1.
        using var play = new MazePlay<ExShapeDropController>("exshapedrop", Question("p1,g,0", "0,0,0", "0,0,p2"));
        var (block, bed) = (play.Game.Node.Find("block 1")!, play.Game.Node.Find("flower bed")!);
        play.Press("right", pause);
        play.Press("undo");
        Assert.Equal((true, false), (block.IsActive, bed.IsActive));
        play.Press("right");
        Assert.Equal((false, true), (block.IsActive, bed.IsActive));
    }

    private static JsonMap Question(params string[] rows) => new() { ["board"] = rows.ToList<object?>() };
}
