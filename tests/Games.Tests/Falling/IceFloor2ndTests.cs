/*
 * Checks where a slide ends on the ice and which small boards the rules refuse. Both tests wrap a
 * JSON list of rows as a puzzle; one asks the board for the player's cell, the other asks the
 * rules for complaints.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.IceFloor2nd;

namespace Brelvox.Tests.Falling;

public class IceFloor2ndTests
{
    [Theory]
    [InlineData("a block stops", """["P, ,X,G"]""", Direction.Right, 1)]
    [InlineData("the shore stops", """["G,P, , "]""", Direction.Right, 3)]
    [InlineData("an unknown code is no wall", """["G,P,?, "]""", Direction.Right, 3)]
    [InlineData("a short row ends at its own shore", """["P, ", " , , ,G"]""", Direction.Right, 1)]
    [InlineData("nobody slides out past a short row", """["G, ,P", " , , ", " "]""", Direction.Down, 5)]
    public void A_slide_ends(string rule, string rows, Direction way, int cell)
    {
        var board = new IceFloor2ndBoard(Question(rows));
        board.Apply(way);
        Assert.Equal((rule, cell), (rule, board.Player));
    }

    /// <summary>
    /// In the last case a first slide left or right puts the player in an outer column. From there
    /// the slides lead only between the outer columns, never back to the middle one with the goal.
    /// </summary>
    [Theory]
    [InlineData("""["P, , ", " , ,G"]""", false)]
    [InlineData("""["G,P, , ", "X, ,X, ", " , , , "]""", false)]
    [InlineData("""["X,G,X", " ,P, ", " , , ", " , , "]""", true)]
    public void A_small_board_with_a_trap_is_refused(string rows, bool isRefused)
    {
        var question = Question(rows);
        question["sortingnum"] = 2L;
        Assert.Equal(isRefused, new IceFloor2ndRules().Check(question).Any());
    }

    private static JsonMap Question(string rows) => Json.TryParseMap($$"""{"puzzle": {{rows}}}""")!;
}
