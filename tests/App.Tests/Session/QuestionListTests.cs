/*
 * Checks how a list of questions from JSON becomes levels, in which order a level hands out its
 * questions, and which lists are refused with a FormatException. Read wraps the items in brackets,
 * so each case states only what stands inside the list.
 */
using Brelvox.Engine.Storage;
using Core;

namespace Brelvox.Tests.Session;

public sealed class QuestionListTests
{
    [Fact]
    public void Questions_form_rising_levels_and_the_easiest_of_a_level_comes_first()
    {
        var questions = Read(
            "game",
            """
            {"sortingnum": 3, "name": "hard", "predict_score": 0.4}, {"sortingnum": "1"}, {"sortingnum": 3, "name": "easy", "predict_score": 0.9},
            {"sortingnum": -1}, {"sortingnum": 3, "name": "as easy", "predict_score": 0.9}, {"sortingnum": 3, "name": "unrated"}
            """
        );
        // The number may come as text, as in "1", and the question numbered -1 forms no level,
        // which leaves levels 1 and 3.
        Assert.Equal(
            [1, 3],
            Enumerable.Range(0, questions.NumberOfLevels()).Select(level => questions.GetLevel(level).LevelNumber())
        );
        // An unrated question goes first, then falling scores, with equal ones in list order. The
        // fifth call begins again from the front.
        Assert.Equal(
            ["unrated", "easy", "as easy", "hard", "unrated"],
            Enumerable.Range(0, 5).Select(_ => questions.GetLevel(1).GetEasiestQuestion().name)
        );
    }

    /// <summary>
    /// The two large numbers do not fit into 32 bits. The mix rows fail on a missing q_type, an
    /// empty list of questions, and six points.
    /// </summary>
    [Theory]
    [InlineData("game", """{"name": "no number"}""")]
    [InlineData("game", "7")]
    [InlineData("game", """{"sortingnum": 99999999999}""")]
    [InlineData("game", """{"sortingnum": "99999999999"}""")]
    [InlineData("mix", """{"sortingnum": 1, "points": [1], "questions": [{"sortingnum": 1}]}""")]
    [InlineData("mix", """{"sortingnum": 1, "q_type": "a", "points": [1], "questions": []}""")]
    [InlineData("mix", """{"sortingnum": 1, "q_type": "a", "points": [1, 2, 3, 4, 5, 6], "questions": [{"sortingnum": 1}]}""")]
    public void A_malformed_list_is_refused(string qtype, string items) =>
        Assert.Throws<FormatException>(() => Read(qtype, items));

    private static IQuestionManager Read(string qtype, string items) =>
        QuestionLists.Read(qtype, (List<object?>)Json.Parse($"[{items}]")!);
}
