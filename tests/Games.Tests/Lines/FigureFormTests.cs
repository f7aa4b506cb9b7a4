/*
 * Checks that two figures get the same form just when one can be turned and moved onto the other.
 * The form comes from the rules registered for the game type, so both the flat and the slanted
 * grid go through one test.
 */
using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Tests.Lines;

public class FigureFormTests
{
    [Theory]
    [InlineData("turned and moved", "pittan", "0,0,1,0,1, 1,0,1,1,0", "3,3,3,4,1, 2,4,3,4,0", true)]
    [InlineData("another line is given", "pittan", "0,0,1,0,1, 1,0,2,0,0, 2,0,2,1,0", "0,0,1,0,0, 1,0,2,0,0, 2,0,2,1,1", false)]
    [InlineData("in a row, or side by side", "pittan", "0,0,1,0,0, 1,0,2,0,0", "0,0,0,1,0, 1,0,1,1,0", false)]
    [InlineData("upright, or slanted", "pittan3d", "0,0,0,0,0,-1,1, 0,0,-1,0,0,-2,0", "0,0,0,1,0,0,1, 1,0,0,1,1,-1,0", true)]
    [InlineData(
        "a wide corner, or a sharp one",
        "pittan3d",
        "0,0,0,0,0,-1,1, 0,0,-1,1,0,-1,0",
        "0,0,0,0,0,-1,1, 0,0,-1,1,0,0,0",
        false
    )]
    public void Only_twins_share_a_form(string how, string qtype, string one, string other, bool isSame)
    {
        // Everything but the lines is the same for both figures, so a difference in form can come
        // from the lines alone. In the second case just the last numbers of two lines are
        // exchanged, which changes the line that is given.
        string? Form(string line) =>
            GameRules.All[qtype].Form(Json.TryParseMap($$"""{"block": "1", "is_new_json": true, "line": [{{line}}]}""")!);
        Assert.Equal((how, isSame), (how, Form(one) == Form(other)));
    }
}
