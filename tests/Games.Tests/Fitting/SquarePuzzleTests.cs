/*
 * Checks the rectangle puzzle twice: its solver on small questions, and its controller under
 * scripted strokes and taps. Question columns are written from the bottom up, while steps,
 * solutions and the shown colours count rows from the top, as column,row. HandMade.Solution gives
 * the solver's moves as text, and PaintingPlay returns the board after the steps as rows of
 * colours, or "won".
 */
using Games.SquarePuzzle;

namespace Brelvox.Tests.Fitting;

public class SquarePuzzleTests
{
    /// <summary>Seen from the top: "4 . hole", ". . .", "? . 2".</summary>
    private const string Field = """
        "newJson": 1, "field": ["2? 0 4", "0,x,0", "2 0 -1"]
        """;

    /// <summary>
    /// In the first question column 0 is a 1 under a hole and column 1 is an empty cell under a 2.
    /// The 2 therefore takes column 1, rows 0 to 1, and the 1 takes cell 0,1; the 9 has no share in
    /// the result. In the last one a 4 has three free cells, so there is no solution.
    /// </summary>
    [Theory]
    [InlineData("columns go from the bottom up", """{"field": [[1, -1], [0, 2, 9]]}""", "1,0-1,1 0,1-0,1")]
    [InlineData("a hidden number takes any size", """{"newJson": 0, "field": ["1? 0", "0 0"]}""", "0,0-1,1")]
    [InlineData("no rectangle covers a hole", """{"field": [[4, -1], [0, 0]]}""", "none")]
    public void Solves(string rule, string question, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("squarepuzzle", question)));

    /// <summary>
    /// Colours are numbered as rectangles are made, and an erased one's number is used again. The
    /// winning case covers 4 + 2 + 2 cells, which is the whole field of nine less its hole.
    /// </summary>
    [Theory]
    [InlineData("it never shrinks", "stroke 0,0 1,1 0,0", "11./11./...")]
    [InlineData("it doesn't grow over a hole, but on past it", "stroke 0,0 2,0 1,0 1,1", "11./11./...")]
    [InlineData("too small", "stroke 0,0 1,0", ".../.../...")]
    [InlineData("no number", "stroke 1,0 1,1", ".../.../...")]
    [InlineData("two numbers, and what lies below stays", "stroke 2,1 2,2; stroke 0,2 2,2", ".../..1/..1")]
    [InlineData("no press counts while it is grey", "stroke 0,0 1,0; stroke 2,1 2,2", ".../.../...")]
    [InlineData("it replaces all that it overlaps", "stroke 0,0 1,1; stroke 1,2 2,2; stroke 0,1 1,2", ".../33./33.")]
    [InlineData("a tap erases, and the colour is free again", "stroke 0,0 1,1; stroke 2,1 2,2; tap 1,1; tap 0,2", ".../..2/1.2")]
    [InlineData("a tap on a hidden number is a rectangle", "stroke 0,2 1,2; tap 0,2", ".../.../2..")]
    [InlineData("all covered", "stroke 1,1 0,0; stroke 2,2 2,1; stroke 0,2 1,2", "won")]
    [InlineData("the older drag shrinks again", "stroke 0,2 1,2 1,1 1,2", ".../.../11.", false)]
    [InlineData("the older drag spans from the lower left", "stroke 0,1 0,2 1,2", ".../.../11.", false)]
    public void Plays(string rule, string steps, string colours, bool newSystem = true)
    {
        using var play = new PaintingPlay<SquarePuzzleController>("squarepuzzle", Field);
        if (!newSystem)
            play.Game.newSystem = false;
        // A cell shows its colour when exactly one lies under it; none or several give a dot.
        var board = play.Game.Board;
        var shown = play.After(steps, cell => board.ColorsUnder(Plot.Of(board.Grid, cell)) is [var colour] ? colour : ".");
        Assert.Equal((rule, colours), (rule, shown));
    }
}
