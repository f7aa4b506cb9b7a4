/*
 * Checks painting, hints and question rules in the game where a figure is divided into equal
 * pieces given as separate layers. Scripted strokes run through PaintingPlay, whose result is
 * either the colours cell by cell or the word "won". The last theory bypasses play and asks the
 * rules class whether a question has just one answer for what the child is shown.
 */
using Brelvox.Engine.Storage;
using Games.DivideBlockKaizen;

namespace Brelvox.Tests.Fitting;

public class DivideBlockKaizenTests
{
    /// <summary>
    /// Each entry of blocks is a whole grid holding one piece. Together they form a step of four
    /// blocks: 0,0 and 1,0 above, 1,1 and 2,1 below.
    /// </summary>
    private const string Steps = """
        "blocks": [["1,1,0", "0,0,0"], ["0,0,0", "0,1,1"]], "correct": ["1,1"], "show_correct": false
        """;

    [Theory]
    [InlineData("each stroke has a new colour, and empty places stay bare", "stroke 0,0 2,0; tap 1,1", "00./.1.")]
    [InlineData("a second tap clears", "tap 0,0; tap 1,0; tap 0,0", ".1./...")]
    [InlineData("a stroke from a painted block goes on in its colour", "tap 0,0; tap 1,1; stroke 0,0 1,0 1,1", "00./.0.")]
    [InlineData("a stroke from an empty place paints nothing", "stroke 2,0 0,0", ".../...")]
    [InlineData("a mouse without its button paints nothing", "tap 0,0; move 0,0 1,0 1,1", "0../...")]
    [InlineData("two pieces in one colour", "stroke 0,0 1,0 1,1 2,1", "00./.00")]
    [InlineData("one piece in two colours", "stroke 0,0 1,0; tap 1,1; tap 2,1", "00./.12")]
    [InlineData("painting over mends it", "stroke 0,0 1,0 1,1; stroke 2,1 1,1", "won")]
    public void Plays(string rule, string steps, string colours)
    {
        using var play = new PaintingPlay<DivideSameController>("divideblockkaizen", Steps);
        Assert.Equal((rule, colours), (rule, play.After(steps, cell => play.Game.Board[cell]?.ToString() ?? ".")));
    }

    /// <summary>
    /// The stroke holds colour 0, and each paint-and-wipe pair uses up one more until the palette
    /// is back at 0. If the last stroke took 0 again, both pieces would merge into one colour and
    /// the win would not come.
    /// </summary>
    [Fact]
    public void A_palette_that_has_come_round_leaves_out_the_colours_on_the_board()
    {
        using var play = new PaintingPlay<DivideSameController>("divideblockkaizen", Steps);
        play.Do("stroke 0,0 1,0");
        for (var colour = 1; colour < DivideSameBoard.PaletteLength; colour++)
            play.Do("tap 1,1; tap 1,1");
        Assert.True(play.Do("stroke 1,1 2,1; wait 0.5").IsWon);
    }

    [Fact]
    public void The_hint_shows_the_shape_also_after_a_restart()
    {
        using var play = new PaintingPlay<DivideSameController>("divideblockkaizen", Steps);
        // The hint counts as shown when a block hangs in the frame and the question text is off;
        // checking one alone would miss a half-switched card.
        bool ShowsShape() => play.Game.hintFrame.GetBelow<DivideSameBlock>() is not null && !play.Game.qText.IsActive;
        Assert.Equal((true, false, "× 2"), (play.Game.useHint, ShowsShape(), play.Game.hintCountText.Text));
        play.Game.Hint();
        Assert.True(ShowsShape());
        play.Do("restart");
        Assert.True(ShowsShape());
    }

    /// <summary>
    /// A 3 by 2 figure splits into two bars in one way, but also into two corners, so hiding the
    /// shape makes the bar question ambiguous. Two corners fit in two mirrored ways, so that
    /// question fails even with its shape shown.
    /// </summary>
    [Theory]
    [InlineData("""[["1,1,1", "0,0,0"], ["0,0,0", "1,1,1"]]""", """["1,1,1"]""", true, null)]
    [InlineData("""[["1,1,1", "0,0,0"], ["0,0,0", "1,1,1"]]""", """["1,1,1"]""", false, "can be divided into another shape")]
    [InlineData("""[["1,1,0", "1,0,0"], ["0,0,1", "0,1,1"]]""", """["1,1", "1,0"]""", true, "can be divided in another way")]
    public void Only_one_division_may_fit_what_the_child_sees(string blocks, string shape, bool isShown, string? fault)
    {
        var question = Json.TryParseMap($$"""{"blocks": {{blocks}}, "correct": {{shape}}}""")!;
        question["show_correct"] = isShown;
        // SingleOrDefault gives null when there is no fault and throws on more than one, so each
        // case also demands that no second fault is reported.
        Assert.Equal(fault, new DivideBlockKaizenRules().Check(question).SingleOrDefault());
    }
}
