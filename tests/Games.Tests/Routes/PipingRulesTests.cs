/*
 * Tests the piping solver on boards written as rows of panels, and compares its planned routes
 * with a plain search. Read and Solves wrap the rows in the same JSON.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Piping;

namespace Brelvox.Tests.Routes;

public class PipingRulesTests
{
    /// <summary>
    /// Solutions number the panels from 1, row by row, and a tap takes 90 off the written angle:
    /// the two curves go from 90 to 0 and from 270 to 180. A track that is whole from the start
    /// needs "1 1", away and back.
    /// </summary>
    [Theory]
    [InlineData("a straight piece needs one tap", """ "b-90-s,b-180,g-270-b" """, "2")]
    [InlineData("curves turn clockwise", """ "c-90-s,b-0-l", "c-270,b-90-g" """, "1 3")]
    [InlineData("the start must open to the left", """ "c-180-s-l,b-0-g" """, "none")]
    [InlineData("the goal must lead out to the right", """ "b-0-s,c-0-g", "b-0,b-0" """, "none")]
    [InlineData("a locked piece carries the track but never turns", """ "b-0-s,b-90-l,b-0-g-l" """, "none")]
    [InlineData("a row does not go on in the next one", """ "b-0-s,b-90", "b-90,b-90-g" """, "none")]
    [InlineData("a panel is not passed twice", """ "b-0-l,c-0,c-0", "b-0-s,b-0,c-0", "b-0-l,c-0,b-0-g" """, "none")]
    [InlineData("a whole track counts only after a tap", """ "b-90-s,b-90-g" """, "1 1")]
    [InlineData("a curve wins over a straight, and the first angle", """ "b-c-180-0-s,b-0-l", "c-180,b-0-g" """, "4")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("piping", $$"""{"pipe": [{{rows}}]}""")));

    [Fact]
    public void Planning_routes_needs_as_few_taps_as_trying_every_tap()
    {
        // The fixed seed gives the same 60 boards on each run.
        var random = new Random(1);
        string Piece() => $"{"ccb"[random.Next(3)]}-{random.Next(4) * 90}{(random.Next(6) == 0 ? "-l" : "")}";
        for (var i = 0; i < 60; i++)
        {
            var board = Read($""" "{Piece()}-s,{Piece()},{Piece()}", "{Piece()},{Piece()},{Piece()}-g" """);
            // Tap counts are compared, not routes; a board without a solution must give null on
            // both sides.
            Assert.Equal(Search.Shortest(board, 100_000)?.Count, board.Solve()?.Count);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData(""" "b-0-s-g,b-0" """)]
    [InlineData(""" "b-0-s,0-g" """)]
    [InlineData(""" "b-0-s", "b-0,b-0-g" """)]
    public void Says_what_cannot_be_read(string rows) => Assert.Throws<FormatException>(() => Read(rows));

    private static PipingBoard Read(string rows) => new(Json.TryParseMap($$"""{"pipe": [{{rows}}]}""")!);
}
