/*
 * Checks a puzzle on hexagonal panels, where each number tells how many panels around it are to be
 * painted. Judges taps a question and asks whether it is solved, while the other tests feed drafts
 * to the rules' check, which returns the faults it finds.
 */
using Brelvox.Engine.Storage;
using Games.HexagonPaint;
using Games.Kit;

namespace Brelvox.Tests.Logic;

public class HexagonPaintTests
{
    /// <summary>
    /// Taps count only the panels that can be painted, so in "#,1,.,." tap 1 is the first dot and
    /// not the number. Any painting that satisfies the numbers solves it, even with the far dot
    /// painted too.
    /// </summary>
    [Theory]
    [InlineData("the solution", "#,1,.,.", "0", true)]
    [InlineData("the right count on another panel", "#,1,.,.", "1", false)]
    [InlineData("one too many", "#,1,.,.", "1 0", false)]
    [InlineData("until it is taken away", "#,1,.,.", "1 0 1", true)]
    [InlineData("a panel that no number counts", "#,1,.,.", "2 0", true)]
    [InlineData("a pushed row lies under its own column and the next", ".,#,. -,1,-", "0 1", true)]
    [InlineData("so this one is counted", ".,#,. -,1,-", "2 1", false)]
    public void Judges(string rule, string rows, string taps, bool isSolved)
    {
        var level = new HexagonPaintQuestion(Question(rows));
        level.Try(taps);
        Assert.Equal((rule, isSolved), (rule, level.IsSolved));
    }

    /// <summary>
    /// In "#,1,." either neighbour satisfies the 1. A second 1 before the # leaves just one choice.
    /// </summary>
    [Theory]
    [InlineData("#,1,.", true)]
    [InlineData("1,#,1,.", false)]
    public void Refuses_a_level_with_a_second_solution(string rows, bool isRefused) =>
        Assert.Equal(isRefused, new HexagonPaintRules().Check(Question(rows)).Any());

    /// <summary>
    /// Only faults that speak of two numbers count here, so a level may have others and still pass
    /// as false.
    /// </summary>
    [Theory]
    [InlineData(".,1,- 1,#,# -,.,2", false)]
    [InlineData("-,-,-,- #,.,-,- -,1,1,- .,2,#,- -,#,.,1 -,1,-,-", true)]
    public void Refuses_a_level_that_needs_more_than_two_numbers_at_once(string rows, bool isRefused) =>
        Assert.Equal(isRefused, new HexagonPaintRules().Check(Question(rows)).Any(fault => fault.Contains("two numbers")));

    [Fact]
    public void A_name_is_never_a_path() =>
        Assert.Throws<FormatException>(() => new HexagonPaintQuestion(new JsonMap { ["name"] = "../Othello/questions" }));

    /// <summary>
    /// The rows go in as a draft, so no stored question is looked up by name.
    /// </summary>
    private static JsonMap Question(string rows) =>
        new() { [Recipes.DraftKey] = new JsonMap { ["rows"] = rows.Split(' ').ToList<object?>() } };
}
