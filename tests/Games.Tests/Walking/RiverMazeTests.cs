/*
 * Checks the maze of stones joined by paths. Upright paths are bridges, open both ways; the others
 * are rivers that flow to the right at first, and a switch w turns them all. Solves lists the
 * stones on the way, the board alone is tried for refusals and unreadable questions, and SolidPlay
 * watches the frog.
 */
using Brelvox.Engine.Storage;
using Games.RiverMaze;

namespace Brelvox.Tests.Walking;

public class RiverMazeTests
{
    /// <summary>
    /// With two switches, 1-1 turns the flow left so that 0-0 can be reached, whose switch turns it
    /// back. The second visit to 1-1 turns nothing, and the swim to 2-1 goes right. The order of a
    /// path's ends does not matter, as 10-00 shows.
    /// </summary>
    [Theory]
    [InlineData("a river carries to the right", """ "maze": ["s,n,g"], "path": ["10-00", "10-20"] """, "1-0 2-0")]
    [InlineData("never against the flow", """ "maze": ["g,s"], "path": ["00-10"] """, "none")]
    [InlineData("a bridge is free both ways", """ "maze": ["g", "s"], "path": ["00-01"] """, "0-0")]
    [InlineData("a switch turns all rivers", """ "maze": ["g,s", "n,w"], "path": ["00-10", "10-11"] """, "1-1 1-0 0-0")]
    [InlineData(
        "but only at the first arrival",
        """ "maze": ["s,n,g", "w,.,."], "path": ["00-01", "00-10", "10-20"] """,
        "1-0 2-0"
    )]
    [InlineData(
        "two switches restore the flow",
        """ "maze": ["w,s,.", "n,w,g"], "path": ["00-10", "10-11", "00-01", "11-21"] """,
        "1-1 1-0 0-0 1-0 1-1 2-1"
    )]
    [InlineData("a slanted path is a river", """ "maze": ["s,.", ".,g"], "path": ["00-11"] """, "1-1")]
    [InlineData("the last start counts", """ "maze": ["s,g", "s,."], "path": ["00-10"] """, "none")]
    public void Solves(string rule, string question, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("rivermaze", $"{{{question}}}")));

    [Fact]
    public void A_refused_swim_changes_nothing()
    {
        // The stones are joined, so the refusal comes from the current alone. An equal Key shows
        // that the board was left as it was.
        var board = new RiverMazeBoard(Json.TryParseMap("""{"maze": ["g,s,n"], "path": ["00-10", "10-20"]}""")!);
        var before = board.Key;
        Assert.True(board.IsJoined(new(0, 0)) && board.BackFlow(new(0, 0)));
        Assert.False(board.Apply(new(0, 0)));
        Assert.Equal(before, board.Key);
    }

    /// <summary>
    /// In turn: no start, no paths, a path to a column the board lacks, and no maze.
    /// </summary>
    [Theory]
    [InlineData("""{"maze": ["n,g"], "path": ["00-10"]}""")]
    [InlineData("""{"maze": ["s,g"]}""")]
    [InlineData("""{"maze": ["s,g"], "path": ["00-50"]}""")]
    [InlineData("""{"path": []}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => new RiverMazeBoard(Json.TryParseMap(question)!));

    [Fact]
    public void A_swim_against_the_flow_ends_on_the_stone_where_it_began()
    {
        // 0-0 lies upstream of 1-0, so the frog must be back on its stone when the pause is over.
        using var play = new SolidPlay<RiverMazeController>("rivermaze", """ "maze": ["s,n,g"], "path": ["00-10", "10-20"] """);
        var frog = play.Game.Node.GetBelow<RiverMazePlayer>()!.Node;
        play.Press("1-0", pause: 1);
        var stone = frog.Anchored;
        play.Press("0-0", pause: 1);
        Assert.Equal(stone, frog.Anchored);
    }
}
