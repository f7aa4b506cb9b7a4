/*
 * Checks how the finger that shows a gesture ends, both when its movement runs out and when the
 * player answers first.
 */
using System.Numerics;
using Brelvox.Tests.Foundation;
using Core;

namespace Brelvox.Tests.Session;

public sealed class GestureHintTests : AppTest
{
    [Theory]
    [InlineData(GestureTypes.Tap, 2.2, 50)]
    [InlineData(GestureTypes.Slide, 7, 50)]
    [InlineData(GestureTypes.Turn, 4, -50)]
    public void A_gesture_ends_at_its_place_and_goes_away(GestureTypes gesture, double seconds, float x)
    {
        var hint = GestureHint.Create(World.Scene, new Vector2(0, -50));
        hint.Run(() => hint.StartHint(gesture, 50, 0));
        // The finger must still be there 0.1 seconds before its time and gone 0.5 seconds after
        // it, so a tap ends between 2.1 and 2.7 seconds.
        Pass(seconds - 0.1);
        Assert.True(hint.Alive);
        Pass(0.6);
        Assert.Equal((false, x), (hint.Alive, hint.Node.X));
    }

    [Fact]
    public void The_first_answer_takes_the_finger_away_and_its_routine_ends_without_a_fault()
    {
        using var log = new HeardLog();
        var play = new FakePlay().Start();
        var hint = GestureHint.Create(play.Game.Node, Vector2.Zero);
        // The model runs this routine, not the hint, so it does not hang on the life of the hint
        // that the answer takes away.
        play.Model.Run(() => hint.StartHint(GestureTypes.Slide, 50, 0));
        play.Pass(0.5);
        play.Game.Commit();
        play.Pass(5);
        Assert.Equal((false, 0), (hint.Alive, hint.Node.X));
        Assert.Empty(log.Errors);
    }
}
