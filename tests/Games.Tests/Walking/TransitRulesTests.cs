/*
 * Checks trips between places on a board given as two flat lists: mono says what lies in each
 * cell, and hoko which way a route there runs. Solves names places by cell number, counted row by
 * row from 0. TransitBoard is tried alone for unreadable questions, and SolidPlay follows the
 * helping finger.
 */
using Brelvox.Engine.Storage;
using Brelvox.UI.InGame;
using Games.Kit;
using Games.Transit;

namespace Brelvox.Tests.Walking;

public class TransitRulesTests
{
    /// <summary>
    /// In the fifth case the goal 5 stands in the third row and column of five, which cuts the
    /// board to 3 by 3 and makes the goal 8, not 12. The steep slants are cut to three columns
    /// likewise, so the last row starts at 12. hoko may end early, as "0,0,0, 0,3" shows.
    /// </summary>
    [Theory]
    [InlineData("a car drives to a port, a ship goes on", "10,4,2, 0,0,3, 0,0,5", "0,0,0, 0,0,1, 0,0,0", "2 8")]
    [InlineData("no car goes on from a port", "10,4,2, 0,0,4, 0,0,5", "0,0,0, 0,0,1, 0,0,0", "none")]
    [InlineData("a road serves only its car station", "20,4,1, 0,0,4, 0,0,5", "0,0,0, 0,0,1, 0,0,0", "none")]
    [InlineData("a diagonal up to the right", "0,0,8, 0,4,9, 10,0,5", "0,0,0, 0,2,1, 0,0,0", "2 8")]
    [InlineData("the goal ends the board", "80,0,0,1,1, 0,9,0,1,1, 0,0,5,1,1, 1,1,1,1,1, 1,1,1,1,1", "0,0,0,0,0, 0,3", "8")]
    [InlineData(
        "a long route spans two cells on each side",
        "20,0,6,0,5, 0,0,0,0,0, 0,0,0,0,0, 0,0,0,0,0, 0,0,0,0,0",
        "0,0,0",
        "4"
    )]
    [InlineData("a slanted one does not", "20,0,0, 0,6,0, 0,0,5", "0,0,0, 0,3", "8")]
    [InlineData("flat slants", "10,0,0,0,0, 0,0,4,0,0, 0,0,0,0,5, 0,0,0,0,0, 0,0,0,0,0", "0,0,0,0,0, 0,0,5", "14")]
    [InlineData(
        "steep slants",
        "0,0,80,0,0, 0,0,0,0,0, 0,9,0,0,0, 0,0,0,0,0, 1,4,5,0,0",
        "0,0,0,0,0, 0,0,0,0,0, 0,7,0,0,0, 0,0,0,0,0, 0,0",
        "12 14"
    )]
    public void Solves(string rule, string mono, string hoko, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("transit", Question(mono, hoko))));

    /// <summary>
    /// In turn: no goal 5, no station to start from, a route that ends at an empty cell, no hoko,
    /// and an unknown number.
    /// </summary>
    [Theory]
    [InlineData("10,4,1, 0,0,0, 0,0,0", "0,0")]
    [InlineData("1,4,5, 0,0,0, 0,0,0", "0,0")]
    [InlineData("10,4,0, 0,0,0, 0,0,5", "0,0")]
    [InlineData("10,4,5, 0,0,0, 0,0,0", "")]
    [InlineData("10,11,5, 0,0,0, 0,0,0", "0,0")]
    public void Says_what_cannot_be_read(string mono, string hoko) =>
        Assert.Throws<FormatException>(() => new TransitBoard(Json.TryParseMap(Question(mono, hoko))!));

    [Fact]
    public void The_finger_outlasts_a_wrong_tap_and_goes_with_the_first_trip()
    {
        using var play = new SolidPlay<TransitController>(
            "transit",
            """ "sortingnum": 1, "mono": [10,4,2, 0,0,3, 0,0,5], "hoko": [0,0,0, 0,0,1, 0,0,0] """
        );
        // ConvertAll taps in the order written, and each tap builds on the one before. 8 can't be
        // reached from 0 in one trip, so the finger stays; the trip to 2 takes it away, and it
        // does not come back.
        Assert.Equal([true, false, false], Array.ConvertAll(["place 8", "place 2", "place 0"], FingerAfter));

        bool FingerAfter(string place)
        {
            play.Player.Make(Gesture.Tap(play.Game.Node.Find(place)!.CanvasCentre));
            play.Wait(1);
            return PlayAssist.IsShown;
        }
    }

    /// <summary>
    /// Both lists are passed without their brackets, which are put on here.
    /// </summary>
    private static string Question(string mono, string hoko) => $$"""{"mono": [{{mono}}], "hoko": [{{hoko}}]}""";
}
