/*
 * Plays the opening puzzle in a bare World: a SolvingFinger solves three tracks, and a tap closes
 * the talk after each of the first two. A null from Solve means the track was solved, and the
 * callback given to Create counts the reports.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.UI.InGame;
using Brelvox.UI.OnBoarding;
using Games.Kit;

namespace Brelvox.Tests.Routes;

public class OpeningPipingTests
{
    [Fact]
    public void Three_tracks_with_a_talk_between_them_and_then_it_reports_once()
    {
        var world = new World();
        var finger = new SolvingFinger(world.Step);
        var reports = 0;
        OpeningPuzzle.Create(world.Scene, () => reports++);
        world.Step();
        Assert.True(PlayAssist.IsShown);
        foreach (var talk in (int[])[1, 2])
        {
            Assert.Null(finger.Solve());
            Assert.False(PlayAssist.IsShown);
            var words = LocalText.Get($"オンボーディング/talk/openinggame/finish/{talk}");
            Assert.True(
                finger.WaitUntil(() =>
                    world.Scene.AllBelow<Label>().Any(label => label.Text == words) && world.Scene.Find("talk_next")!.IsActive
                )
            );
            Gesture.Tap(Vector2.Zero).Make(world.Input, world.Step);
        }
        Assert.Null(finger.Solve());
        Assert.Equal(0, reports);
        // This wait is meant to run out: it gives a second report time to turn up before the count
        // is checked.
        Assert.False(finger.WaitUntil(() => reports > 1));
        Assert.Equal(1, reports);
    }
}
