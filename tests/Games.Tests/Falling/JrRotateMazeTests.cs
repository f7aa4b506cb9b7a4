/*
 * Exercises the junior rotating maze in play: objects added after the start, and the swing of the
 * wheel before the player takes over. Each test opens the same closed inner ring and lets frames
 * pass between calls.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.JrRotateMaze;
using Games.Kit;
using Games.RotateMaze;

namespace Brelvox.Tests.Falling;

public sealed class JrRotateMazeTests
{
    [Fact]
    public void A_save_point_and_a_goal_can_be_put_in_later()
    {
        var question = Json.TryParseMap("""{"holes": ["", "2"], "color": 0}""")!;
        using var play = new MazePlay<JrRotateMazeController>("jrrotatemaze", question);
        // The object lands halfway between the two points, here at (0, -15). The short wait lets
        // the ball touch it, since the return must lead exactly there.
        play.Game.AddObjectMidPoint(new(-20, -15), new(20, -15), ObjectTypes.SavePoint);
        play.Wait(0.2f);
        play.Game.OnPressedReturnToSavePoint();
        Assert.Equal(new Vector2(0, -15), play.Game.CurrentBall.Motion.Position);
        play.Game.AddObjectMidPoint(new(-20, -20), new(20, -20), ObjectTypes.Goal);
        play.Wait(4);
        Assert.Equal(1, play.Player.Right);
    }

    [Theory]
    [InlineData("nothing", 45)]
    [InlineData("a drag", 0)]
    [InlineData("a restart", 0)]
    public void The_wheel_swings_until(string what, float swing)
    {
        var question = Json.TryParseMap("""{"holes": ["", "2"], "color": 0}""")!;
        using var play = new MazePlay<JrRotateMazeController>("jrrotatemaze", question);
        var wheel = play.Game.Wheel;
        play.Game.OnStartedGame();
        play.Wait(0.5f);
        if (what == "a drag")
            play.Player.Make(Gesture.Stroke(0.2f, wheel.Node.CanvasCentre, wheel.Node.CanvasCentre + new Vector2(200, 0)));
        else if (what == "a restart")
            play.Game.Restart();
        // Sampling begins only after the drag or restart, so earlier swinging doesn't count. The
        // largest gap between any two of the 300 angles is the full swing, wherever in its course
        // the wheel was at the start.
        var angles = new List<float>();
        for (var frame = 0; frame < 300; frame++)
        {
            play.Player.Steps(1);
            angles.Add(wheel.RootDrag.Angle);
        }
        Assert.Equal(swing, angles.Max(one => angles.Max(other => Polar.Between(one, other))), 0.1f);
    }
}
