/*
 * Checks a puzzle that asks which balloon is left after all arrows have flown. Survivors reads a
 * scene and works out the answer without playing; the last test taps balloons in the running game.
 * Question fixes three balloons and leaves the arrows to each case.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.Kit;
using Games.LeftBalloon;

namespace Brelvox.Tests.Logic;

public sealed class LeftBalloonTests
{
    /// <summary>
    /// An arrow is x, y and an angle in degrees, and y grows upwards. From (-350, -150) at 45 it
    /// runs along y = x + 200, through balloons 1 and 3, which leaves 2. An arrow_2 without an
    /// arrow_1 is not read.
    /// </summary>
    [Theory]
    [InlineData("0 points right, through all in line", """ "arrow_1": [-380, 0, 0] """, "3")]
    [InlineData("nothing behind the arrow bursts", """ "arrow_1": [0, 0, 180] """, "2 3")]
    [InlineData("angles run counter-clockwise", """ "arrow_1": [0, 0, 90] """, "1 2")]
    [InlineData("a slanted one", """ "arrow_1": [-350, -150, 45] """, "2")]
    [InlineData("arrows end at the first missing number", """ "arrow_2": [-380, 0, 0] """, "1 2 3")]
    public void Survivors(string rule, string arrows, string survivors) =>
        Assert.Equal(
            (rule, survivors),
            (rule, string.Join(' ', BalloonScene.Read(Question(arrows)).Survivors.Select(i => i + 1)))
        );

    [Fact]
    public void A_name_is_looked_up_and_is_no_path() =>
        Assert.Throws<FormatException>(() => BalloonScene.Read(new JsonMap { ["name"] = "../LeftBalloon/recipes.json" }));

    /// <summary>
    /// The tapped index counts from 0. In the last case the balloon smiles because it survives, yet
    /// the answer is wrong, as balloon 2 survives too.
    /// </summary>
    [Theory]
    [InlineData("the only survivor", """ "arrow_1": [-380, 0, 0] """, 2, BalloonLook.Smile, true)]
    [InlineData("one that bursts", """ "arrow_1": [-380, 0, 0] """, 0, BalloonLook.Injured, false)]
    [InlineData("one of two survivors", """ "arrow_1": [0, 0, 180] """, 2, BalloonLook.Smile, false)]
    public void Only_the_first_tap_counts(string rule, string arrows, int tapped, BalloonLook look, bool isRight)
    {
        using var play = new HandPlay<LeftBalloonController>("leftballoon", Question(arrows));
        var balloons = play.Game.Balloons;
        play.Player.Make(Gesture.Tap(balloons[tapped].Node.CanvasCentre));
        // Taps the balloon at the other end, 0 for 2 and 2 for 0, which must change neither look
        // nor verdict.
        play.Player.Make(Gesture.Tap(balloons[2 - tapped].Node.CanvasCentre));
        play.Player.WaitUntil(() => play.Player.Right + play.Player.Wrong > 0);
        Assert.Equal((rule, look, isRight), (rule, balloons[tapped].Figure.Look, play.Player.Right == 1));
    }

    /// <summary>
    /// With two dollar signs single braces are plain JSON and only the doubled ones insert the
    /// arrows.
    /// </summary>
    private static JsonMap Question(string arrows) =>
        Json.TryParseMap(
            $$"""{"recipe": {"balloon_1": [-200, 0], "balloon_2": [200, 0], "balloon_3": [0, 200], {{arrows}} } }"""
        )!;
}
