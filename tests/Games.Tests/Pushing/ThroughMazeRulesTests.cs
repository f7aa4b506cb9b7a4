/*
 * Tests the rules of the through maze without a running game: which piece can leave which maze, on
 * which side, and which questions are refused. Question joins a piece type and rows parted by
 * spaces into JSON text, which goes to the solver or, through Read, into a board.
 */
using Brelvox.Engine.Storage;
using Games.ThroughMaze;

namespace Brelvox.Tests.Pushing;

public class ThroughMazeRulesTests
{
    [Theory]
    [InlineData("touching the border is enough when the rest can follow", 1, "bbbb bs.. bbbb", "Right")]
    [InlineData("every cell needs its straight way out", 3, "bbbbb bs..b b.... bbbbb", "none")]
    [InlineData("the anchor may lie on a block", 7, "bbbbbb bB.... b..... bbbbbb", "Right Right")]
    [InlineData("a piece on the border leaves only after a step", 0, "bbb b.s bbb", "Left Right")]
    [InlineData("the last start counts", 0, "bbbb bs.. bbbb bs.b bbbb", "none")]
    public void Solves(string rule, int type, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("throughmaze", Question(type, rows))));

    [Fact]
    public void In_a_corner_the_piece_leaves_sideways()
    {
        var board = Read(0, "bbb bbs bb.");
        // A push over the edge is no step, even at the border. The step down ends in the corner,
        // where GoalDir names the right side and not the bottom.
        Assert.False(board.Apply(Core.Direction.Right));
        Assert.True(board.Apply(Core.Direction.Down));
        Assert.Equal(Core.Direction.Right, board.GoalDir);
    }

    [Theory]
    [InlineData(0, "b.. b..")]
    [InlineData(0, "bs. bx.")]
    [InlineData(20, "bs. b..")]
    [InlineData(2, "bs. b..")]
    public void Says_what_cannot_be_read(int type, string rows) => Assert.Throws<FormatException>(() => Read(type, rows));

    private static ThroughMazeBoard Read(int type, string rows) => new(Json.TryParseMap(Question(type, rows))!);

    private static string Question(int type, string rows) =>
        $$"""{"playertype": {{type}}, "maze": ["{{rows.Replace(" ", "\", \"")}}"]}""";
}
