/*
 * Tests the game in which planes are turned until each has room for its route. A cell such as r2
 * is a plane that heads right and needs two free cells; CorrectCheck judges one plane against the
 * edge, the other planes and their routes. The played tests tap the cells and read from each
 * cell's Road what the player sees.
 */
using Brelvox.Engine.Storage;
using Games.FlightNumber;

namespace Brelvox.Tests.Routes;

public class FlightNumberTests
{
    /// <summary>
    /// The planes are judged in cell order. With "0,d2,0/r3,0,0/0,0,0" the plane at cell 3 gets no
    /// further than cells 4 and 5, yet cell 4 is also on the way of the plane at cell 1, so both
    /// fail. In the last case r0 is no plane, which leaves two verdicts.
    /// </summary>
    [Theory]
    [InlineData("room to the very edge", "r2,0,0/0,0,l2", "++")]
    [InlineData("one cell short", "0,r2,0/0,0,0", "-")]
    [InlineData("no wrapping into the next row", "0,0,r2/0,0,0", "-")]
    [InlineData("another plane is in the way, and flies itself", "r2,0,d2/0,0,0/0,0,0", "-+")]
    [InlineData("a crossing stops both", "0,d2,0/r2,0,0/0,0,0", "--")]
    [InlineData("so does a shared last cell", "r2,0,0/0,0,0/0,0,u2", "--")]
    [InlineData("a route cut short still spoils another", "0,d2,0/r3,0,0/0,0,0", "--")]
    [InlineData("a bare number and an unknown letter head up, and any 0 is empty", "r0,0,0/0,0,0/2,0,x2", "++")]
    public void Planes_can_fly(string rule, string rows, string verdicts)
    {
        var board = new FlightNumberBoard(Question(rows));
        Assert.Equal(
            (rule, verdicts),
            (rule, string.Concat(board.Planes.Select(plane => board.CorrectCheck(plane) ? '+' : '-')))
        );
    }

    /// <summary>
    /// A plane with number 1, a number that is none, and a cell with no text.
    /// </summary>
    [Theory]
    [InlineData("r1,0,0/0,0,0")]
    [InlineData("rx,0,0/0,0,0")]
    [InlineData("r2,,0/0,0,0")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => new FlightNumberBoard(Question(rows)));

    [Fact]
    public void Only_turned_planes_show_routes_but_all_count_and_go_waits_for_a_turn()
    {
        using var play = new HandPlay<FlightNumberController>("flightnumber", Question("0,d2,0/u2,0,0/0,0,0"));
        string Roads() =>
            string.Join(' ', new[] { 4, 5, 7 }.Select(cell => play.Game.TargetElements[cell].Road?.ToString() ?? "-"));
        // With no frames in between, HandIn arrives while the plane is still turning and must do
        // nothing.
        play.Tap(play.Game.TargetElements[3].Node, frames: 0).Game.HandIn();
        play.Player.Steps(8);
        // Plane 3 now heads right over cells 4 and 5. Plane 1 has not been turned, so its route
        // over 4 and 7 stays hidden, but it still counts: after the go, cell 4 is Overlapped.
        Assert.Equal(("Default Last -", true), (Roads(), play.Game.IsReady));
        play.Tap(play.Game.GoButton!, frames: 3);
        Assert.Equal("Overlapped - -", Roads());
        play.Tap(play.Game.TargetElements[1].Node, frames: 40);
        // The tap on plane 1 fell into the locked time after the miss. The key keeps 2 for its
        // heading down and 1 for plane 3 heading right.
        Assert.Equal(("Default Last -", "21", 0), (Roads(), play.Game.Board.Key, play.Player.Wrong));
    }

    [Fact]
    public void Without_all_hints_only_the_plane_just_turned_shows_its_route()
    {
        using var play = new HandPlay<FlightNumberController>("flightnumber", Question("u2,0,0/u2,0,0"));
        play.Game.showAllHint = false;
        var cells = play.Game.TargetElements;
        play.Tap(cells[0].Node).Tap(cells[3].Node);
        Assert.Equal([null, RoadState.Last], new[] { cells[2].Road, cells[5].Road });
    }

    private static JsonMap Question(string rows) => new() { ["board"] = rows.Split('/').ToList<object?>() };
}
