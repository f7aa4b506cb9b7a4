/*
 * Checks when two figures look alike while spinning, and that a play takes no further answer once
 * a card is picked. Figure builds a SpinFigure from parts divided by blanks, and the play test
 * writes such figures into its question as drafts.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SimplePuzzle;
using Games.SpinSpin;

namespace Brelvox.Tests.Views;

public class SpinSpinTests
{
    /// <summary>
    /// A part is a shape, a layer, a size and a turn in degrees. In the third case the ball of size
    /// 2 disappears inside the drum of size 3 on the same layer. The rule goes into both tuples so
    /// that a failure names it.
    /// </summary>
    [Theory]
    [InlineData("the side doesn't matter", "Cone,0,3,0", "Cone,0,3,180", true)]
    [InlineData("which way up does", "Cone,0,3,0", "Funnel,0,3,0", false)]
    [InlineData("a plate vanishes in a wider one", "Drum,0,3,0 Ball,0,2,180", "Drum,0,3,0", true)]
    [InlineData("two plates add up", "Cone,0,3,0 Funnel,0,3,180", "Cone,0,3,0", false)]
    [InlineData("layers keep their order", "Drum,0,1,0 Drum,1,3,0", "Drum,0,3,0 Drum,1,1,0", false)]
    public void Tells_what_spins_alike(string rule, string one, string other, bool isAlike) =>
        Assert.Equal((rule, isAlike), (rule, Figure(one).SpinsLike(Figure(other))));

    [Fact]
    public void A_second_pick_during_the_spin_is_no_answer()
    {
        var question = new JsonMap
        {
            ["fakeAnsA"] = "a",
            ["fakeAnsB"] = "b",
            [Recipes.DraftKey] = Figure("Cone,0,3,0").Write(),
            [Recipes.NamedDraftsKey] = new JsonMap { ["a"] = Figure("Drum,0,3,0").Write(), ["b"] = Figure("Ball,0,2,0").Write() },
        };
        using var play = new MazePlay<SpinSpinController>("spinspin", question);
        play.Tap("a", pause: 0.5f);
        // Picks all three cards half a second into the spin, the right one among them, so a
        // counted pick would change the totals.
        for (var card = 0; card < 3; card++)
            play.Game.Pick(card);
        play.Wait(8);
        Assert.Equal((0, 1), (play.Player.Right, play.Player.Wrong));
    }

    private static SpinFigure Figure(string parts) => new([.. parts.Split(' ').Select(SpinPart.Parse)]);
}
