/*
 * Checks the two-floor icicle maze at three levels: solver results for tiny mazes, a board moved
 * by direct calls, and a played game with undo. A maze is a list of two floors, upper first, each
 * a list of rows with comma-separated cells, and cells are numbered row by row from 0.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.TsuraraMaze;

namespace Brelvox.Tests.Climbing;

public class TsuraraMazeTests
{
    /// <summary>
    /// In "an icicle fills it", the first Left steps on t and drops the icicle into the hole below,
    /// the second takes the stair h, and two Rights cross the filled hole to g. The rule's text is
    /// compared with itself only so that a failure names it.
    /// </summary>
    [Theory]
    [InlineData("an open hole stops", """[["s,h,.,."], [".,h,*,g"]]""", "none")]
    [InlineData("an icicle fills it", """[["h,t,s"], ["h,*,g"]]""", "Left Left Right Right")]
    [InlineData("on plain floor it stands in the way", """[["h,t,s"], ["h,.,g"]]""", "none")]
    [InlineData(
        "a second step on its cell changes nothing",
        """[["h,s,t,t,."], ["h,.,*,*,g"]]""",
        "Right Right Left Left Left Right Right Right Right"
    )]
    [InlineData("a hole in the upper floor is only a picture", """[["s,*,g"], [",,"]]""", "Right Right")]
    [InlineData(
        "each floor has walls of its own",
        """[["s|,.,g", "h,.,."], [".,.,.", "h|,.,."]]""",
        "Down Up Down Right Up Right"
    )]
    [InlineData("a stair on one floor leads nowhere", """[["s,h,g"], [".,.,."]]""", "Right Right")]
    [InlineData("a goal at the foot of a stair is reached at once", """[["s,h"], [".,hg"]]""", "Right")]
    [InlineData("a bump takes a stair that was not yet taken", """[["sh|,."], ["h,g"]]""", "Up Right")]
    [InlineData("the first start and goal count, the upper floor first", """[[".,s,g,s"], [".,s,g,g"]]""", "Right")]
    public void Solves(string rule, string floors, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("tsuraramaze", $$"""{"maze": {{floors}}}""")));

    /// <summary>
    /// In order: a single floor, floors of unequal size, and a maze without a goal.
    /// </summary>
    [Theory]
    [InlineData("""{"maze": [["s,g"]]}""")]
    [InlineData("""{"maze": [["s,g", ".,."], [".,."]]}""")]
    [InlineData("""{"maze": [["s,."], [".,."]]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("tsuraramaze", question));

    [Fact]
    public void A_penguin_that_is_placed_by_hand_passes_walls_but_not_the_edge_and_walks_on_from_there()
    {
        var board = new TsuraraMazeBoard(Json.TryParseMap("""{"maze": [["s|,t", ".,."], [".,.", ".,g"]]}""")!);
        // The first call passes the wall to cell 1 and the second stops at the edge. The calls do
        // move the penguin: Down reaches g at cell 3 only from cell 1. Being placed on t drops no
        // icicle.
        Assert.Equal([1, 1], new[] { board.GetCurrentTile(Direction.Right), board.GetCurrentTile(Direction.Right) });
        board.SwitchFloor(Floor.Lower);
        board.Apply(Direction.Down);
        Assert.Equal((true, false), (board.IsSolved, board.IsDropped(1)));
    }

    [Fact]
    public void Undo_leads_back_over_a_stair_and_waits_for_a_falling_icicle()
    {
        // The stair in the last cell has no lower end.
        using var play = new MazePlay<TsuraraMazeController>("tsuraramaze", """[["s,t,h", ".,.,h"], [".,.,h", "g,.,."]]""");
        // The short pause makes undo arrive while the icicle still falls. It is ignored, not
        // queued: the next right starts from cell 1.
        play.Press("right undo", pause: 0.2f);
        Assert.True(play.Game.Board.IsDropped(1));
        play.Press("right up down");
        Assert.Equal((Floor.Lower, 5), Place());
        play.Press("undo");
        Assert.Equal((Floor.Upper, 2), Place());
        // Three undos cover the steps 5 to 2, 2 to 1 and 1 to 0; the bump against the upper edge
        // took none.
        play.Press("undo undo");
        Assert.Equal((Floor.Upper, 0), Place());
        Assert.False(play.Game.Board.IsDropped(1));

        (Floor, int) Place() => (play.Game.Board.Floor, play.Game.Board.Player);
    }
}
