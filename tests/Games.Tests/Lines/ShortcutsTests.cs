/*
 * Makes sure that the rules of several games notice when a board can be beaten by a crude
 * strategy. Each case names a rules class, a tiny board and the complaint expected. AssertTooEasy
 * solves the board and asks for its shortcuts at a low and a high number. The complaint has to be
 * absent at the first and present at the second.
 */
using Brelvox.Engine.Storage;
using Games.ConnectInOrder;
using Games.ConnectMark;
using Games.DemonsOut;
using Games.FiveLongSnakes;
using Games.GetRich;
using Games.GoHomeMaze;
using Games.JunbanPlane;
using Games.Kit;
using Games.ShortCut;

namespace Brelvox.Tests.Lines;

/// <summary>The games that have their own idea of "too easy" must know such a board when they see one.</summary>
public class ShortcutsTests
{
    private const string NoLookAhead = "falls without looking ahead";

    /// <summary>Four stones in a square, and a road straight across.</summary>
    private const string DirectRoad = """
        "node": [[1,1],[1,1]], "tateLine": [[1,1]], "yokoLine": [[1],[1]], "across": [[[1],[0]],[[0],[1]]],
        "route": [[1,0],[0,2]], "delay": [[1,2],[0,3]]
        """;

    /// <summary>
    /// An attribute can't hold a rules object, so the type is passed and the object made in the
    /// test. In the coin boards any two +1 reach a score of 2, and the lone +5 reaches 5 by itself.
    /// The direct road is listed twice because it must raise two different complaints.
    /// </summary>
    [Theory]
    [InlineData(typeof(ConnectMarkRules), """ "array": [[1,0,1],[0,0,0]] """, "has one path only")]
    [InlineData(typeof(ConnectMarkRules), """ "array": [[1,0,1],[2,0,2]] """, NoLookAhead)]
    [InlineData(typeof(ConnectInOrderRules), """ "array": [[[0,1],[0,2]],[[1,1],[1,2]]] """, NoLookAhead)]
    [InlineData(typeof(GoHomeMazeRules), """ "maze": ["s1,f,g", "s2,f,g"] """, NoLookAhead)]
    [InlineData(typeof(FiveLongSnakesRules), """ "maze": ["1,0,0,0,0", "r,r,r,r,r", "2,0,0,0,0"] """, NoLookAhead)]
    [InlineData(
        typeof(GetRichRules),
        """ "board": ["+1,+1,+1,+1,+1,+1,+1,+1,+1"], "border_score": 2 """,
        "falls to a blind line"
    )]
    [InlineData(typeof(GetRichRules), """ "board": ["+5,-9,-9,-9,-9,-9,-9,-9,-9"], "border_score": 5 """, "falls to one coin")]
    [InlineData(
        typeof(JunbanPlaneRules),
        """ "recipe": {"size": "20,20", "storms": "", "way": "0,0 5,0 5,5", "gates": [1,2]} """,
        "is flown straight from gate to gate"
    )]
    [InlineData(typeof(ShortCutRules), DirectRoad, "falls to heading for the goal")]
    [InlineData(typeof(ShortCutRules), DirectRoad, "falls to counting the stones")]
    public void An_easy_board_is_for_low_numbers(Type game, string keys, string shortcut) =>
        AssertTooEasy((GameRules)Activator.CreateInstance(game)!, keys, shortcut);

    [Fact]
    public void So_is_a_pasture_that_a_triangle_fences_in()
    {
        // The three 1s stand at the corners 0,0, 6,0 and 0,6 of a triangle. The 5 at 2,2 lies
        // inside it, as 2 + 2 is less than 6.
        string[] top = ["1,0,0,0,0,0,1", "0", "0,0,5", "0", "0", "0", "1", "0", "0", "0", "0", "0"];
        // Fills each row with zeros up to 16 values: the first has 6 commas and gets 9 more, a
        // lone "0" gets 15.
        var rows = top.Select(row =>
            '"' + row + string.Concat(Enumerable.Repeat(",0", 15 - row.Count(letter => letter == ','))) + '"'
        );
        AssertTooEasy(new DemonsOutRules(), $"\"data\": [{string.Join(',', rows)}]", "falls to a fence without a dent");
    }

    private static void AssertTooEasy(GameRules rules, string keys, string shortcut)
    {
        var question = Json.TryParseMap($"{{{keys}}}")!;
        var solution = rules.Solve(question)!;
        // At 14 no complaint at all is allowed. At 50 others may stand beside the expected one.
        Assert.Empty(rules.Shortcuts(question, solution, 14));
        Assert.Contains(shortcut, rules.Shortcuts(question, solution, 50));
    }
}
