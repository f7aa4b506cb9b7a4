/*
 * Tests the game of choosing the picture that results when several pieces are laid over each
 * other. Keys writes a question with three pieces and three choices, and its level decides how
 * many pieces take part. The tests look at the solution, at the pieces hung up in a play, at the
 * reported answer, and at the form by which repeats are recognised.
 */
using Brelvox.Engine.Storage;
using Games.TwoImages;

namespace Brelvox.Tests.Pictures;

public class TwoImagesTests
{
    private const string Qtype = "twoimages";

    /// <summary>
    /// Levels 50 and 70 use all three pieces, so cat_2a must be in the picture. Levels 10 and 30
    /// use two, and the picture without cat_2a is right. Level 20 shows no pieces and has no right
    /// choice.
    /// </summary>
    [Theory]
    [InlineData(50, "_correct")]
    [InlineData(70, "_correct")]
    [InlineData(10, "_dummyA")]
    [InlineData(30, "_dummyA")]
    [InlineData(20, "none")]
    public void The_overlap_is_of_as_many_pieces_as_the_level_shows(int level, string right) =>
        Assert.Equal(right, HandMade.Solution(Qtype, $"{{{Keys(level)}}}"));

    [Theory]
    [InlineData(10, "-1 -2")]
    [InlineData(50, "-2 -3 -1")]
    [InlineData(20, "")]
    public void The_pieces_hang_from_left_to_right(int level, string order)
    {
        using var play = new SolidPlay<TwoimagesController>(Qtype, Keys(level));
        var panes = play.Game.questionParentTransform.Children.Where(node => node.Name.StartsWith('-'));
        // Sorted by X, so the text tells the order on the screen and not the order in which the
        // nodes were added.
        Assert.Equal(order, string.Join(' ', panes.OrderBy(pane => pane.X).Select(pane => pane.Name)));
    }

    [Fact]
    public void The_first_pick_is_the_answer_and_is_sent_by_its_address()
    {
        using var play = new SolidPlay<TwoimagesController>(Qtype, Keys(50));
        // The right picture is picked second and must not be reported.
        foreach (var gesture in play.Game.Show("_dummyB").Concat(play.Game.Show("_correct")))
            play.Make(gesture);
        play.Wait(3);
        Assert.Equal(["Incorrect by hand_dummyB"], play.Answers);
    }

    /// <summary>
    /// Two questions are repeats when their forms are equal texts. The third case has the marks of
    /// the first except for the last two numbers of the fan, and that is enough to make it a new
    /// picture.
    /// </summary>
    [Theory]
    [InlineData("fan:1:1:0:0 bar:3:0:0:0", "fan:3:1:1:2 bar:1:0:0:0", true)]
    [InlineData("fan:1:1:0:0 bar:3:0:0:0", "fan:3:1:1:0 bar:4:3:1:0", true)]
    [InlineData("fan:1:1:0:0 bar:3:0:0:0", "fan:3:1:0:0 bar:1:0:0:0", false)]
    public void A_mirrored_or_turned_picture_is_a_repeat(string one, string other, bool isRepeat)
    {
        // The same marks go into both pieces, and the rest of the question is fixed, so only the
        // marks can make two forms differ.
        string Form(string marks) => new TwoImagesRules().Form(Json.TryParseMap($"{{{Keys(10, marks, marks)}}}")!);
        Assert.Equal(isRepeat, Form(one) == Form(other));
    }

    private static string Keys(int level, string first = "cat", string second = "cat_1a") =>
        $$"""
            "level": {{level}}, "recipe": {"-1": "{{first}}", "-2": "{{second}}", "-3": "cat_2a",
                "_correct": "cat_2a cat cat_1a", "_dummyA": "cat cat_1a", "_dummyB": "cat cat_1b cat_2a"}
            """;
}
