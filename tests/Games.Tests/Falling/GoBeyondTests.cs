/*
 * Covers how groups fall after a tap, when the result counts as a road, and how play treats a
 * wrong one. Board cases build a question, take out the named groups in order and compare the
 * whole heap as text. The play test goes through GoBeyondController, where spent taps and undo
 * matter too.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.GoBeyond;

namespace Brelvox.Tests.Falling;

public sealed class GoBeyondTests
{
    /// <summary>
    /// In these cases the verdict is true exactly when the third row is full and nothing lies above
    /// it. A group moves only as a whole: in "0,0,0/1,0,1/2,0,3/2,0,3" taking 2 frees the left 1,
    /// but the right 1 still rests on 3, so both stay.
    /// </summary>
    [Theory]
    [InlineData("the road is uncovered", "3,1,1/3,3,1/2,4,5/2,4,5", "1 3", "000/000/245/245", true)]
    [InlineData("a block stands on the road", "3,1,1/3,3,1/2,4,5/2,4,5", "1", "300/330/245/245", false)]
    [InlineData("a block falls into the gap", "0,0/1,0/2,3/4,3", "2", "00/00/13/43", true)]
    [InlineData("a gap below the road does no harm", "0,0/0,0/1,1/2,3", "2", "00/00/11/03", true)]
    [InlineData("a gap in the road", "0,0/0,0/1,2/3,2", "3", "00/00/02/12", false)]
    [InlineData("cells apart go together", "1,0,1/0,0,0/2,2,2/2,2,2", "1", "000/000/222/222", true)]
    [InlineData("cells apart hang on each other", "0,0,0/1,0,1/2,0,3/2,0,3", "2", "000/101/003/003", false)]
    [InlineData("groups that hold each other fall together", "1,1/1,2/1,1/3,3", "3", "00/11/12/11", false)]
    [InlineData("the first tap lets go what hovered", "1,1/0,0/0,0/2,3", "3", "00/00/11/20", true)]
    public void Groups_fall_whole_and_the_road_is_judged(string rule, string rows, string taps, string end, bool isRoad)
    {
        // The number of taps also becomes the question's count, so no tap is left when the road is
        // judged.
        var moves = Array.ConvertAll(taps.Split(' '), int.Parse);
        var board = new GoBeyondBoard(Question(rows, moves.Length));
        Assert.All(moves, move => Assert.True(board.Apply(move)));
        var grid = board.Heap.Grid;
        var heap = string.Join(
            '/',
            grid.Cells.Select(cell => board.Heap[cell]).Chunk(grid.Columns).Select(row => string.Concat(row))
        );
        Assert.Equal((rule, end, isRoad), (rule, heap, board.IsSolved));
    }

    [Fact]
    public void A_road_counts_only_when_every_tap_is_used()
    {
        // Taking group 1 leaves the full row "2,3", yet one of the two taps is unspent.
        var board = new GoBeyondBoard(Question("1,1/2,3", 2));
        board.Apply(1);
        Assert.False(board.IsSolved);
    }

    [Theory]
    [InlineData(Stage.normal)]
    [InlineData(Stage.dungeon)]
    public void A_wrong_road_stays_until_it_is_taken_back(Stage stage)
    {
        using var play = new HandPlay<GoBeyondController>("gobeyond", Question("1,1/2,3", 1), stage: stage);
        var (game, player) = (play.Game, play.Player);
        // The tap on 2 spends the only tap, so the one on 1 must change nothing: groups 1 and 3
        // remain, and neither a right nor a wrong answer is recorded.
        foreach (var group in (int[])[2, 1])
        {
            game.OnClickedElement(group);
            player.Steps(60);
        }
        Assert.Equal(("1,3", 0, 0), (game.Board.Key, player.Right, player.Wrong));
        play.Tap(game.UndoButton!.Node, frames: 30);
        Assert.Equal(("1,2,3", 1), (game.Board.Key, game.Board.TapsLeft));
    }

    private static JsonMap Question(string rows, int count) =>
        new()
        {
            ["sortingnum"] = 5L,
            ["count"] = (long)count,
            ["board"] = rows.Split('/').ToList<object?>(),
        };
}
