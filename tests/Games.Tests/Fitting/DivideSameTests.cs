/*
 * Checks colours, judging, the card and the question rules in the game where one numbered grid is
 * divided into equal pieces. PaintingPlay runs the strokes on a live controller, and the tests
 * read the board, the win or the card afterwards. The rules are checked directly on parsed
 * questions.
 */
using Brelvox.Engine.Storage;
using Games.DivideSame;

namespace Brelvox.Tests.Fitting;

public class DivideSameTests
{
    private const string Steps = """ "blocks": ["1,1,0", "0,2,2"], "hint": [""] """;

    /// <summary>
    /// Colours are handed out lowest free first: after 0 and 1 are used and 0 is wiped, the next
    /// tap gets 0. Wiping depends on where a stroke ends: 0,0 1,0 0,0 paints 1,0 on the way and
    /// clears 0,0 on its return. A stroke that starts off the figure paints over what it meets, so
    /// 1,0 changes from 0 to 1.
    /// </summary>
    [Theory]
    [InlineData("each stroke has a new colour, and empty places stay bare", "stroke 0,0 2,0; tap 1,1", "00./.1.")]
    [InlineData("a colour that was wiped off comes first again", "tap 0,0; tap 1,0; tap 0,0; tap 2,1", ".1./..0")]
    [InlineData("a tap that slips within its block wipes it too", "tap 0,0; stroke -0.3,0.2 0.3,-0.2", ".../...")]
    [InlineData("so does a stroke that comes back to where it began", "tap 0,0; stroke 0,0 1,0 0,0", ".0./...")]
    [InlineData("a stroke from a painted block goes on in its colour", "tap 0,0; tap 1,1; stroke 0,0 1,0 1,1", "00./.0.")]
    [InlineData("a stroke from an empty place has a new colour", "tap 1,0; stroke 2,0 0,0", "11./...")]
    [InlineData("so has one from beside the board", "tap 0,0; stroke 0,-0.8 0,0 1,0", "11./...")]
    [InlineData("two pieces in one colour", "stroke 0,0 1,0 1,1 2,1", "00./.00")]
    [InlineData("painting over mends it", "stroke 0,0 1,0 1,1; stroke 2,1 1,1", "won")]
    public void Plays(string rule, string steps, string colours)
    {
        using var play = new PaintingPlay<DivideSameController>("dividesame", Steps);
        Assert.Equal((rule, colours), (rule, play.After(steps, cell => play.Game.Board[cell]?.ToString() ?? ".")));
    }

    /// <summary>
    /// Both pieces are one block large, so two taps already give the right colours, yet the win
    /// must wait. In the tap case the judging has to come as the pointer enters 0,0, before the tap
    /// could wipe it.
    /// </summary>
    [Theory]
    [InlineData("move 0,0; wait 0.5")]
    [InlineData("tap 0,0")]
    public void A_last_block_that_is_only_pressed_is_judged_when_the_pointer_enters_another(string steps)
    {
        using var play = new PaintingPlay<DivideSameController>("dividesame", """ "blocks": ["1,2"], "hint": [""] """);
        Assert.False(play.Do("tap 0,0; tap 1,0").IsWon);
        Assert.True(play.Do(steps).IsWon);
    }

    /// <summary>
    /// Zeros are no piece: the second figure holds 0, 1 and 2 and still counts two. The question
    /// mark stands in when the hint is empty.
    /// </summary>
    [Theory]
    [InlineData(""" "blocks": ["1,1", "2,2"], "hint": ["1,1", "0,0"] """, false)]
    [InlineData(Steps, true)]
    public void The_card_counts_pieces_with_or_without_empty_places(string keys, bool asks)
    {
        using var play = new PaintingPlay<DivideSameController>("dividesame", keys);
        Assert.Equal(("× 2", asks), (play.Game.hintCount.Text, play.Game.questionMark.IsActive));
    }

    /// <summary>
    /// With an empty hint the 3 by 2 figure may also be cut into two corners; with the bar shown,
    /// one way remains.
    /// </summary>
    [Theory]
    [InlineData("""["1,1,1", "0,0,0"]""", null)]
    [InlineData("""[""]""", "can be divided in another way")]
    [InlineData("""["1,1", "1,0"]""", "has a piece of another shape")]
    public void Only_one_division_may_fit_what_the_child_sees(string hint, string? fault)
    {
        var question = Json.TryParseMap($$"""{"blocks": ["1,1,1", "2,2,2"], "hint": {{hint}}}""")!;
        Assert.Equal(fault, new DivideSameRules().Check(question).SingleOrDefault());
    }
}
