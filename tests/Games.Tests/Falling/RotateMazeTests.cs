/*
 * Covers the ring maze from reading the question to rolling the ball. RingMaze is tested directly
 * for its arcs, goal and errors, and through HandMade.Solution for the way out. Further tests move
 * a RollingBall against a SectorBoard, or drive the whole controller with strokes and save points.
 * Question puts braces round bare JSON keys, and Play builds a game from them.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.RotateMaze;

namespace Brelvox.Tests.Falling;

public class RotateMazeTests
{
    /// <summary>
    /// Only the ring number before "@" is compared, once for each hole passed. "0 1 1 1 2"
    /// therefore means out through ring 1, back in and out again. "none" has no "@" and stays
    /// whole.
    /// </summary>
    [Theory]
    [InlineData("a hole in each ring", """ "holes": [0, "2"] """, "0 1")]
    [InlineData("a closed ring", """ "holes": ["", "2"] """, "none")]
    [InlineData("a fraction opens nothing", """ "holes": ["1.5", "2"] """, "none")]
    [InlineData("one wall leaves the other way round", """ "holes": ["0", "5"], "walls": ["", "2.5,2.5"] """, "0 1")]
    [InlineData("two walls part a corridor", """ "holes": ["0", "5"], "walls": ["", "2.5,7.5"] """, "none")]
    [InlineData("a wall in a hole stops it", """ "holes": ["0", "5"], "walls": ["", "0"] """, "none")]
    [InlineData(
        "the way may lead inwards again",
        """ "holes": ["0", "1,4,7", "10"], "walls": ["", "2.5,8.5", "0,8"] """,
        "0 1 1 1 2"
    )]
    [InlineData("a hole in the first slot has no goal, which then lies at the centre", """ "holes": ["1", "0"] """, "")]
    public void Solves(string rule, string keys, string ringsPassed)
    {
        var doors = HandMade.Solution("rotatemaze", $"{{{keys}}}").Split(' ');
        Assert.Equal((rule, ringsPassed), (rule, string.Join(' ', doors.Select(door => door.Split('@')[0]))));
    }

    [Fact]
    public void Arcs_and_goal_lie_at_their_angles()
    {
        var maze = new RingMaze(Question(""" "holes": ["2", "2"] """));
        // The four numbers are two arcs, each as from and to.
        Assert.Equal(
            [-36, 100.8, 180, 331.2],
            maze.Rings[0].Arcs.SelectMany(arc => new[] { Math.Round(arc.From, 1), Math.Round(arc.To, 1) })
        );
        Assert.Equal((68.2, 75.3), (Math.Round(Polar.AngleOf(maze.Goal), 1), Math.Round(maze.Goal.Length(), 1)));
    }

    [Theory]
    [InlineData(""" "walls": ["", "1"] """)]
    [InlineData(""" "holes": ["1"] """)]
    [InlineData(""" "holes": ["1", "two"] """)]
    public void Says_what_cannot_be_read(string keys) => Assert.Throws<FormatException>(() => new RingMaze(Question(keys)));

    [Fact]
    public void No_shaking_gets_the_ball_through_a_wall()
    {
        // Seven closed rings and two walls shut the ball into part of one corridor, so passing
        // either a ring or a wall would change its sector.
        var maze = new RingMaze(
            Question(""" "holes": ["", "", "", "", "", "", "", "2"], "walls": ["", "", "", "", "", "", "0,10"] """)
        );
        var sectors = new SectorBoard(maze);
        var ball = new RollingBall(Polar.Point(200, 260));
        var start = sectors.SectorOf(ball.Position);
        // A fixed seed repeats the same 500 shakes in each run.
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            ball = ball.After(random.Next(1, 60), maze, turn: random.Next(360));
            // Checked after each shake, since a ball that slipped out and came back would pass a
            // check at the end.
            Assert.Equal(start, sectors.SectorOf(ball.Position));
        }
    }

    /// <summary>
    /// The sign is that of x * dy - y * dx: 300 * 100 to the right of the centre gives +10, and
    /// -300 * 100 to the left gives -10.
    /// </summary>
    [Theory]
    [InlineData(300, 0, 0, 100, 10)]
    [InlineData(-300, 0, 0, 100, -10)]
    [InlineData(0, 300, 100, 0, -10)]
    [InlineData(0, -300, 100, 0, 10)]
    public void The_maze_follows_the_finger_from_its_second_move_on(float x, float y, float dx, float dy, float degrees)
    {
        using var play = Play(""" "holes": ["", "2"] """);
        var (start, step) = (play.Game.Wheel.Node.CanvasCentre + new Vector2(x, y), new Vector2(dx, dy));
        // The first move, up to start, must not turn the maze; the 10 degrees come from the second
        // alone.
        Make(Gesture.Stroke(0, start - step, start, start + step));
        Assert.Equal(degrees, play.Game.Wheel.RootDrag.Angle, 0.01f);
    }

    [Fact]
    public void Return_leads_to_the_first_save_point_touched_and_then_to_the_centre()
    {
        using var play = Play(""" "holes": ["", "", "2"], "save_point": ["", "3,5"] """);
        // Slot 3 lies at 3 * 36 = 108 degrees, so the ball is set right on that save point. The
        // first return leads back to it, and the second, with no new touch between them, to the
        // centre.
        var first = Polar.Point(108, 60);
        play.Game.CurrentBall.Reset(first);
        play.Wait(4);
        foreach (var place in (Vector2[])[first, Vector2.Zero])
        {
            play.Game.OnPressedReturnToSavePoint();
            Assert.True(Vector2.Distance(place, play.Game.CurrentBall.Motion.Position) < 0.01f);
            play.Wait(0.1f);
        }
    }

    [Fact]
    public void A_ball_that_leaves_by_a_hole_without_the_goal_comes_back()
    {
        using var play = Play(""" "holes": ["", "2,5"] """);
        // Slot 5 lies at 180 degrees, so the ball starts just beside the hole that has no goal.
        play.Game.CurrentBall.Reset(Polar.Point(178, 60));
        play.Wait(3);
        Assert.Equal((0, true), (play.Player.Right, play.Game.CurrentBall.Motion.Position.Length() < Ring.LineRadiusIncrement));
    }

    private static void Make(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);

    private static MazePlay<RotateMazeController> Play(string keys) => new("rotatemaze", Question(keys));

    private static JsonMap Question(string keys) => Json.TryParseMap($"{{{keys}}}")!;
}
