/*
 * Checks which picture matches the folded paper and how the sheet moves while it is played. The
 * movement is followed through Tip, the direction of the sheet's upper edge: up when flat, down
 * when folded, and with a negative Z while it twitches towards the viewer.
 */
using System.Numerics;
using Brelvox.Engine.Time;
using Games.Foldpaper;

namespace Brelvox.Tests.Pictures;

public class FoldpaperTests
{
    private const string Qtype = "foldpaper";

    /// <summary>
    /// The part before the bar is the sheet, the part after it the flap. Mirrored in the fold line
    /// y = 0, the corner 0,2 becomes 0,-2, which is the picture -ans.
    /// </summary>
    private const string Keys = """
        "x": -179, "y": 0, "z": 0, "recipe": {"paper": "0,0 0,-3 4,-3 4,0 | 0,0 0,2 4,0",
            "-ans": "0,0 0,-3 4,-3 4,0 | 0,0 0,-2 4,0",
            "-1": "0,0 0,-3 4,-3 4,0 | 0,0 4,-2 4,0",
            "-2": "0,0 0,-3 4,-3 4,0 | 0,0 2,-2 4,0"}
        """;

    /// <summary>
    /// The flap text occurs once in Keys, so only the paper changes. The corner 2,1 falls on 2,-1,
    /// and no picture has it there: the nearest, -2, has 2,-2.
    /// </summary>
    [Theory]
    [InlineData("0,0 0,2 4,0", "-ans")]
    [InlineData("0,0 4,2 4,0", "-1")]
    [InlineData("0,0 2,1 4,0", "none")]
    public void The_flap_is_mirrored_in_the_fold_line(string flap, string picture) =>
        Assert.Equal(picture, HandMade.Solution(Qtype, $"{{{Keys.Replace("0,0 0,2 4,0", flap)}}}"));

    [Fact]
    public void The_first_pick_folds_the_sheet_and_is_sent_by_its_name()
    {
        using var play = new SolidPlay<FoldPaperController>(Qtype, Keys);
        // The right picture is picked second and must change nothing, neither the report nor the
        // fold.
        foreach (var gesture in play.Game.Show("-2").Concat(play.Game.Show("-ans")))
            play.Make(gesture);
        play.Wait(1.3f);
        Assert.Equal(["Incorrect by hand-2"], play.Answers);
        Assert.InRange(Tip(play).Y, -1, -0.99f);
    }

    [Fact]
    public void The_flap_twitches_towards_the_viewer_and_a_skip_leaves_no_twitch_behind()
    {
        using var play = new SolidPlay<FoldPaperController>(Qtype, Keys);
        Assert.True(play.Player.WaitUntil(() => Tip(play).Z < -0.3f));
        play.Game.Skip();
        play.Wait(2);
        // Compared exactly, since a small rest of the twitch would leave the sheet tilted. The
        // next line shows that twitching starts anew.
        Assert.Equal(Vector3.UnitY, Tip(play));
        Assert.True(play.Player.WaitUntil(() => Tip(play).Z < -0.3f));
    }

    [Fact]
    public void A_pause_in_mid_twitch_does_not_fold_the_sheet()
    {
        using var play = new SolidPlay<FoldPaperController>(Qtype, Keys);
        Assert.True(play.Player.WaitUntil(() => Tip(play).Z < -0.1f));
        var lifted = Tip(play);
        GameTime.Scale = 0;
        play.Wait(2);
        // The scale is static and outlives this play, so it has to be set back to 1 before the
        // test ends.
        GameTime.Scale = 1;
        Assert.InRange(Vector3.Distance(lifted, Tip(play)), 0, 0.01f);
    }

    /// <summary>
    /// Turns the unit vector that points up by the plane's current rotation; it needs a question
    /// that is already built.
    /// </summary>
    private static Vector3 Tip(SolidPlay<FoldPaperController> play) =>
        Vector3.Transform(Vector3.UnitY, play.Game.questionObj!.Plane.Rotation);
}
