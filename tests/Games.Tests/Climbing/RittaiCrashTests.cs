/*
 * Checks the rhino's maze of blocks, stairs, bridges and brick walls that fall when pushed. Most
 * rules are tried on the board alone: a row of presses is applied, and Outcome sums up the cell,
 * the level and the fallen bricks as one text. The other tests play the game, for undo and for a
 * restart during a break, and count the bricks that are still fully visible. Cells are numbered
 * row by row from 0, over all rows.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Core;
using Games.RittaiCrash;

namespace Brelvox.Tests.Climbing;

public class RittaiCrashTests
{
    /// <param name="outcome">Cell, "up" or "down", and the cells whose bricks have fallen.</param>
    [Theory]
    [InlineData("a block stops who is below", "h,x", "R", "0 down")]
    [InlineData("so does the edge", "h,x", "LUD", "0 down")]
    [InlineData("a stair leads up", "h,lr,x", "RR", "2 up")]
    [InlineData("and down", "h,lr,x", "RRLL", "0 down")]
    [InlineData("only to the block that it faces", "h,lr,x ,x,", "RD", "1 down")]
    [InlineData("nobody jumps from a block", "i, lr,x", "RD", "0 up")]
    [InlineData("a rock is in the way above", "i,s,g", "RR", "0 up")]
    [InlineData("a whole row falls at one push", ",,h r,r,r", "D", "5 down 3 4 5")]
    [InlineData("above, bricks are walked over", "i,r,r,g", "RRR", "3 up")]
    [InlineData("a stair before bricks climbs them", "h,lr,r,r", "RR", "2 up")]
    [InlineData("fallen bricks are a gap", "h,r,r,g lr,x,,", "RLDRU", "5 up 1 2")]
    [InlineData("a lone brick is no wall", "h,r,", "RR", "2 down")]
    [InlineData("the first brick of a T falls alone", "h,r,r,r ,,r,", "R", "1 down 1")]
    [InlineData("the rest of it together", ",r,r,r ,h,r,", "R", "6 down 2 3 6")]
    [InlineData("a bridge is crossed along its run", "i,b,b,g", "RRR", "3 up")]
    [InlineData("not from its side", "b,b i,x", "U", "2 up")]
    [InlineData("a lone one not at all", "i,b,g", "RR", "0 up")]
    [InlineData("the ground leads under it", "h, b,b ,", "DRD", "5 down")]
    [InlineData("the last start counts, in any case of letter", "h,I", "", "1 up")]
    public void Moves(string rule, string rows, string presses, string outcome)
    {
        var board = new RittaiCrashRules().Read(Question(rows));
        // The place in "UDLR" is cast to a Direction, so the letters have to keep the order of
        // that enum's values.
        foreach (var press in presses)
            board.Apply((Direction)"UDLR".IndexOf(press));
        Assert.Equal((rule, outcome), (rule, Outcome(board)));
    }

    /// <summary>
    /// In turn: a puzzle that is no list, rows of different lengths, and a maze without a start.
    /// </summary>
    [Theory]
    [InlineData("""{"puzzle": "h,g"}""")]
    [InlineData("""{"puzzle": ["h,g", "x"]}""")]
    [InlineData("""{"puzzle": [",g"]}""")]
    public void Says_what_cannot_be_read(string json) =>
        Assert.Throws<FormatException>(() => RittaiCrashMaze.Read(Json.TryParseMap(json)!));

    [Fact]
    public void Undo_takes_back_the_last_break_with_all_steps_since_and_never_a_step_alone()
    {
        // Seven columns with two walls, cells 2 and 9 and cells 4 and 11. The walker starts on 0.
        using var play = new MazePlay<RittaiCrashMainControllerScript>("rittaicrash", Question("h,,r,,r,,g ,,r,,r,,x"));
        // Only a step has been made, so undo changes nothing and he stays on 1.
        play.Press("right undo");
        Assert.Equal("1 down", Outcome(play.Game.Board));
        // Right breaks the first wall and enters cell 2, Right goes on to 3, Up only turns him at
        // the edge, Right breaks the second wall and Right leads to 5. Undo goes back to just
        // before the second break: cell 3, facing up, with the first wall still down.
        play.Press("right right up right right undo");
        Assert.Equal(("3 down 2 9", Direction.Up), (Outcome(play.Game.Board), play.Game.CurrentPlayer.CurrentDirection));
        Assert.Equal(2, StandingBricks(play.Game.Field));
        // The first undo takes back the other break, the second finds none left.
        play.Press("undo undo");
        Assert.Equal(("1 down", 4), (Outcome(play.Game.Board), StandingBricks(play.Game.Field)));
    }

    [Fact]
    public void A_break_that_a_restart_cuts_short_does_not_move_the_new_rhino()
    {
        using var play = new MazePlay<RittaiCrashMainControllerScript>("rittaicrash", Question("h,r,r,lr,g"));
        var start = play.Game.CurrentPlayer.Node.Anchored;
        // The restart comes 0.1 s into the break; the wait after it gives anything left over from
        // the old one time to show.
        play.Press("right", pause: 0.1f);
        play.Game.Restart();
        play.Wait(2);
        Assert.Equal((start, 2), (play.Game.CurrentPlayer.Node.Anchored, StandingBricks(play.Game.Field)));
    }

    /// <summary>
    /// A brick that is fading has an alpha below 1 and counts as fallen.
    /// </summary>
    private static int StandingBricks(Node field) =>
        field.WithAllBelow().Count(node => node.Name is "brick_side" or "brick_front" && node.Group().Alpha == 1);

    /// <summary>
    /// Without fallen bricks the join is empty, and Trim removes the blank before it: "0 down".
    /// </summary>
    private static string Outcome(RittaiCrashBoard board)
    {
        var (cell, level, broken) = board.Standing;
        var fallen = board.Maze.Grid.Cells.Where(one => board.Maze.IsBroken(one, broken));
        return $"{cell} {(level == 0 ? "down" : "up")} {string.Join(' ', fallen)}".Trim();
    }

    /// <summary>
    /// A blank ends a row, so empty cells are written as nothing between commas: "i, lr,x" is the
    /// row "i," above "lr,x".
    /// </summary>
    private static JsonMap Question(string rows) => new() { ["puzzle"] = rows.Split(' ').ToList<object?>() };
}
