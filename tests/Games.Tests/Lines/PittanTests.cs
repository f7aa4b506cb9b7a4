/*
 * Covers the flat line game from its rules to its play. Solving, reading errors and fairness are
 * tested on short lists of five numbers per line: two ends, then 0 for a line to draw or 1 for a
 * given one. The play tests run scripted taps and strokes on one shared bar of three lines. They
 * check winning, the helping finger and the hint that turns the model upright.
 */
using Brelvox.Engine.Storage;
using Brelvox.UI.InGame;
using Games.Pittan;

namespace Brelvox.Tests.Lines;

public class PittanTests
{
    /// <summary>
    /// Three lines in a row with the middle one given, so a win needs those around 0.5,0 and 2.5,0
    /// and no others.
    /// </summary>
    private const string Bar = """ "line": [0,0,1,0,0, 1,0,2,0,1, 2,0,3,0,0] """;

    [Theory]
    [InlineData("given lines need no move", "0,0,1,0,1, 1,0,1,1,0", "1,0>1,1")]
    [InlineData("a line has no direction, and counts once however often it is listed", "1,0,0,0,0, 0,0,1,0,0", "0,0>1,0")]
    [InlineData("a line that starts on no dot is left out", "6,0,7,0,0, 5,4,5,5,0", "5,4>5,5")]
    [InlineData("all is given", "0,0,1,0,1", "")]
    public void Solves(string rule, string line, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("pittan", $$"""{"line": [{{line}}], "preview_rotation": 90}""")));

    /// <summary>
    /// In order: no lines at all, four numbers instead of five, a diagonal, an unknown state, and a
    /// word among the numbers. A line off the board, by contrast, is only skipped.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"line": [0,0,1,0]}""")]
    [InlineData("""{"line": [0,0,1,1,0]}""")]
    [InlineData("""{"line": [0,0,1,0,3]}""")]
    [InlineData("""{"line": [0,0,"one",0,0]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("pittan", question));

    /// <summary>
    /// A given 2,2 to 3,2 could be the right half of a bar that starts at 1,2. In the second case a
    /// half turn puts the short arm at 4,2 to 4,1 and still covers both given lines. At 0,0 there
    /// is no dot further left, so one place remains.
    /// </summary>
    [Theory]
    [InlineData("the given line could be either half", "2,2,3,2,1, 3,2,4,2,0", false)]
    [InlineData("the corner could belong to the turned figure", "2,2,3,2,1, 3,2,4,2,1, 2,2,2,3,0", false)]
    [InlineData("at the rim only one way is left", "0,0,1,0,1, 1,0,2,0,0", true)]
    public void A_question_must_leave_one_place_for_its_figure(string rule, string line, bool isFair) =>
        Assert.Equal((rule, isFair), (rule, !new PittanRules().Check(Json.TryParseMap($$"""{"line": [{{line}}]}""")!).Any()));

    [Theory]
    [InlineData("taps draw", "tap 0.5,0.1; tap 2.5,0", true)]
    [InlineData("a tap erases", "tap 0.5,0; tap 0.5,0; tap 2.5,0", false)]
    [InlineData("but no given line", "tap 1.5,0; tap 0.5,0; tap 2.5,0", true)]
    [InlineData("a stroke never erases", "stroke 0,0 3,0 0,0", true)]
    [InlineData("a line too many", "stroke 0,0 4,0", false)]
    [InlineData("until it is tapped away", "stroke 0,0 4,0; tap 3.5,0", true)]
    public void Plays(string rule, string steps, bool wins)
    {
        using var play = new DotPlay("pittan", Bar, sortingnum: 100);
        Assert.Equal((rule, wins), (rule, play.Do(steps).IsWon));
    }

    [Fact]
    public void The_finger_points_at_the_first_wrong_line_of_a_play_until_that_is_erased()
    {
        // The steps add up within one play. After the stroke two wrong lines lie there, and the
        // finger stays until both are gone. The same mistake made again brings no finger, nor does
        // a new one after a restart.
        using var play = new DotPlay("pittan", Bar);
        (string Steps, bool IsShown)[] story =
        [
            ("tap 0.5,0; tap 0.5,0", false),
            ("stroke 0,1 2,1", true),
            ("tap 1.5,1", true),
            ("tap 0.5,1", false),
            ("tap 0.5,1", false),
            ("restart; tap 0.5,2", false),
        ];
        foreach (var (steps, isShown) in story)
        {
            play.Do(steps);
            Assert.Equal((steps, isShown), (steps, PlayAssist.IsShown));
        }
    }

    [Theory, InlineData(0, false), InlineData(270, true)]
    public void The_hint_turns_the_model_upright_for_good(int rotation, bool hasHint)
    {
        using var play = new DotPlay("pittan", $"{Bar}, \"preview_rotation\": {rotation}");
        var model = ((PittanController)play.Game).Preview.Node;
        play.Do("restart");
        Assert.Equal((hasHint, rotation), (play.Game.useHint, (int)model.Angle));
        play.Game.Hint();
        play.Do("wait 1.1");
        // The turn may end on a full 360 degrees, so only the remainder counts here. After the
        // restart the angle must be exactly 0 and not the question's rotation.
        Assert.Equal(0, model.Angle % 360);
        play.Do("restart");
        Assert.Equal(0, model.Angle);
    }
}
