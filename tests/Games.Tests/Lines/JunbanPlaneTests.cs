/*
 * Checks a game in which a plane flies after the finger and must pass numbered gates in order. The
 * rules of flight are tested on SkyFlight alone, fed with finger places in level units. HandPlay
 * then runs the whole game, where strokes have to be turned into canvas places first, to test long
 * strokes, the undo button and restart. The last test needs neither and checks how a node is
 * turned toward a target.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.UI.InGame;
using Games.JunbanPlane;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Tests.Lines;

public class JunbanPlaneTests
{
    // The plane starts in the middle. Gate 1 lies to its right, gate 2 above that, gate 3 to its left, a storm below.
    private const string Level = """{"size": "24,18", "way": "0,0 5,0 5,5 -5,0", "gates": [1, 2, 3], "storms": "0,-4"}""";

    /// <summary>
    /// The pairs 0.4 and 7.1 against 1.2 and 6.9 hold the reach of a finger from both sides. The
    /// expected places are multiples of a third, rounded by Polyline.Write: toward 1.2 the plane
    /// passes 1 and rests at 1.33, the first such place beyond the finger. Gate 3 stands at -5,0,
    /// but gate 1 is due, so the plane halts short of it at -3.67.
    /// </summary>
    [Theory]
    [InlineData("a finger too near", "0.4,0", "0,0", 1)]
    [InlineData("a finger too far", "0,7.1", "0,0", 1)]
    [InlineData("one step beyond the finger", "1.2,0", "1.33,0", 1)]
    [InlineData("a gate out of order stops it", "-6,0", "-3.67,0", 1)]
    [InlineData("a storm stops it", "0,-6", "0,-2.33", 1)]
    [InlineData("it flies on through the next gate", "6.9,0", "7,0", 2)]
    [InlineData("a gate that it has left is a wall", "6.9,0 5,0", "6.33,0", 2)]
    public void Flies(string rule, string fingers, string place, int next)
    {
        var flight = Fly(fingers);
        Assert.Equal((rule, place, next), (rule, Polyline.Write([flight.ObjPos]), flight.NextCheckPoint));
    }

    [Fact]
    public void No_step_slips_through_the_trail()
    {
        // Shifting the route by hundredths makes the steps fall differently against the trail, so
        // that a step which jumps over it would show up for some shift.
        for (var shift = 0f; shift < 1; shift += 0.01f)
        {
            var flight = Fly("0,6.9");
            // The plane has left a trail up the line X = 0. These places lead it right, down and
            // back left across that line; if it slipped through, X would fall below 0 on the way
            // to -2.
            Vector2[] fingers = [new(2 + shift, 7), new(2 + shift, 2 + shift), new(-2, 2 + shift)];
            Array.ForEach(fingers, flight.Follow);
            Assert.InRange(flight.ObjPos.X, 0, 0.7f);
        }
    }

    [Fact]
    public void Undo_closes_every_gate_of_a_turn_and_leaves_a_plane_that_can_fly()
    {
        // Gates 1 and 2 stand only 0.4 apart, so that the second Follow, from about 1.33 to 5.2,
        // opens both in one turn.
        var level = Read("""{"size": "24,18", "way": "0,0 2.7,0 3.1,0 9,0", "gates": [1, 2, 3]}""");
        var flight = new SkyFlight(level);
        flight.Follow(new(1.2f, 0));
        flight.Follow(new(5.2f, 0));
        Assert.Equal(3, flight.NextCheckPoint);
        // Two Follow calls are undone with nine presses: the surplus must leave the plane at its
        // start with gate 1 due. The flight to 6,0 afterwards shows that both gates can be opened
        // again.
        for (var press = 0; press < 9; press++)
            flight.UndoBack();
        Assert.Equal((Vector2.Zero, 1), (flight.ObjPos, flight.NextCheckPoint));
        flight.Follow(new(6, 0));
        Assert.Equal(3, flight.NextCheckPoint);
    }

    [Fact]
    public void A_stroke_within_one_frame_is_flown_corner_by_corner_and_a_held_undo_winds_it_back()
    {
        using var play = new HandPlay<JunbanPlaneController>("junbanplane", $"\"recipe\": {Level}");
        var plane = play.Find<PointerObject>();
        // The first leg is 9 long, beyond the reach that Flies finds between 6.9 and 7.1, so the
        // corners alone would not do as finger places. The route passes gate 1 at 5,0 and gate 2
        // at 5,5, which leaves gate 3 due.
        play.Stroke(0, Polyline.Parse("0,0 9,0 9,5 -5,5").Select(place => plane.Node.ToCanvas(place * SkyView.Unit)));
        Assert.Equal(3, plane.Flight.NextCheckPoint);
        play.Player.Make(Gesture.Hold(play.Find<LongPressButton>().Node.CanvasCentre, 4));
        Assert.Equal((Vector2.Zero, 1), (plane.Flight.ObjPos, plane.Flight.NextCheckPoint));
        Assert.True(play.Player.WaitUntil(() => ((IPlaysMoves)play.Player.Game).IsReady));
    }

    [Fact]
    public void A_finger_that_has_lost_its_plane_makes_the_undo_button_pulse()
    {
        using var play = new HandPlay<JunbanPlaneController>("junbanplane", $"\"recipe\": {Level}");
        var (sky, undo) = (play.Find<PointerObject>().Node, play.Find<LongPressButton>().Node);
        // The route comes down on gate 3 while gate 1 is due. The gate holds the plane back as the
        // finger goes on to -5,-8, too far off to be followed.
        play.Stroke(0, Polyline.Parse("0,0 0,8 -5,8 -5,-8").Select(place => sky.ToCanvas(place * SkyView.Unit)));
        Assert.True(play.Player.WaitUntil(() => undo.Zoom != 1));
        play.Player.Game.Restart();
        Assert.Equal(1, undo.Zoom, 0.001f);
    }

    [Fact]
    public void A_picture_that_points_up_is_turned_toward_its_target_whatever_its_parent_does()
    {
        // The target hangs beside the turned parent, not under it. With both nodes at the origin
        // the right direction is straight left in the world, and a turn reckoned in the parent's
        // own frame would be 30 degrees off.
        var parent = new Node("parent", new World().Scene) { Angle = 30 };
        var (plane, target) = (new Node("plane", parent), new Node("target", parent.Parent) { X = -100 });
        plane.LookAt2D(target, Vector2.UnitY);
        Assert.InRange(Vector2.Distance(-Vector2.UnitX, Vector2.Transform(Vector2.UnitY, plane.WorldRotation)), 0, 0.001f);
    }

    private static SkyLevel Read(string level) => new(Json.TryParseMap(level)!);

    /// <summary>
    /// Makes a new flight for each call and hands it the finger places one by one, so the outcome
    /// depends on their order.
    /// </summary>
    private static SkyFlight Fly(string fingers)
    {
        var flight = new SkyFlight(Read(Level));
        Array.ForEach(Polyline.Parse(fingers), flight.Follow);
        return flight;
    }
}
