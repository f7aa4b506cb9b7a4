/*
 * Checks the puzzle in which blocks are dragged to their holes. A capital is a block, the same
 * small letter its hole, X an obstacle, * a free cell and s a gap that cannot be crossed. The
 * solver's number of drags tests the rules, and strokes in a played game test how drags become
 * undo steps.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MovingBlock;

namespace Brelvox.Tests.Pushing;

public sealed class MovingBlockTests
{
    /// <summary>
    /// Null means that there is no solution. In the seventh case A has to clear the way for B, but
    /// stops for good in its own hole in cell 1 and still bars it.
    /// </summary>
    [Theory]
    [InlineData("each block has its hole", "*A,*|,b a,s,*B", 2)]
    [InlineData("one drag goes round corners", "*A,* s,a", 1)]
    [InlineData("a wall stops it", "*A|,a", null)]
    [InlineData("from both sides", "a_ *A", null)]
    [InlineData("so does a gap", "*A,s,a", null)]
    [InlineData("a block may cross another's hole", "*A,b,a s,*B,s", 2)]
    [InlineData("but is caught by its own", "b,a,*A,*B", null)]
    [InlineData("an obstacle has to make way", "*A,*X,a s,*,s", 2)]
    [InlineData("it can leave a gap", "a,*A,s sX,s,s", 1)]
    [InlineData("one that starts in its hole is locked", "*B,aA,b s,*,s", null)]
    public void Takes(string rule, string rows, int? drags) =>
        Assert.Equal((rule, drags), (rule, new MovingBlockBoard(Question(rows)).Solve()?.Count));

    [Fact]
    public void A_drag_is_one_undo_step_and_one_that_gets_nowhere_is_none()
    {
        using var play = new HandPlay<MovingBlockController>("movingblock", Question("*A,*,a,* *B|,*,s,b"));
        var (game, player) = (play.Game, play.Player);
        var block = game.Blocks[0];
        void Drag(params int[] cells)
        {
            player.Make(Gesture.Stroke(0.1f * cells.Length, Array.ConvertAll(cells, game.OnCanvas)));
            player.Steps(10);
        }

        // The first drag ends where it began and the second meets the wall beside cell 4, so
        // neither counts as a step.
        Drag(0, 1, 0);
        Drag(4, 5);
        Assert.Equal((0, 4, 0), (block.HoleId, game.Blocks[1].HoleId, game.UndoSteps));
        // The stroke aims at cell 3, but A is caught by its hole in cell 2 and cannot be dragged
        // out again. Only undo frees it.
        Drag(0, 3);
        Assert.Equal((2, 1), (block.HoleId, game.UndoSteps));
        Drag(2, 1);
        Assert.Equal((2, 1), (block.HoleId, game.UndoSteps));
        game.Undo();
        player.Steps(10);
        Assert.Equal((0, 0), (block.HoleId, game.UndoSteps));
        Drag(0, 1, 5);
        Assert.Equal(BlockType.A, game.Board.BlockAt(5));
    }

    /// <summary>
    /// Each space becomes the end of one quoted row and the start of the next.
    /// </summary>
    private static JsonMap Question(string rows) =>
        Json.TryParseMap($$"""{"level": 1, "blocks": ["{{rows.Replace(" ", "\",\"")}}"]}""")!;
}
