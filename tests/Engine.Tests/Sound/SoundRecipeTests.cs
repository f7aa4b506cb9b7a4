/*
 * Checks how written recipes become clips: how long they last, what is said about mistakes, and
 * whether a loop sounds like its rounds written one after another. Recipes stand on one line here,
 * and Clip breaks them into the lines that the format and its messages count by.
 */
using Brelvox.Engine.Sound;

namespace Brelvox.Tests.Sound;

public class SoundRecipeTests
{
    /// <summary>
    /// In the third case Am takes 2 beats and each round of the bracket 3, so g3 starts at 2 + 6 =
    /// 8 s and rings for its decay of 0.5. In the second, four half-second notes end at 2 s and the
    /// release adds 0.25; the rest behind them adds nothing.
    /// </summary>
    [Theory]
    [InlineData("tempo 60; voice sine decay=0.5; c4:1 e4 g4*0.5:1/2", 2.5)] // struck notes ring out
    [InlineData("tempo 120; voice flute release=0.25 gate=1; [c4:1 e4]2 | -:4 |", 2.25)] // held ones let go
    [InlineData("tempo 60; part Am a3+c4+e4:1 -; voice sine decay=0.5; Am [Am c4]2 g3", 8.5)]
    [InlineData("tempo 60; length 0.75; voice sine; c#4>bb4:4", 0.75)]
    public void Its_length_follows_from_its_notes(string recipe, double seconds) =>
        Assert.Equal(seconds, Clip(recipe).Length, 0.001);

    /// <summary>
    /// A part does not know its own name, so "part A A A" fails at the A inside it instead of going
    /// round without end.
    /// </summary>
    [Theory]
    [InlineData("tempo 60; voice sine; c4 h4", "Sound test, line 3: 'h4' is no note")]
    [InlineData("voice fiddle; c4", "line 1: 'fiddle' is no instrument")]
    [InlineData("voice sine loud=3; c4", "line 1: 'loud' is no setting")]
    [InlineData("volume x; voice sine; c4", "line 1: 'x' is no number")]
    [InlineData("voice sine; c4 c4 c4 | c4", "line 2: a bar line stands 3 beats")]
    [InlineData("voice sine; [c4 c4; voice sine; c4", "a [ has no ]")]
    [InlineData("part A A A; voice sine; A", "'A' is no note")]
    [InlineData("voice sine", "the sound has no notes")]
    public void What_is_wrong_is_told_with_its_line(string recipe, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => Clip(recipe)).Message);

    [Fact]
    public void A_loop_goes_on_as_if_its_rounds_were_written_out()
    {
        static string Written(string head, int rounds) =>
            $"tempo 240; room 0.2; echo 0.3 0.2; {head}voice bell; c5:4 [c5:1 e5 g5 e5]{rounds}; voice strings pan=0.3; c4:4 [c4+e4:3 f4+a4:1]{rounds}";
        // At tempo 240 four beats last 1 s, so the lead-in and each round take 1 s. Twelve rounds
        // written out last 13 s, enough for the 12 s compared.
        var loop = Clip(Written("loop 4; ", 1));
        var (looped, writtenOut) = (Ear.Hear(loop, 12), Ear.Hear(Clip(Written("", 12)), 12));

        Assert.Equal(1, loop.Length - loop.LoopStart, 0.001);
        // Lead-in and one round are 2 s, yet the clip must be longer: echo and room carry sound
        // over from round to round, so the part that repeats has to lie later.
        Assert.InRange(loop.Length, 3, 9);
        Assert.InRange(looped.Zip(writtenOut, (a, b) => Math.Abs(a - b)).Max(), 0, 0.001f);
    }

    private static SoundClip Clip(string recipe) => new("test", recipe.Replace("; ", "\n"));
}
