/*
 * Checks the game in which one more dot must complete a square on a board seven dots wide. The
 * first number of a question is the missing corner and the rest are the dots shown. The rules are
 * tested on bare questions, the taps and their timing in a play.
 */
using Brelvox.Engine.Storage;
using Games.IcFindSquare;
using Games.Kit;

namespace Brelvox.Tests.Pictures;

public class IcFindSquareTests
{
    private const string Qtype = "icfindsquare";

    /// <summary>
    /// The dots 0, 8 and 14 are three corners of a tilted square whose fourth would lie in column
    /// -1, off the board. The dots 0, 3 and 14 leave only a rectangle.
    /// </summary>
    [Theory]
    [InlineData("16, 0, 2, 14", "16")]
    [InlineData("10, 1, 14, 23", "10")]
    [InlineData("17, 0, 3, 14", "none")]
    [InlineData("48, 0, 8, 14", "none")]
    public void The_corner_completes_a_square_on_the_board(string points, string corner) =>
        Assert.Equal(corner, HandMade.Solution(Qtype, $"{{\"point\": [{points}]}}"));

    /// <summary>
    /// Besides 16 for the dots 0, 2 and 14, the place 40 would complete a square with 41, 47 and
    /// 48.
    /// </summary>
    [Fact]
    public void The_check_finds_a_second_good_place() =>
        Assert.Equal(
            ["has a second place that completes a square"],
            new IcFindSquareRules().Check(Json.TryParseMap("""{"point": [16, 0, 2, 14, 48, 47, 41]}""")!)
        );

    /// <summary>
    /// Place 1 already has a dot, so tapping it is no answer. After the wrong 11, the corner at 10
    /// is still shown, but with the ghost picture.
    /// </summary>
    [Theory]
    [InlineData("1 10 11", "Correct 10", "player_dot")]
    [InlineData("11 10", "Incorrect 11", "ghost_dot")]
    public void The_first_tap_on_an_empty_place_is_the_answer(string taps, string answer, string cornerLook)
    {
        using var play = new SolidPlay<ICFindsquareController>(Qtype, "\"point\": [10, 1, 14, 23]");
        foreach (var gesture in taps.Split(' ').SelectMany(play.Game.Show))
            play.Make(gesture);
        play.WaitForAnswer();
        Assert.Equal([answer], play.Answers);
        Assert.Same(GameArt.Get(play.Game, cornerLook), play.Game.VertexBtns[10].Picture);
    }

    [Theory]
    [InlineData("48", true)]
    [InlineData("24", false)]
    public void Two_squares_made_by_a_wrong_tap_are_shown_a_little_longer(string tap, bool isJudged)
    {
        // Place 24 closes two squares at once, 16 17 23 24 and 24 25 31 32, yet the corner asked
        // for is 0. Place 48 closes none, so its answer is already there after 0.8 seconds.
        using var play = new SolidPlay<ICFindsquareController>(Qtype, "\"point\": [0, 1, 7, 8, 25, 31, 32, 23, 17, 16]");
        play.Make(play.Game.Show(tap).Single());
        play.Wait(0.8f);
        Assert.Equal(isJudged, play.Answers.Any());
        play.WaitForAnswer();
    }
}
