/*
 * Tests the miner who digs down to a treasure while rocks fall, on the bare board and in the
 * played game. Cells are counted row by row from 0; equal numbers form one rock, and 0 is the
 * block that cannot be dug. `Question` and `Outcome` build a board and put its end into words, and
 * the tests of the extended mine use them too.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.DigMaze;

namespace Brelvox.Tests.Falling;

public sealed class DigMazeTests
{
    /// <summary>Rock 2 hangs over the hollow beside rock 3, which alone holds it.</summary>
    private const string Trap = "s,.,./1,0,0/.,2,2/.,.,3/0,0,g";

    /// <summary>
    /// In `Trap`, Down digs rock 1 and he falls from cell 0 to cell 9; Right leads into the hollow
    /// at 10 without digging. The next Right digs rock 3, so rock 2 loses its hold and comes down
    /// on him. The row without moves shows that a new board settles before the first step.
    /// </summary>
    [Theory]
    [InlineData("a dig takes the whole rock and one pickaxe", "s,./1,1/0,g", "Down", "cell 2, 1 left")]
    [InlineData("he digs sideways without moving", "0,0,0/s,1,g/0,0,0", "Right", "cell 3, 1 left")]
    [InlineData("a fixed block does not break", "s,./0,g", "Down", "refused")]
    [InlineData("there is no way up", ".,./s,0/0,g", "Up", "refused")]
    [InlineData("the pickaxes run out", "s/1/2/3/g", "Down Down Down", "refused")]
    [InlineData("he falls into the treasure", "s/1/./g", "Down", "solved")]
    [InlineData("also when it falls with him", "s,./1,1/g,1/1,1/.,0", "Down", "solved")]
    [InlineData("he rides down on a falling rock", "s,./1,1/.,./0,g", "", "cell 2, 2 left")]
    [InlineData("the treasure falls on him", ".,./g,./1,1/s,1", "Right", "solved")]
    [InlineData("a rock hangs by one cell", Trap, "Down Right", "cell 10, 1 left")]
    [InlineData("and crushes him when that gives way", Trap, "Down Right Right", "crushed by 1")]
    [InlineData("what lies on a crushing rock comes too", ".,g/3,0/2,2/s,1", "Right", "crushed by 2")]
    public void Rules(string rule, string rows, string moves, string end) =>
        Assert.Equal((rule, end), (rule, Outcome(new DigMazeBoard(Question(rows)), moves)));

    /// <summary>
    /// The first row gives 2 for a rock, -1 for the fixed block and 3 for the treasure. In the
    /// second, the edge of the board on the left and the empty cell on the right both give 0.
    /// </summary>
    [Theory]
    [InlineData("1,s,g/0,0,0", "2 -1 3")]
    [InlineData("s,./0,g", "0 -1 0")]
    public void Tells_what_lies_left_below_and_right(string rows, string states)
    {
        var board = new DigMazeBoard(Question(rows));
        Assert.Equal(states, string.Join(' ', board.Moves().Select(board.GetStateNextTile)));
    }

    /// <summary>
    /// Steps without a dig are no undo points of their own. After "right down left" he stands on
    /// cell 3, and one undo leads back to cell 1, where he dug. With no dig to take back, undo
    /// leads to the start.
    /// </summary>
    [Theory]
    [InlineData("right right undo", 0, 2)]
    [InlineData("right down left undo", 1, 2)]
    [InlineData("right down left down undo", 3, 1)]
    [InlineData("right down left down undo undo undo", 0, 2)]
    public void Undo_takes_back_the_last_dig_and_all_since(string presses, int cell, int pickaxes)
    {
        using var play = new MazePlay<DigMazeController>("digmaze", Question("s,.,./1,1,0/2,0,0/0,0,g"));
        play.Press(presses);
        Assert.Equal((cell, pickaxes), (play.Game.Board.Player, play.Game.Player.PickelCount));
    }

    /// <summary>
    /// The dig that crushed him is undone, so he is back on cell 10 with its pickaxe and no wrong
    /// answer. The restart then comes 0.3 s into the same fall, and the last presses prove that
    /// input still works.
    /// </summary>
    [Fact]
    public void A_crush_is_taken_back_and_a_restart_in_mid_fall_locks_nothing()
    {
        using var play = new MazePlay<DigMazeController>("digmaze", Question(Trap));
        play.Press("down right right", pause: 2);
        Assert.Equal((10, 1, 0), (play.Game.Board.Player, play.Game.Player.PickelCount, play.Player.Wrong));
        play.Press("right", pause: 0.3f);
        play.Game.Restart();
        play.Wait(1);
        play.Press("down right");
        Assert.Equal(10, play.Game.Board.Player);
    }

    /// <summary>
    /// He falls onto the treasure without a press, so the win has to be noticed outside the
    /// handling of moves.
    /// </summary>
    [Fact]
    public void A_question_that_solves_itself_is_handed_in()
    {
        using var play = new MazePlay<DigMazeController>("digmaze", Question("s/./g"));
        play.Wait(6);
        Assert.NotEqual(0, play.Player.Right);
    }

    internal static JsonMap Question(string rows) => new() { ["maze"] = rows.Split('/').ToList<object?>(), ["pickel"] = 2L };

    /// <summary>
    /// `All` stops at the first refused move, and without moves the settled board itself is
    /// described. A crush is reported before a win.
    /// </summary>
    internal static string Outcome(DigBoard board, string moves)
    {
        if (!moves.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Direction>).All(board.Apply))
            return "refused";
        if (board.Crushers.Count > 0)
            return $"crushed by {board.Crushers.Count}";
        return board.IsSolved ? "solved" : $"cell {board.Player}, {board.PickelCount} left";
    }
}
