/*
 * Checks a puzzle in which missing walls are drawn to close boxes, each holding as many frames as
 * its number says. Most tests change a few keys of one valid question through the Question helper
 * and then look at a single stage: LevelData reading the keys, the rules checking for one answer,
 * the solver, or a play through DotPlay. In the data, walls and glowing frames are flat lists of
 * integers, and the cases show how these are cut up.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.NumberPittan;

namespace Brelvox.Tests.Lines;

/// <summary>
/// Box walks 0,0 1,0 2,0 2,1 1,1 0,1 and back. Its two steps along the top have flag 0 and are the
/// walls to be drawn; the other steps have flag 1 and are given.
/// </summary>
public class NumberPittanTests
{
    /// <summary>Two frames side by side; their upper walls are missing.</summary>
    private const string Box = "0,0,1, 1,0,0, 1,0,0, 0,1,1, -1,0,1, -1,0,1, 0,-1,1";

    /// <summary>A corner of four and a pair. A square of four and a pair would do too, with one of the given walls ending inside the square.</summary>
    private const string GoldInASquare = """
        "framescale": [3,2], "numpos": [0,0, 2,1], "panelNums": [4,2], "glowFrames": [0,0, 1,0, 2,0, 0,1, -1, 1,1, 2,1],
        "line": [0,0,1, 1,0,1, 1,0,1, 1,0,1, 0,1,1, -1,0,0, -1,0,1, 0,1,0, -1,0,1, 0,-1,1, 0,-1,1,
                 1,1,1, 1,0,1, 1,0,0, 0,1,1, -1,0,1, -1,0,1, 0,-1,0]
        """;

    /// <summary>
    /// A solution names each missing wall once, as from&gt;to. A wall that two boxes share is
    /// missing only if both flag it 0. The third box opens with a step from the second one's start:
    /// 2,0 and -1,2 give 1,2.
    /// </summary>
    [Theory]
    [InlineData(
        "a triple is a step, its flag tells of the line that leads there",
        "1,1,1, 1,0,0, 0,1,1, -1,0,1, 0,-1,0",
        "1,1>2,1 1,1>1,2"
    )]
    [InlineData(
        "a shared wall counts once",
        "0,0,1, 1,0,1, 0,1,0, -1,0,1, 0,-1,1,  1,0,1, 1,0,1, 0,1,1, -1,0,1, 0,-1,0",
        "1,0>1,1"
    )]
    [InlineData(
        "and is given when one box gives it",
        "0,0,1, 1,0,0, 0,1,1, -1,0,1, 0,-1,1,  1,0,1, 1,0,1, 0,1,1, -1,0,1, 0,-1,0",
        "0,0>1,0"
    )]
    [InlineData(
        "the second box starts at a place, the third a step away",
        "0,0,1, 1,0,1, 0,1,1, -1,0,1, 0,-1,1,  2,0,1, 1,0,0, 0,1,1, -1,0,1, 0,-1,1,  -1,2,1, 1,0,0, 0,1,1, -1,0,1, 0,-1,1",
        "2,0>3,0 1,2>2,2"
    )]
    public void Solves(string rule, string line, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("numberpittan", Json.Write(Question($"\"line\": [{line}]")))));

    /// <summary>
    /// Refused are a board of two by three, a step that leaves the board, a slanted step, a glowing
    /// frame outside, an empty list of number places, and more places than numbers.
    /// </summary>
    [Theory]
    [InlineData(""" "framescale": [2,3] """)]
    [InlineData(""" "line": [3,0,1, 1,0,0] """)]
    [InlineData(""" "line": [0,0,1, 1,1,0] """)]
    [InlineData(""" "glowFrames": [3,0] """)]
    [InlineData(""" "numpos": [] """)]
    [InlineData(""" "numpos": [0,0, 1,0], "panelNums": [2] """)]
    public void Says_what_cannot_be_read(string keys) => Assert.Throws<FormatException>(() => new LevelData(Question(keys)));

    /// <summary>
    /// Each -1 closes a group, and the next group takes the next colour. There are five colours, so
    /// the sixth group starts again at 0.
    /// </summary>
    [Theory]
    [InlineData(""" "glowFrames": [] """, "0,0:0 1,0:0")]
    [InlineData(""" "glowFrames": [1,0, 0,0, -1, 2,2, -1, 0,1] """, "1,0:0 0,0:0 2,2:1 0,1:2")]
    [InlineData(""" "glowFrames": [0,0,-1, 1,0,-1, 2,0,-1, 0,1,-1, 1,1,-1, 2,1,-1] """, "0,0:0 1,0:1 2,0:2 0,1:3 1,1:4 2,1:0")]
    public void Lights_frames_in_groups(string keys, string glows) =>
        Assert.Equal(
            glows,
            string.Join(' ', new LevelData(Question(keys)).Glows.Select(glow => $"{glow.Frame}:{glow.ColorIndex}"))
        );

    /// <summary>
    /// Reading order goes by rows, so 2,0 in the top row comes before 0,2 and takes the 7, although
    /// it is listed second.
    /// </summary>
    [Fact]
    public void Numbers_are_handed_out_in_reading_order() =>
        Assert.Equal(7, new LevelData(Question(""" "numpos": [0,2, 2,0], "panelNums": [7, 8] """)).Numbers[new Dot(2, 0)]);

    /// <summary>
    /// Box holds two frames, so the number 2 fits and 3 does not. In the third case only the top
    /// and left walls of frame 0,0 are given, and a pair could lie across or down. An empty string
    /// stands for no problem found.
    /// </summary>
    [Theory]
    [InlineData(""" "panelnum": 2 """, "")]
    [InlineData(""" "panelnum": 3 """, "has boxes that don't hold what their numbers say")]
    [InlineData(""" "line": [0,0,1, 1,0,1, 1,0,0, 0,1,0, -1,0,0, -1,0,0, 0,-1,1] """, "can be completed in more than one way")]
    [InlineData(GoldInASquare, "can be completed in more than one way")]
    public void A_question_must_have_one_answer_by_its_numbers(string keys, string problem) =>
        Assert.Equal(problem, new NumberPittanRules().Check(Question(keys)).FirstOrDefault(""));

    /// <summary>
    /// The upper walls from 0,0 to 2,0 are missing. Drawing on to 3,0 adds a wall too many, which
    /// goes either by sliding back to 2,0 or by a later tap near its middle.
    /// </summary>
    [Theory]
    [InlineData("a stroke passes over given walls", "stroke 0,1 0,0 2,0 2,1", true)]
    [InlineData("is judged only when it ends", "press 0,0; move 2,0", false)]
    [InlineData("going back erases", "stroke 0,0 3,0 2,0", true)]
    [InlineData("a wall too many", "stroke 0,0 3,0", false)]
    [InlineData("until it is tapped away", "stroke 0,0 3,0; tap 2.5,0.25", true)]
    public void Plays(string rule, string steps, bool wins)
    {
        // DotPlay takes the keys without their outer braces, so the first and last characters of
        // the JSON are cut off.
        using var play = new DotPlay("numberpittan", Json.Write(Question(""" "level": 1 """))[1..^1]);
        Assert.Equal((rule, wins), (rule, play.Do(steps).IsWon));
    }

    [Fact]
    public void A_question_that_cannot_be_read_is_logged_and_the_play_goes_on()
    {
        using var play = new DotPlay("numberpittan", """ "framescale": [9,9] """, seconds: 2);
        // The restart makes the game start over on a board that was never built, and must not
        // throw. The wait of 3 outlasts the 2 seconds given, so the play must still come to its
        // end.
        play.Do("restart; wait 3");
        Assert.Null(play.Game.Pen);
        Assert.True(play.Player.Forgive("9x9"));
        Assert.True(play.Player.IsOver);
    }

    /// <summary>
    /// Lays the given keys over a valid question, replacing those of the same name and adding the
    /// rest. A test thus states only what it changes, and a refusal can be put down to those keys.
    /// </summary>
    private static JsonMap Question(string keys)
    {
        var question = Json.TryParseMap(
            $$"""{"framescale": [3,3], "line": [{{Box}}], "numpos": [0,0], "panelnum": 2, "glowFrames": [0,0, 1,0]}"""
        )!;
        foreach (var (key, value) in Json.TryParseMap($"{{{keys}}}")!)
            question[key] = value;
        return question;
    }
}
