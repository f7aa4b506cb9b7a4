/*
 * Checks a puzzle in which lines join neighbouring circles, straight or slanted, until each circle
 * has as many as its number says. The solver's strokes are replayed on a fresh NumberLinkPuzzle,
 * so the count and the validity of an answer are tested together. PlainLines is tested for the
 * lines that can be told without guessing. Whole plays run through DotPlay, which reports a win or
 * lets the test read a circle's clip.
 */
using Brelvox.Engine.Storage;
using Brelvox.Engine.Tweens;
using Games.Kit.Dots;
using Games.NumberLink;

namespace Brelvox.Tests.Lines;

public class NumberLinkTests
{
    /// <summary>
    /// A line adds one to two circles, which rules out an odd sum. A stroke has two ends, so odd
    /// circles set the least count: "1,3,1 0,1,0" has four of them and takes 2 strokes. Four
    /// circles of 3 would need both diagonals, and those cross.
    /// </summary>
    [Theory]
    [InlineData("a ring", "2,2 2,2", 1)]
    [InlineData("both diagonals would cross", "3,3 3,3", null)]
    [InlineData("an empty place carries no line", "1,0,1", null)]
    [InlineData("an odd sum", "1,1,1", null)]
    [InlineData("islands take a stroke each", "2,2,0,1 2,0,0,1", 2)]
    [InlineData("two odd numbers take one", "1,3,1 0,1,0", 2)]
    [InlineData("one ring, although two would do", "2,2,2,2,2,2 2,2,2,2,2,2 2,2,2,2,2,2 2,2,2,2,2,2", 1)]
    [InlineData("a ring that cannot be joined to the rest", "2,2,1,1 2,0,0,0", 2)]
    [InlineData("a large board that fails at its very end", "3,3,3,3,3,3 3,4,4,4,4,3 3,4,4,4,4,3 3,4,4,4,4,3 3,3,3,3,2,4", null)]
    public void Finds_the_fewest_strokes(string rule, string rows, int? strokes)
    {
        var question = Json.TryParseMap($"{{{Board(rows)}}}")!;
        var moves = new NumberLinkRules().Solve(question)?.Moves;
        Assert.Equal((rule, strokes), (rule, moves?.Count));
        var puzzle = new NumberLinkPuzzle(question);
        // Each pair of successive dots is one line, so a stroke of five dots gives four. Apply
        // must accept each of them. Without a solution nothing is replayed, and the untouched
        // puzzle must count as unsolved.
        foreach (var stroke in moves?.Select(Stroke.Parse) ?? [])
            Assert.All(stroke.Zip(stroke[1..]), step => Assert.True(puzzle.Apply(new DotLine(step.First, step.Second))));
        Assert.Equal(moves is not null, puzzle.IsSolved);
    }

    /// <summary>
    /// In "3,2 2,3" each 3 has just three neighbours and needs them all. That gives the four sides
    /// and one diagonal, 5 lines, and bars the other diagonal. In the ring of 2s each circle may
    /// choose two of three neighbours, so no line is certain.
    /// </summary>
    [Theory]
    [InlineData("each other choice is taken away in turn", "1,3,1 0,1,0", 3)]
    [InlineData("in a ring with room for slanted lines nothing is sure", "2,2 2,2", 0)]
    [InlineData("a line that is sure bars the one across it", "3,2 2,3", 5)]
    public void Counts_the_lines_that_are_plain_to_see(string rule, string rows, int lines) =>
        Assert.Equal((rule, lines), (rule, new PlainLines(new NumberLinkPuzzle(Json.TryParseMap($"{{{Board(rows)}}}")!)).Count));

    [Theory, InlineData("1,x"), InlineData("1,1 1")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("numberlink", $"{{{Board(rows)}}}"));

    /// <summary>
    /// The board is won by its four sides. In the crossing cases the stroke draws the diagonal 0,0
    /// to 1,1 and the side to 1,0, then stops at the other diagonal. After a pause, a tap in the
    /// middle removes the diagonal and three more sides win; without the pause the same touches
    /// fail.
    /// </summary>
    [Theory]
    [InlineData("the last line wins before the finger is lifted", "press 0,0; move 1,0 1,1 0,1 0,0", true)]
    [InlineData("a stroke must begin on a circle", "stroke 0.5,0.5 0,0 1,0 1,1 0,1 0,0", false)]
    [InlineData("going back ends the stroke", "stroke 0,0 1,0 0,0 0,1 1,1 1,0", false)]
    [InlineData("and leaves the line", "stroke 0,0 1,0 0,0; stroke 0,0 0,1 1,1 1,0", true)]
    [InlineData("coming back to the same circle ends it too", "stroke 0,0 0.5,0.5 0,0 1,0 1,1 0,1 0,0", false)]
    [InlineData("but trembling at its rim doesn't", "stroke 0,0 0.4,0 0.25,0 1,0 1,1 0,1 0,0", true)]
    [InlineData("removing a line can win", "stroke 1,1 0,0 1,0 1,1 0,1 0,0; tap 0.5,0.5", true)]
    [InlineData("a tap on a circle removes none", "stroke 0,0 1,0; tap 0.2,0; stroke 1,0 1,1 0,1 0,0", true)]
    [InlineData(
        "a crossing is refused and ends the stroke",
        "stroke 0,0 1,1 1,0 0,1 0,0; wait 0.6; tap 0.5,0.5; stroke 1,0 0,0 0,1 1,1",
        true
    )]
    [InlineData("and for a moment no other begins", "stroke 0,0 1,1 1,0 0,1; tap 0.5,0.5; stroke 1,0 0,0 0,1 1,1", false)]
    public void Plays(string rule, string steps, bool wins)
    {
        using var play = new DotPlay("numberlink", Board("2,2 2,2"));
        Assert.Equal((rule, wins), (rule, play.Do(steps).IsWon));
    }

    /// <summary>
    /// The circle at 0,0 needs 2 lines and has two neighbours, 1,0 and 1,1, since the place below
    /// is empty. Both lines are therefore obvious, which is shown on question 39 but not on 40. One
    /// line drawn clears the look, and the second makes the circle correct.
    /// </summary>
    [Theory]
    [InlineData(39, "wait 0", "ObviousAtFirst")]
    [InlineData(40, "wait 0", "")]
    [InlineData(39, "stroke 0,0 1,0", "BackToNormal")]
    [InlineData(39, "stroke 1,0 0,0 1,1", "Correct")]
    public void A_circle_shows_how_it_stands(int sortingnum, string steps, string look)
    {
        using var play = new DotPlay("numberlink", Board("2,2,1 0,3,2"), sortingnum);
        Assert.Equal(look, play.Do(steps).Game.Node.GetBelow<NumberLinkBoard>()!.Circles[new Dot(0, 0)].Get<ClipPlayer>()!.State);
    }

    /// <summary>
    /// Turns "2,2 2,2" into "board": ["2,2", "2,2"] without outer braces. DotPlay takes the key as
    /// it is, and the other callers wrap it in braces themselves.
    /// </summary>
    private static string Board(string rows) => $"\"board\": [\"{rows.Replace(" ", "\", \"")}\"]";
}
