/*
 * Tests how tilting the board slides blocks, sinks them in ponds and is undone. The board cases
 * print each block's first cell, with "~" for a sunk one. The play tests follow the same moves
 * through the controller and also check the scene: the block's pose and the way the board leans.
 */
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Core;
using Games.ShapeDrop;

namespace Brelvox.Tests.Falling;

public class ShapeDropTests
{
    /// <summary>
    /// Blocks move as a whole and in more than one pass. In the third case block 1 is stuck behind
    /// block 2 at first; once that has slid to 9, block 1 can move from 0 to 2. A block sinks only
    /// when all its cells are over water, so "p1,p1,g,0,0" ends on 3.
    /// </summary>
    [Theory]
    [InlineData("the block nearer the wall goes first", """["p1,p2,0,0"]""", Direction.Right, "2 3")]
    [InlineData("a stone stops", """["0", "b", "0", "p1"]""", Direction.Up, "2")]
    [InlineData("a hook follows in the second pass", """["p1,p1,p1,0,0", "p1,p2,0,0,0"]""", Direction.Right, "2 9")]
    [InlineData("partly over water it slides on", """["p1,p1,g,0,0"]""", Direction.Right, "3")]
    [InlineData("wholly over water it stops and sinks", """["p1,p1,g,g,0"]""", Direction.Right, "2~")]
    [InlineData("one pond takes two blocks", """["p1,p2,g,0"]""", Direction.Right, "2~ 2~")]
    [InlineData("an unknown cell is floor", """["x,p7"]""", Direction.Left, "0")]
    public void A_tilt_leaves_the_blocks(string rule, string rows, Direction way, string mainCells)
    {
        var board = new ShapeDropBoard(Question(rows));
        board.Apply(way);
        Assert.Equal(
            (rule, mainCells),
            (rule, string.Join(' ', board.Blocks.Select(block => block.Cells[0] + (block.HasSunk ? "~" : ""))))
        );
    }

    /// <summary>
    /// The rows differ in length, or the board holds no block that counts. ExShapeDropBoard, by
    /// contrast, takes "0,g" and can solve it.
    /// </summary>
    [Theory]
    [InlineData("""{"board": ["p1,0", "g"]}""")]
    [InlineData("""{"board": ["p0,g"]}""")]
    [InlineData("""{"board": ["0,g"]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("shapedrop", question));

    [Fact]
    public void A_tilt_that_moves_nothing_is_a_step_for_undo()
    {
        using var play = Play("""["p1,0,0", "0,g,0", "0,0,0"]""");
        // The second tilt moves nothing, so the first undo takes back only that and leaves the
        // block on 2; the next one brings it to 0.
        play.Press("right right undo");
        Assert.Equal(2, play.Game.Board.Blocks[0].Cells[0]);
        play.Press("undo");
        Assert.Equal(0, play.Game.Board.Blocks[0].Cells[0]);
    }

    [Fact]
    public void Undo_in_mid_sinking_brings_the_whole_block_back()
    {
        using var play = Play("""["p1,g,0", "0,0,0", "0,0,p2"]""");
        var block = play.Game.Node.Find("block 1")!;
        var before = block.Local;
        // The pause is short so that undo arrives before the sinking is over.
        play.Press("right", pause: 0.15f);
        play.Press("undo");
        Assert.True(block.IsActive);
        Assert.Equal(before, block.Local);
    }

    [Theory]
    [InlineData("up", 0, 1)]
    [InlineData("right", 1, 0)]
    public void The_side_that_the_pad_points_to_goes_down_and_comes_back(string pad, int x, int z)
    {
        using var play = Play("""["p1,0", "0,b"]""");
        var pivot = play.Game.Node.Find("board pivot")!;
        var space = pivot.GetAbove<Diorama>()!;
        var side = new System.Numerics.Vector3(x, 0, z);
        var seen = space.ToCanvas(side) - space.ToCanvas(default);
        // Rounding removes tiny remainders, which would otherwise give a sign of 1 or -1 where 0
        // is expected.
        Assert.Equal((x, z), (Math.Sign(MathF.Round(seen.X)), Math.Sign(MathF.Round(seen.Y))));
        play.Press(pad, pause: 0.1f);
        // A negative Y after the turn means that this side has dipped.
        Assert.True(System.Numerics.Vector3.Transform(side, pivot.Rotation).Y < -0.1f);
        play.Wait(1);
        Assert.Equal(default, pivot.Angles);
    }

    private static MazePlay<ShapeDropController> Play(string rows) => new("shapedrop", Question(rows));

    private static JsonMap Question(string rows) => Json.TryParseMap($$"""{"board": {{rows}}}""")!;
}
