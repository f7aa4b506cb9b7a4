/*
 * Tests the junior piping game, where loose panels are carried into the holes of a road. The board
 * is built from a maze and one list of offered panels; it refuses roads that cannot work, and
 * Solve looks for a panel for each hole. The played test drags panels with strokes and watches the
 * number of open holes.
 */
using Brelvox.Engine.Storage;
using Games.JrPiping;
using Games.Kit;

namespace Brelvox.Tests.Routes;

public class JrPipingTests
{
    [Theory]
    [InlineData("s4,h5,g1", "Right Right")]
    [InlineData("g8,h,s8/h6,x5,d3", "Down Left Left Up")]
    public void The_car_follows_the_road(string maze, string headings) =>
        Assert.Equal(headings, string.Join(' ', new JrPipingBoard(Question(maze, "5")).Route.Select(step => step.Heading)));

    [Theory]
    [InlineData("s4,h10,g1")]
    [InlineData("s4,h9,g1")]
    [InlineData("s4,h7,g1")]
    [InlineData("s4,d5,g1")]
    [InlineData("d4,h5,g1")]
    public void A_road_that_could_never_be_driven_is_refused(string maze) =>
        Assert.Throws<FormatException>(() => new JrPipingBoard(Question(maze, "5")));

    /// <summary>
    /// Both holes want panel 5, which is offered once.
    /// </summary>
    [Fact]
    public void A_panel_fills_one_hole_only() => Assert.Null(new JrPipingBoard(Question("s4,h5,h5,g1", "5,10")).Solve());

    [Fact]
    public void Wrong_and_missed_drops_come_back_for_free_and_the_last_hole_wins()
    {
        using var play = new HandPlay<JrPipingController>("jrpiping", Question("s4,h5,h9/d0,d0,g2", "5,9"));
        int Carry(int panel, int cell, int frames = 30)
        {
            var tile = play.Game.Field.AllBelow<JrPipingTile>().ElementAt(cell).Node;
            play.Make(Gesture.Stroke(0.3f, play.Game.Selects[panel].Slot.CanvasCentre, tile.CanvasCentre));
            play.Player.Steps(frames);
            return play.Game.Board.HoleCount;
        }
        play.Tap(play.Game.Selects[0].Slot);
        // The drops run in order: panel 9 on the hole for 5, panel 9 on a plain tile, panel 5 on
        // its hole, and panel 9 on the hole that is now filled. Just the third lowers the count.
        Assert.Equal([2, 2, 1, 1], [Carry(1, 1), Carry(1, 3), Carry(0, 1), Carry(1, 1)]);
        Carry(1, 2, frames: 100);
        Assert.Equal((1, 0), (play.Player.Right, play.Player.Wrong));
    }

    private static JsonMap Question(string maze, string select) =>
        new()
        {
            ["maze"] = maze.Split('/').ToList<object?>(),
            ["select"] = new List<object?> { select },
        };
}
