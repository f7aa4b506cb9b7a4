/*
 * Lets the moving parts of the stadium run for a while and checks what is on screen: the crowd's
 * pictures, the ships and the effects on a lamp. Each test starts its pieces itself, moves time by
 * Hand and compares positions or looks before and after, above all once something has been
 * stopped.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.UI;
using Brelvox.UI.Rivozora;
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.Tests.Contests;

public sealed class StadiumTests
{
    [Fact]
    public void The_crowd_changes_every_second_and_starts_over_with_another_contest()
    {
        var stadium = RivozoraBackgroundController.Create(Hand.NewScreen());
        stadium.Apply(default);
        Hand.Pass(1.5);
        Assert.Equal((false, true), (Hand.Sees("monthly frame 1"), Hand.Sees("monthly frame 2")));
        stadium.Apply(Taikai.Type.WorldCup);
        // If the old second ran on, the crowd would change after 0.5 s. Frame 1 at 0.8 s shows
        // that the count began anew.
        Hand.Pass(0.8);
        Assert.Equal((false, true), (Hand.Sees("monthly frame 2"), Hand.Sees("worldcup frame 1")));
    }

    [Fact]
    public void Ships_fly_nose_first_never_twice_at_once_and_vanish_when_stopped()
    {
        var space = Make.Box(Hand.NewScreen(), "space", new Vector2(1000, 600));
        var spawner = space.Add(new MonthlyTopSpaceSpawner([Make.Art("icons/star"), Make.Art("icons/flag")]));
        spawner.Play();
        var seen = new HashSet<Image>();
        for (var second = 0; second < 40; second++)
        {
            var ships = space.AllBelow<Image>().ToDictionary(ship => ship, ship => ship.Node.Anchored);
            // With two pictures there can be at most two ships at a time.
            Assert.Distinct(ships.Keys.Select(ship => ship.Picture));
            seen.UnionWith(ships.Keys);
            Hand.Pass(1);
            // A ship may have gone during the second, and only those still alive have a flight to
            // measure.
            foreach (var (ship, before) in ships.Where(ship => ship.Key.Alive))
            {
                // The nose is the picture's upward direction. Its dot product with the direction
                // of flight is 1 only if both are the same.
                var nose = Vector2.Transform(Vector2.UnitY, ship.Node.Rotation);
                Assert.Equal(1, Vector2.Dot(nose, Vector2.Normalize(ship.Node.Anchored - before)), 0.001);
            }
        }
        Assert.InRange(seen.Count, 6, 40);
        spawner.Stop();
        Hand.Pass(5);
        Assert.Empty(space.Children);
    }

    [Fact]
    public void What_is_stopped_in_mid_move_is_as_it_was_before()
    {
        // An angle of 30 and an alpha of 0.9 are no usual starting values, so a Stop that merely
        // reset to 0 and 1 would be caught.
        var lamp = Make.Picture(Hand.NewScreen(), "icons/star", new Vector2(100));
        (lamp.Node.Angle, lamp.Alpha) = (30, 0.9f);
        var light = new MonthlyTopRotatingLight(lamp.Node, lamp);
        var breath = new MonthlyTopBreathingObject(lamp.Node);
        var sparkle = lamp.Node.Add(new MonthlyTopSkySparkleController([lamp.Node]));
        var before = Look();
        light.Play();
        breath.Play();
        sparkle.Play();
        Hand.Until(() => lamp.Node.Group().Alpha < 1, "the sparkle to dim");
        Assert.NotEqual(before, Look());
        light.Stop();
        breath.Stop();
        sparkle.Stop();
        // Watches 90 frames, because a movement still running would change the lamp only later.
        for (var frame = 0; frame < 90; frame++, Hand.Step())
            Assert.Equal(before, Look());

        string Look() => $"{lamp.Node.Angle:0.00} {lamp.Alpha} {lamp.Node.Scale} {lamp.Node.Group().Alpha}";
    }
}
