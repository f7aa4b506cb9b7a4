/*
 * Tests a game about the cells that two overlapping shapes share. The rules check questions for
 * overlaps a child could not work out, and played games cover marking cells, the small hint shape
 * and a restart. Keys writes both shapes with a slash between rows, and Start returns once the
 * board takes input.
 */
using Brelvox.Engine.Storage;
using Games.BlockOverlap;

namespace Brelvox.Tests.Pictures;

public class BlockOverlapTests
{
    private const string Qtype = "blockoverlap";

    [Theory]
    [InlineData("1,1,0", "0,1,1", "")]
    [InlineData("1,1,0,0", "0,0,1,1", "no overlap")]
    [InlineData("1,1,0,0", "0,1,1,1", "different shapes")]
    [InlineData("1,1/1,0", "0,1/1,1", "another overlap")]
    public void The_overlap_must_follow_from_what_the_child_sees(string left, string right, string fault)
    {
        var faults = string.Concat(new BlockOverlapRules().Check(Json.TryParseMap($"{{{Keys(left, right)}}}")!));
        // Any text contains an empty one, so the Contains below proves nothing for the good
        // question; this line does.
        Assert.Equal(fault == "", faults == "");
        Assert.Contains(fault, faults);
    }

    /// <summary>
    /// Cells 1 and 2 are shared. A second tap unmarks a cell, so "0 1 2 0" is right, and a second
    /// go must not add an answer.
    /// </summary>
    [Theory]
    [InlineData("2 1 go go", "Correct")]
    [InlineData("0 1 2 0 go", "Correct")]
    [InlineData("1 go", "Incorrect")]
    [InlineData("0 1 2 go", "Incorrect")]
    [InlineData("go", "Incorrect")]
    public void Exactly_the_shared_cells_are_right(string taps, string answer)
    {
        using var play = Start("1, 1, 1, 0", "0,1,1,1");
        foreach (var gesture in taps.Split(' ').SelectMany(play.Game.Show))
            play.Make(gesture);
        play.Wait(3);
        Assert.Equal([answer], play.Answers);
    }

    /// <summary>
    /// Empty columns go, even between filled ones: "1,0,1,0" ends up two columns wide. A shape
    /// taller than it is wide is turned by 90 degrees.
    /// </summary>
    [Theory]
    [InlineData("0,1,1,0/0,1,0,0", 0, 2)]
    [InlineData("1,0,1,0/0,0,0,0", 0, 2)]
    [InlineData("0,1,0,0/0,1,0,0", 90, 1)]
    public void The_small_shape_is_trimmed_and_lies_across(string left, int angle, int columns)
    {
        using var play = Start(left, "1,1,1,1/1,1,1,1");
        var hint = play.Game.hintBlocksRect.Children.Single();
        Assert.Equal(angle, hint.Angle, 0.01f);
        // Positions are relative to the hint, so its own turn does not change them; one column
        // gives a width of 0.
        Assert.Equal(
            (columns - 1) * BlockOverlapBlock.Size,
            hint.Children.Max(tile => tile.X) - hint.Children.Min(tile => tile.X)
        );
    }

    [Fact]
    public void A_restart_during_the_demonstration_frees_the_board()
    {
        using var play = Start("1,1,0", "0,1,1");
        play.Game.OnStartedGame();
        play.Wait(0.9f);
        // Makes sure the demonstration is still running, or the restart would interrupt nothing.
        Assert.False(play.Game.IsReady);
        play.Game.Restart();
        play.Player.Solve();
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    private static SolidPlay<BlockOverlapController> Start(string left, string right)
    {
        var play = new SolidPlay<BlockOverlapController>(Qtype, Keys(left, right));
        play.Player.WaitUntil(() => play.Game.IsReady);
        return play;
    }

    private static string Keys(string left, string right) =>
        $"\"left\": [\"{left}\"], \"right\": [\"{right}\"]".Replace("/", "\", \"");
}
