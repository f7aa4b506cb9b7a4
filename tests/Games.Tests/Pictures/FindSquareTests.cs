/*
 * Checks and plays the two dot games, in which the corners of a regular shape have to be selected
 * among loose dots. A question lists the corners first and the loose dots after them. The rule
 * tests look at that list alone, while the play tests drive DotShapeGame by taps or directly
 * through its toggle and hint.
 */
using Brelvox.Engine.Storage;
using Games.FindSquare;
using Games.Kit;

namespace Brelvox.Tests.Pictures;

/// <summary>The square, and the triangle that derives from it.</summary>
public class FindSquareTests
{
    private const string Square = "findsquare",
        Triangle = "findtriangle";

    /// <summary>
    /// The square board has seven dots to a row, so 16 is column 2 of row 2. The corners 1, 14, 10,
    /// 23 form a tilted square; 0, 3, 14, 17 is a 3 by 2 rectangle and 1, 14, 16, 29 a rhombus.
    /// Going round the edge, as in 0, 2, 16, 14, counts as crossing. With 4 and 18 added, 2, 4, 16,
    /// 18 is a second square.
    /// </summary>
    [Theory]
    [InlineData(Square, "0, 2, 14, 16, 48", "")]
    [InlineData(Square, "1, 14, 10, 23, 48", "")]
    [InlineData(Square, "0, 3, 14, 17, 48", "does not begin")]
    [InlineData(Square, "1, 14, 16, 29, 48", "does not begin")]
    [InlineData(Square, "0, 2, 16, 14, 48", "crosses")]
    [InlineData(Square, "0, 2, 14, 16, 4, 18", "second shape")]
    [InlineData(Triangle, "0, 2, 11, 36", "")]
    [InlineData(Triangle, "0, 2, 10, 36", "does not begin")]
    [InlineData(Triangle, "0, 2, 11, 9", "second shape")]
    public void Only_one_regular_shape_may_lie_among_the_dots(string qtype, string points, string fault)
    {
        var faults = string.Concat(GameRules.All[qtype].Check(Json.TryParseMap($"{{\"point\": [{points}]}}")!));
        Assert.Equal(fault == "", faults == "");
        Assert.Contains(fault, faults);
    }

    /// <summary>
    /// In turn: too few corners, a dot past the last index 48, a dot given twice, and a text
    /// instead of a number.
    /// </summary>
    [Theory]
    [InlineData("0, 2, 14")]
    [InlineData("0, 2, 14, 49")]
    [InlineData("0, 2, 14, 14")]
    [InlineData("0, 2, 14, \"x\"")]
    public void Says_what_cannot_be_read(string points) =>
        Assert.Throws<FormatException>(() => HandMade.Solution(Square, $"{{\"point\": [{points}]}}"));

    /// <summary>
    /// A second tap on a dot takes it back. In 48 0 48 2 14 16 the 48 is gone again, so 16 is the
    /// fourth dot; without that second tap 14 is the fourth and 16 comes too late. In the last case
    /// only three dots stay selected.
    /// </summary>
    [Theory]
    [InlineData("16 0 14 2", "Correct todo")]
    [InlineData("48 0 48 2 14 16", "Correct todo")]
    [InlineData("48 0 2 14 16", "Incorrect todo")]
    [InlineData("0 2 14 14 16", "")]
    public void The_fourth_selected_dot_is_the_answer(string taps, string answer)
    {
        using var play = new SolidPlay<DotShapeGame>(Square, "\"point\": [0, 2, 14, 16, 48]");
        foreach (var gesture in taps.Split(' ').SelectMany(play.Game.Show))
            play.Make(gesture);
        play.Wait(1);
        Assert.Equal(answer, string.Concat(play.Answers));
    }

    [Theory]
    [InlineData(Square, "0, 2, 14, 16, 36", "0 14,0 16,2 14,2 16")]
    [InlineData(Triangle, "0, 2, 11, 36", "0,11,2")]
    public void A_hint_puts_some_corners_in_place_of_the_selection(string qtype, string points, string possible)
    {
        using var play = new SolidPlay<DotShapeGame>(qtype, $"\"point\": [{points}]");
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        // The hint varies, so it is asked for often. If the four pairs of the square are equally
        // likely, 50 hints miss one of them about twice in a million runs.
        for (var hint = 0; hint < 50; hint++)
        {
            // The loose dot 36 is selected first, to show that the hint throws the old selection
            // away instead of adding to it.
            play.Game.ToggleAns(36);
            play.Game.Hint();
            seen.Add(string.Join(' ', play.Game.Selected));
        }
        Assert.Equal(possible, string.Join(',', seen));
    }
}
