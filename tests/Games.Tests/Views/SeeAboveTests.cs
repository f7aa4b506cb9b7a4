/*
 * Checks the drone maze from the steering of a single flight up to whole plays on the screen.
 * Mazes are written as short strings of rows, which Cells, Maze and Keys turn into a SeeAboveMaze
 * or into question text. Fly steers through a maze with no game around it, while the later tests
 * drive a SolidPlay with gestures and waits. Those plays tell the mazes apart by their starts, so
 * the mazes of one question need different starts.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SeeAbove;

namespace Brelvox.Tests.Views;

public class SeeAboveTests
{
    /// <summary>
    /// The n lies at (0, 0), so a flight begins one cell back at (0, -1), and the outer walls are
    /// 2.5 from the middle.
    /// </summary>
    private const string Hall = "00000/00000/00n00/00000/00000";
    /// <summary>
    /// The starts differ, as the plays below need: Ell gives (-1, 0) heading 0, Tee (0, -1) heading
    /// 0 and Zed (-1, 1) heading 90.
    /// </summary>
    private const string Ell = "n11/011/000",
        Tee = "000/1n1/101",
        Zed = "0e1/101/100";

    /// <summary>
    /// In whole numbers, x is the column less half the side and z is half the side less the row: in
    /// the 4 by 4 case w lies at (-2, 2), so its start is (-1, 2). In the third case the tenth cell
    /// falls outside the 3 by 3 square, and s wins over the earlier n. The ? gives no direction, so
    /// the start is its own cell.
    /// </summary>
    [Theory]
    [InlineData(Hall, 0, -1, 0)]
    [InlineData("000/0e0/000", -1, 0, 90)]
    [InlineData("n00/000/00s/n", 1, 0, 180)]
    [InlineData("w000/0000/0000/0000", -1, 2, 270)]
    [InlineData("000/000/?00", -1, -1, 0)]
    public void The_drone_starts_one_cell_behind_the_last_marker(string rows, float x, float z, float heading) =>
        Assert.Equal(new DroneFlight(new Vector2(x, z), heading), Maze(rows).Start);

    /// <summary>Half a second in the open, from (0, -1) and looking along z.</summary>
    [Theory]
    [InlineData(0, 80, 0.6f, 0)]
    [InlineData(0, -80, -0.6f, 0)]
    [InlineData(50, 0, -0.375f, 0)]
    [InlineData(60, 80, 0.71f, 35)]
    [InlineData(-60, 80, 0.71f, -35)]
    public void The_stick_flies_and_turns_it(float a, float b, float forward, float heading)
    {
        // Twenty-five steps make the half second, so one call of Steer covers 0.02 seconds.
        var flight = Fly(Hall, new Vector2(a, b), 25);
        // Position.Y holds z, and adding 1 takes off the start at -1.
        Assert.Equal(forward, flight.Position.Y + 1, 0.01f);
        Assert.Equal(heading, flight.Heading, 0.01f);
    }

    [Fact]
    public void Walls_stop_it_and_it_slides_along_them()
    {
        Assert.Equal(1.5f - DroneFlight.Radius, Fly(Ell, new Vector2(0, 90), 500).Position.Y, 3);
        // Heading 80 points mostly along x, so the side wall is met first, and it takes sliding to
        // get from there into the corner.
        var slid = Fly(Hall, new Vector2(0, 90), 800, heading: 80).Position;
        Assert.True(Vector2.Distance(new Vector2(2.5f - DroneFlight.Radius), slid) < 0.01f);
    }

    /// <summary>
    /// The third maze brings the problem: Ell after a half turn, no marker, a start at (1, -2)
    /// outside the square, and a top right cell shut in by walls.
    /// </summary>
    [Theory]
    [InlineData(Ell, Tee, "000/110/11s", "look the same from inside")]
    [InlineData(Ell, Tee, "000/000/000", "no start")]
    [InlineData(Ell, Tee, "000/000/00n", "starts inside a wall")]
    [InlineData(Ell, Tee, "n10/011/000", "cannot be reached")]
    public void The_check_finds_unfair_questions(string ans, string fakeA, string fakeB, string problem) =>
        Assert.Contains(
            new SeeAboveRules().Check(Json.TryParseMap($"{{{Keys(ans, fakeA, fakeB)}}}")!),
            said => said.Contains(problem)
        );

    [Fact]
    public void Two_equal_maps_leave_no_answer_and_a_missing_one_cannot_be_read()
    {
        Assert.Equal("ans", HandMade.Solution("seeabove", $"{{{Keys(Ell, Tee, Zed)}}}"));
        // The third maze has the walls of Ell but starts at (-1, -1) heading 90, so a different
        // start does not make a map different.
        Assert.Equal("none", HandMade.Solution("seeabove", $"{{{Keys(Ell, Tee, "011/011/0e0")}}}"));
        Assert.Throws<FormatException>(() => HandMade.Solution("seeabove", """{"ans": [], "fakeA": []}"""));
    }

    [Fact]
    public void Whichever_maze_is_flown_its_map_is_the_answer_and_lies_as_the_view_from_above_does()
    {
        using var play = new SolidPlay<SeeAboveController>("seeabove", Keys(Ell, Tee, Zed));
        var flown = new HashSet<DroneFlight>();
        for (var round = 1; round <= 12; round++)
        {
            flown.Add(play.Game.Player.Flight);
            var map = Assert.Single(play.Game.Maps, map => map.Maze.Start == play.Game.Player.Flight);
            play.Make(Gesture.Tap(map.Node.CanvasCentre));
            play.Wait(1.3f);
            Assert.Equal(Enumerable.Repeat("Correct ans", round), play.Answers);
            var space = play.Game.Node.GetBelow<Diorama>()!;
            // Zip pairs each tile of the map with its cell, so the children of the map must stay
            // in the order of Framed.
            foreach (var (picture, (column, row)) in map.Node.Children.Zip(map.Maze.Framed))
            {
                var place = map.Maze.Place(column, row);
                var seen = space.ToCanvas(new Vector3(place.X, MazeScene.Top, place.Y)) - space.Node.CanvasCentre;
                Assert.True(space.Node.Box.Contains(seen));
                Assert.Equal(SideOf(picture.Anchored), SideOf(seen));
            }
            play.Wait(1.5f);
        }
        // Twelve rounds must be enough for each of the three mazes to have been flown.
        Assert.Equal(3, flown.Count);
    }

    [Fact]
    public void A_restart_puts_the_drone_back_and_keeps_the_maze_and_the_order_of_the_maps()
    {
        using var play = new SolidPlay<SeeAboveController>("seeabove", Keys(Ell, Tee, Zed));
        var start = play.Game.Player.Flight;
        var maps = play.Game.Maps.Select(map => map.Maze.Start).ToList();
        for (var round = 0; round < 4; round++)
        {
            // The finger rests to the right of the stick's middle for half a second, which turns
            // the drone by about 35 degrees.
            play.Make(Gesture.Hold(play.Game.JoyCon.Node.ToCanvas(new Vector2(70, 40)), 0.5f));
            Assert.InRange(play.Game.Player.Flight.Heading - start.Heading, 30, 40);
            play.Game.Restart();
            play.Wait(0.5f);
            Assert.Equal(start, play.Game.Player.Flight);
            Assert.Equal(maps, play.Game.Maps.Select(map => map.Maze.Start));
        }
    }

    [Fact]
    public void The_stick_is_let_go_when_the_time_is_up()
    {
        using var play = new SolidPlay<SeeAboveController>("seeabove", Keys(Ell, Tee, Zed), seconds: 2);
        World.Current.Input.PointerPressed(play.Game.JoyCon.Node.ToCanvas(new Vector2(70, 40)));
        // Three seconds outlast the two allowed while the finger stays down, so the later move
        // comes from a press that was never released.
        play.Wait(3);
        var flight = play.Game.Player.Flight;
        World.Current.Input.PointerMoved(play.Game.JoyCon.Node.ToCanvas(new Vector2(-70, 40)));
        play.Wait(1);
        Assert.Equal(flight, play.Game.Player.Flight);
    }

    /// <summary>
    /// Gives the sign of each direction, with 0 for anything nearer than 9 to the middle: 8.7
    /// becomes 8, and 8 / 9 is 0 in whole numbers.
    /// </summary>
    private static (int, int) SideOf(Vector2 fromMiddle) => (Math.Sign((int)fromMiddle.X / 9), Math.Sign((int)fromMiddle.Y / 9));

    /// <summary>
    /// The slashes are for the reader and are dropped, so a maze gets a flat list of cells and no
    /// row lengths.
    /// </summary>
    private static List<string> Cells(string rows) => [.. rows.Replace("/", "").Select(cell => $"{cell}")];

    private static SeeAboveMaze Maze(string rows) => new(Cells(rows));

    /// <summary>
    /// Pairs the mazes with the rule's keys in order and leaves out the outer braces, which callers
    /// add where they need whole JSON.
    /// </summary>
    private static string Keys(params string[] mazes) =>
        string.Join(", ", SeeAboveRules.Keys.Zip(mazes, (key, rows) => $"\"{key}\": [\"{string.Join("\", \"", Cells(rows))}\"]"));

    /// <summary>
    /// The maze must have a marker, since Start is taken without a check; each step feeds the
    /// flight it returns into the next.
    /// </summary>
    private static DroneFlight Fly(string rows, Vector2 stick, int steps, float heading = 0)
    {
        var maze = Maze(rows);
        return Enumerable
            .Range(0, steps)
            .Aggregate(maze.Start!.Value with { Heading = heading }, (flight, _) => flight.Steer(stick, maze));
    }
}
