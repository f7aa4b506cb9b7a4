/*
 * Checks how dragged rectangles become towels on a beach with numbers, a hidden number and a hole.
 * PaintingPlay runs the strokes, and each cell is then written as the colour lying on it, or as a
 * dot.
 */
using Games.ExSquarePuzzle;
using Games.SquarePuzzle;

namespace Brelvox.Tests.Fitting;

public class ExSquarePuzzleTests
{
    /// <summary>From the top its rows read "0 0 3?", "2 0 0" and "0 2 hole".</summary>
    private const string Beach = """ "newJson": 1, "field": ["0 2 0", "2,0,0", "-1 0 3?"] """;

    /// <summary>
    /// The hidden 3 is not held to its area: in the last case its towel covers four cells, and with
    /// two towels of two all eight cells are filled.
    /// </summary>
    [Theory]
    [InlineData("a hidden number takes any area", "stroke 1,0 2,0", ".11/.../...")]
    [InlineData("but no second number", "stroke 2,0 0,0 0,1", ".../.../...")]
    [InlineData("a tap on it leaves one cell", "stroke 0,0 2,0; tap 2,0", "..2/.../...")]
    [InlineData("a drag into a pool is ignored", "stroke 2,0 2,2", "..1/..1/...")]
    [InlineData("the way back does not shrink it", "stroke 2,0 0,0 2,0", "111/.../...")]
    [InlineData("covered, whatever was hidden", "stroke 0,0 0,1; stroke 0,2 1,2; stroke 1,0 2,0 2,1", "won")]
    public void Plays(string rule, string steps, string towels)
    {
        using var play = new PaintingPlay<ExSquarePuzzleController>("exsquarepuzzle", Beach);
        var board = play.Game.Board;
        // A colour is written when just one towel lies on the cell; none or several give a dot.
        object Sign(int cell) => board.ColorsUnder(Plot.Of(board.Grid, cell)) is [var color] ? color : ".";
        Assert.Equal((rule, towels), (rule, play.After(steps, Sign)));
    }
}
