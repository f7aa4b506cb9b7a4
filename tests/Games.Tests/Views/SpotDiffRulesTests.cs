/*
 * Checks the odd-one-out puzzle on its rules, without a play: which figures count as equal, how
 * nested lists become cubes, and which questions are refused. Question writes all of them, with X
 * for a cube and _ for a gap.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.SpotDiff;

namespace Brelvox.Tests.Views;

public class SpotDiffRulesTests
{
    /// <summary>
    /// The same pair of cubes, once side by side and once on top of each other, so turning alone
    /// makes them equal.
    /// </summary>
    private const string Lying = "[[[X,X]]]",
        Standing = "[[[X],[X]]]";
    /// <summary>
    /// Mirror images of each other, which no turn can make equal.
    /// </summary>
    private const string Screw = "[[[_,X],[_,_]],[[_,X],[X,X]]]",
        OtherScrew = "[[[X,_],[_,_]],[[X,_],[X,X]]]";

    /// <summary>
    /// An empty cell in front does not change a figure. In the last case the first layer sets the
    /// size to one row of two, so the cells beyond that count for nothing and the pair equals
    /// Lying.
    /// </summary>
    [Theory]
    [InlineData(Lying, Standing, false, "answer")]
    [InlineData(Lying, Standing, true, "none")]
    [InlineData(Screw, OtherScrew, true, "answer")]
    [InlineData("[[[_,X,X]]]", Lying, false, "none")]
    [InlineData("[[[X,X]],[[_,_,X],[X,X]]]", Lying, false, "none")]
    public void The_odd_figure_must_differ_however_it_may_be_turned(string odd, string twin, bool rotate, string solution) =>
        Assert.Equal(solution, HandMade.Solution("spotdiff", Question(odd, twin, rotate)));

    [Fact]
    public void Layers_run_from_the_back_and_rows_from_the_top()
    {
        // Column is x, height is y and depth is z from the front. Screw differs from its mirror
        // image, so reading a single direction the wrong way round would give another key.
        var known = new CubeFigure([new(0, 0, 0), new(1, 0, 0), new(1, 1, 0), new(1, 1, 1)]);
        Assert.Equal(known.Key, SpotDiffPuzzle.Read(Json.TryParseMap(Question(Screw, Lying, true))!).Odd.Key);
    }

    [Fact]
    public void A_cube_that_nobody_can_see_makes_a_question_unfair()
    {
        // In a full block of eight, one corner is behind the others.
        var block = Json.TryParseMap(Question("[[[X,X],[X,X]],[[X,X],[X,X]]]", Lying, false))!;
        Assert.Contains("hides a cube", Assert.Single(new SpotDiffRules().Check(block)));
    }

    [Theory]
    [InlineData(Lying)]
    [InlineData(Screw)]
    public void The_equal_figures_never_stand_alike(string twin)
    {
        var figure = SpotDiffPuzzle.Read(Json.TryParseMap(Question(Screw, twin, true))!).Twin;
        // Repeated a hundred times, since one good pair of poses proves little. Looks are compared
        // and not poses, because a figure like Lying can look the same in two different poses.
        for (var play = 0; play < 100; play++)
        {
            var (first, second) = SpotDiffPoses.ForTwins(figure);
            Assert.NotEqual(SpotDiffPoses.LookOf(figure, first), SpotDiffPoses.LookOf(figure, second));
        }
    }

    /// <summary>
    /// A level of lists is missing, a number stands for a cube, there is no cube at all, and the
    /// second row is too short.
    /// </summary>
    [Theory]
    [InlineData("[[X]]")]
    [InlineData("[[[1]]]")]
    [InlineData("[[[_]]]")]
    [InlineData("[[[X,X],[X]]]")]
    public void Says_what_cannot_be_read(string odd) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("spotdiff", Question(odd, Lying, true)));

    /// <summary>
    /// The replacing runs over the whole text, so no key may contain a capital X or an underscore.
    /// </summary>
    private static string Question(string odd, string twin, bool rotate) =>
        $$"""{"answer": {{odd}}, "choice": {{twin}}, "rotate": {{(rotate ? "X" : "_")}}}"""
            .Replace("X", "true")
            .Replace("_", "false");
}
