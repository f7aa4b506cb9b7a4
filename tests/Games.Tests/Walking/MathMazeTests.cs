/*
 * Checks the maze where tiles change a carried number and the goal's door opens only at 0. Solves
 * compares the way found on a board of one row, and MathMazeCell is tried alone for reading and
 * overflow. Two plays tap tiles to see what the closed door does to the walker, the score and the
 * buttons.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MathMaze;
using Games.Tiles;

namespace Brelvox.Tests.Walking;

public class MathMazeTests
{
    private const string Row = """["00-10", "20-10", "20-30"]""";

    /// <summary>
    /// 2 * 3 - 6 is 0 and opens the door; 2 + 3 - 6 is -1 and does not. The goal's own sum counts
    /// too, so g-1 turns 1 into 0. +10 is read as +1, which makes 1 + 1 - 2 come to 0.
    /// </summary>
    [Theory]
    [InlineData("sums are done in the order of the way", "s2,*3,-6,g", true)]
    [InlineData("another number does not open the door", "s2,+3,-6,g", false)]
    [InlineData("the start may be below 0", "S-3,+1,+2,G", true)]
    [InlineData("0 and e do nothing", "s1,0,e,g-1", true)]
    [InlineData("a number has one digit", "s1,+10,-2,g", true)]
    [InlineData("no tile counts twice", "s4,-1,-1,g", false)]
    [InlineData("the way ends at the goal", "s1,g,-1,e", false)]
    public void Solves(string rule, string row, bool wins) =>
        Assert.Equal(
            (rule, wins ? "1-0 2-0 3-0" : "none"),
            (rule, HandMade.Solution("mathmaze", $$"""{"board": ["{{row}}"], "path": {{Row}}}"""))
        );

    [Theory]
    [InlineData("s*2")]
    [InlineData("/2")]
    public void Says_what_cannot_be_read(string cell) => Assert.Throws<FormatException>(() => MathMazeCell.Read(cell));

    /// <summary>
    /// 2^30 times 4 is 2^32, which is 0 in 32 bits and would open the door, so the result has to
    /// stop at the largest int.
    /// </summary>
    [Fact]
    public void A_huge_number_does_not_wrap_round_to_0() =>
        Assert.Equal(int.MaxValue, MathMazeCell.Read("*4").Calculation(1 << 30));

    [Fact]
    public void The_closed_door_sends_the_walker_one_step_back_and_is_no_wrong_answer()
    {
        var question = Json.TryParseMap("""{"board": ["s3,-1", "-2,g"], "path": ["00-10", "10-11", "10-01", "01-11"]}""")!;
        using var play = new MazePlay<MathMazeController>("mathmaze", question);
        void Tap(string tile)
        {
            play.Player.Make(Gesture.Tap(play.Game.Field.Child(tile)!.CanvasCentre));
            play.Wait(2);
        }
        // No path joins 0-0 and 0-1, so the first tap does nothing. 3 - 1 leaves 2 at 1-0, and the
        // door sends the walker back there with that number. Then 2 - 2 over the slanted path
        // opens it.
        Tap("0-1");
        Tap("1-0");
        Tap("1-1");
        var board = play.Game.Board;
        Assert.Equal((new TilePosition(1, 0), 2, 1), (board.PlayerPos, board.CurrentNumber, play.Game.UndoSteps));
        Tap("0-1");
        Tap("1-1");
        Assert.Equal((1, 0), (play.Player.Right, play.Player.Wrong));
    }

    [Fact]
    public void Time_that_runs_out_at_the_closed_door_leaves_the_buttons_locked()
    {
        var question = Json.TryParseMap("""{"board": ["s3,g"], "path": ["00-10"]}""")!;
        using var play = new MazePlay<MathMazeController>("mathmaze", question, seconds: 1.2f);
        // The door is reached with 3 in hand, and time ends before the walker is sent back, so the
        // board still stands on the goal.
        play.Tap("1-0", pause: 0);
        Assert.True(play.Player.WaitUntil(() => play.Player.IsOver));
        Assert.True(play.Game.Board.IsGoal);
        play.Wait(2);
        Assert.False(play.Player.OffersButtons);
    }
}
