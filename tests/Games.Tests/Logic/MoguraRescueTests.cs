/*
 * Checks a puzzle in which a given number of holes must join the moles into one tunnel. Judges
 * taps the board alone, the next test asks the search for the shortest tunnel, and the last plays
 * through a wrong answer. In the rows 0 is earth, 1 and 2 are moles to be joined, and 3 and 9
 * cannot be dug.
 */
using Brelvox.Engine.Storage;
using Games.MoguraRescue;

namespace Brelvox.Tests.Logic;

public class MoguraRescueTests
{
    /// <summary>
    /// Holes join by their sides only, and a mole counts as part of the tunnel: "1 5" runs from 0
    /// over 1, 2 and 5 to 8. A second tap on 7 fills it, so 1 and 4 can still be dug.
    /// </summary>
    [Theory]
    [InlineData("a tunnel leads through another mole", "2,0,1 0,0,0 0,0,1", 2, "1 5", true)]
    [InlineData("corners don't join", "2,0,0 0,0,0 0,0,1", 1, "4", false)]
    [InlineData("a hole on its own spoils it", "2,0,1 0,0,0 0,0,0", 2, "1 7", false)]
    [InlineData("a dead end does not", "2,0,1 0,0,0 0,0,0", 2, "1 3", true)]
    [InlineData("all holes must be dug", "2,0,1 0,0,0 0,0,0", 2, "1", false)]
    [InlineData("filling gives a hole back", "2,0,1 0,0,0 0,0,0", 2, "7 7 1 4", true)]
    [InlineData("a rock can't be dug", "2,9,1 0,0,0 0,0,0", 1, "1", false)]
    public void Judges(string rule, string rows, int count, string taps, bool isSolved)
    {
        var board = new MoguraRescueBoard(Question(rows, count));
        board.Try(taps);
        Assert.Equal((rule, isSolved), (rule, board.IsSolved));
    }

    /// <summary>
    /// The search does not keep to the count of 1 given here: the last board but one has no way at
    /// all, and the last needs 7, 11, 12, 13 and 17.
    /// </summary>
    [Theory]
    [InlineData("0,2,0 1,0,1 0,1,0", 1)]
    [InlineData("2,3,1 0,0,0 0,0,0", 3)]
    [InlineData("2,3,1 0,3,3 0,0,0", null)]
    [InlineData("0,0,2,0,0 0,0,0,0,0 1,0,0,0,1 0,0,0,0,0 0,0,1,0,0", 5)]
    public void Finds_the_fewest_holes(string rows, int? holes) =>
        Assert.Equal(holes, Tunnels.Fewest(new MoguraRescueBoard(Question(rows, 1)))?.Count);

    [Fact]
    public void After_a_wrong_answer_only_the_last_hole_is_filled()
    {
        using var play = new MazePlay<MoguraRescueController>("mogurarescue", Question("2,0,1 0,0,0 0,0,1", 2));
        // Hole 6 uses up the count without reaching the mole in 8. It is filled again while 1
        // stays, so 5 alone completes the tunnel, and no wrong answer is scored.
        play.Tap("1 6", pause: 2);
        Assert.Equal((true, false), (play.Game.Board.IsOpen(1), play.Game.Board.IsOpen(6)));
        play.Tap("5", pause: 2);
        Assert.Equal((1, 0), (play.Player.Right, play.Player.Wrong));
    }

    private static JsonMap Question(string rows, int count) =>
        new() { ["board"] = rows.Split(' ').ToList<object?>(), ["count"] = count };
}
