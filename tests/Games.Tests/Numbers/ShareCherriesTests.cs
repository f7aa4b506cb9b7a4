/*
 * Tests sharing bunches of cherries so that each plate gets exactly what it wants. The solver
 * writes moves as bunch>plate, and a live game checks what taps and refused drops do to a bunch
 * already on a plate.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.ShareCherries;

namespace Brelvox.Tests.Numbers;

public sealed class ShareCherriesTests
{
    /// <summary>
    /// Bunches are numbered after sorting, so [3,1] and [1,3] both give 1&gt;0. Two bunches of 2
    /// cannot make 3, and a plate holds four bunches at most.
    /// </summary>
    [Theory]
    [InlineData("a bunch may stay on the tree", "[1,3]", "[3]", "1>0")]
    [InlineData("bunches hang smallest first", "[3,1]", "[3]", "1>0")]
    [InlineData("a plate takes no more than it wants", "[2,2]", "[3]", "none")]
    [InlineData("four bunches fit on a plate", "[1,1,1,1,1]", "[4]", "0>0 1>0 2>0 3>0")]
    [InlineData("five do not", "[1,1,1,1,1]", "[5]", "none")]
    [InlineData("who wants nothing is content", "[2]", "[0,2]", "0>1")]
    public void Sharing(string rule, string cherries, string want, string solution) =>
        Assert.Equal(
            (rule, solution),
            (rule, HandMade.Solution("sharecherries", $$"""{"cherries": {{cherries}}, "want": {{want}}}"""))
        );

    [Fact]
    public void A_tap_leaves_a_bunch_on_its_plate_and_a_refusal_sends_it_to_the_tree()
    {
        var question = Json.TryParseMap("""{"cherries": [1, 3], "want": [3, 1]}""")!;
        using var play = new HandPlay<ShareCherriesController>("sharecherries", question);
        var (game, player) = (play.Game, play.Player);
        var three = game.cherries[1];
        void CarryTo(int plate)
        {
            player.Make(Gesture.Stroke(0.2f, three.Node.CanvasCentre, game.plates[plate].Node.CanvasCentre));
            player.Steps(10);
        }

        CarryTo(0);
        var place = three.Node.CanvasCentre;
        // A press without movement must leave the bunch where it lies, at its normal size.
        player.Make(Gesture.Hold(place, 0.3f));
        player.Steps(10);
        Assert.Equal((true, 1f), (game.Board.PlateFull(0), three.Node.Zoom));
        Assert.InRange(Vector2.Distance(place, three.Node.CanvasCentre), 0, 1);

        // Plate 1 wants 1 and refuses 3. The bunch goes to the tree, not back to plate 0, which is
        // therefore no longer full.
        CarryTo(1);
        Assert.Equal((false, true), (game.Board.PlateFull(0), three.Drag.IsHome));
    }
}
