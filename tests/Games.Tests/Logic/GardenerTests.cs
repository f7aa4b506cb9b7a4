/*
 * Checks a puzzle in which cells with the same number form a group that gets or loses its coins
 * together, and each line needs exactly one coin. Rule taps the board alone and compares coins and
 * verdict; the dungeon test taps the running game and reads one bubble for each row.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.Gardener;
using Games.Kit;

namespace Brelvox.Tests.Logic;

public sealed class GardenerTests
{
    /// <summary>
    /// Coins are shown as one digit per cell. The same three rows are solved at level 5, with one
    /// coin in each, but not at level 6, where the first column holds three and the others none.
    /// </summary>
    [Theory]
    [InlineData("a group blooms also where it lies apart", "1,2,3 4,5,1", 1, "0", "100001", true)]
    [InlineData("any of its cells takes the coins off", "1,2,3 4,5,1", 1, "0 5", "000000", false)]
    [InlineData("a marked cell takes no tap", "1,2,3 4,5,1*", 1, "5", "000000", false)]
    [InlineData("but follows its group", "1,2,3 4,5,1**", 1, "0", "100001", true)]
    [InlineData("too many is not enough", "1,1,3 4,5,6", 1, "0 3", "110100", false)]
    [InlineData("up to level 5 only rows count", "1,2,3 1,4,5 1,6,7", 5, "0", "100100100", true)]
    [InlineData("from level 6 columns too", "1,2,3 1,4,5 1,6,7", 6, "0", "100100100", false)]
    [InlineData("and all lines fit", "1,2,3 4,5,6 7,8,9", 6, "1 3 8", "010100001", true)]
    public void Rule(string rule, string rows, int level, string taps, string coins, bool isSolved)
    {
        var board = new GardenerBoard(Question(rows, level));
        board.Try(taps);
        var shown = string.Concat(board.Grid.Cells.Select(cell => board.GetSelected(cell) ? 1 : 0));
        Assert.Equal((rule, coins, isSolved), (rule, shown, board.IsSolved));
    }

    [Fact]
    public void In_a_dungeon_the_coins_stay_and_the_bubbles_tell_how_each_line_stands()
    {
        using var play = new HandPlay<GardenerController>("gardener", Question("1,1,3 4,5,6", 1), stage: Stage.dungeon);
        var (game, player) = (play.Game, play.Player);
        void Tap(int cell, int frames = 15)
        {
            player.Make(Gesture.Tap(game.TargetElements[cell].Node.CanvasCentre));
            player.Steps(frames);
        }

        // Cells 0 and 1 share a group, so row 0 gets two coins and its bubble says false. Tapping
        // 1 takes both off, and a row without coins shows null.
        Tap(0);
        Tap(3);
        Assert.Equal([false, true], game.Bubbles.Select(bubble => bubble.IsCorrect));
        Tap(1);
        Assert.Equal([null, true], game.Bubbles.Select(bubble => bubble.IsCorrect));
        // No frames pass here, so the buttons must be gone at once, before the answer is scored.
        Tap(2, frames: 0);
        Assert.False(player.OffersButtons);
        player.Steps(40);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }

    /// <summary>
    /// The count is given as text and the level as a number.
    /// </summary>
    private static JsonMap Question(string rows, long level) =>
        new()
        {
            ["level"] = level,
            ["count"] = "1",
            ["board"] = rows.Split(' ').ToList<object?>(),
        };
}
