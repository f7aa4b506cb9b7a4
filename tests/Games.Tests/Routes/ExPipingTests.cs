/*
 * Tests the piping game, where panels are turned until two trains can each go from their start to
 * their goal. Question splits a text into rows at the slashes; the board finds a train's route, or
 * null, and the solver names the panels to tap. The last test plays the same rules by tapping.
 * Panel ids count from 1, while the cells that are tapped count from 0.
 */
using Brelvox.Engine.Storage;
using Games.ExPiping;

namespace Brelvox.Tests.Routes;

public class ExPipingTests
{
    private const string Second = "/s2-b-90,b-90,g2-b-90";

    /// <summary>
    /// A train enters its start from the left and must leave its goal to the right. A curve at 0
    /// joins left and bottom, and each further 90 degrees turns it clockwise. So the route 4 5 6 3
    /// 2 5 8 9 crosses panel 5 first to the right and then downwards, which "++" allows and "+"
    /// does not.
    /// </summary>
    [Theory]
    [InlineData("straight across", "s1-b-90,b-270,g1-b-90" + Second, "1 2 3")]
    [InlineData("the start must open to the left", "s1-c-90,b-90,g1-b-90" + Second, "none")]
    [InlineData("the goal must open to the right", "s1-b-90,b-90,g1-c-0" + Second, "none")]
    [InlineData("the other's house is no goal", "s1-b-90,g2-b-90/s2-b-90,g1-b-90", "none")]
    [InlineData("crosses as start and goal", "s1-+,++,g1-+" + Second, "1 2 3")]
    [InlineData("a cross goal entered from above is passed", "s1-b-90,c-0/s2-b-0,g1-+/b-0,g2-b-0", "none")]
    [InlineData(
        "a double cross is passed twice",
        "b-0,c-90,c-0/s1-b-90,++,c-270/s2-b-0,c-180,g1-b-90/b-0,b-0,g2-b-0",
        "4 5 6 3 2 5 8 9"
    )]
    [InlineData("a plain one is not", "b-0,c-90,c-0/s1-b-90,+,c-270/s2-b-0,c-180,g1-b-90/b-0,b-0,g2-b-0", "none")]
    [InlineData("a block of double crosses ends too", "s1-++,++,g2-++/s2-++,++,g1-++", "none")]
    public void The_first_train_goes(string rule, string pipe, string ids)
    {
        var board = new ExPipingBoard(Question(pipe));
        var route = board.Route(board.Journeys[0]);
        Assert.Equal((rule, ids), (rule, route is null ? "none" : string.Join(' ', route.Select(passage => passage.Id))));
    }

    [Fact]
    public void The_routes_share_a_cross_but_no_other_panel()
    {
        // Train 1 comes down through panel 5 and train 2 must cross it to the right once panel 4
        // is turned. A straight panel in the middle can serve just one of them.
        const string Crossing = "s1-b-90,c-0,b-0/s2-b-0,MIDDLE,g2-b-90/b-0,c-180,g1-b-90";
        Assert.Equal([4], new ExPipingBoard(Question(Crossing.Replace("MIDDLE", "+"))).Solve());
        Assert.Null(new ExPipingBoard(Question(Crossing.Replace("MIDDLE", "b-0"))).Solve());
    }

    [Fact]
    public void A_train_jiggles_while_its_route_is_whole_and_both_routes_win()
    {
        using var play = new HandPlay<ExPipingController>("expiping", Question("s1-b-0,g1-b-90-l/s2-b-90,g2-b-0"));
        string After(int cell) =>
            string.Concat(play.Tap(play.Game.Field, new(2, 2), cell).Game.Trains.Select(train => train.IsJiggling ? 'j' : '-'));
        // The taps run in the order written. The goal at cell 1 ends in "-l" and does not turn, so
        // the first train goes on jiggling until cell 0 is turned away again.
        Assert.Equal(["j-", "j-", "--", "-j"], [After(0), After(1), After(0), After(3)]);
        // Turning cell 0 back makes both routes whole, and that wins without a button.
        Assert.Equal(1, play.Tap(play.Game.Field, new(2, 2), 0, frames: 90).Player.Right);
    }

    private static JsonMap Question(string pipe) => new() { ["pipe"] = pipe.Split('/').ToList<object?>(), ["level"] = 10L };
}
