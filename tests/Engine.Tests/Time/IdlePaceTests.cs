/*
 * Checks how the engine slows down while nobody touches the game. Each test starts with Touch,
 * then steps the world by hand, 30 frames to the second, and counts. MovesInASecond counts the
 * frames in which X changed, LooksInASecond those that IdlePace found worth a look. Both helpers
 * move the world on by a second, so the order of their calls is part of the test.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Time;

public class IdlePaceTests
{
    private readonly World world = new();
    private readonly Node node = new("balloon");

    [Fact]
    public void A_game_that_is_left_alone_moves_half_as_often_until_the_first_touch_and_says_so_once()
    {
        var timesLeftAlone = 0;
        world.LeftAlone += () => timesLeftAlone++;
        Touch();
        // One unit a second for 1000 seconds outlasts the test, so a lower count comes from the
        // pace and not from a move that has ended.
        node.MoveXTo(1000, 1000).Ease(Ease.Linear).InSteps();
        world.Steps(3);
        Assert.Equal(10, MovesInASecond());

        world.Steps(25 * 30);
        Assert.Equal((5, 1), (MovesInASecond(), timesLeftAlone));

        Touch();
        Assert.Equal((10, 1), (MovesInASecond(), timesLeftAlone));
    }

    [Fact]
    public void Of_a_game_that_is_left_alone_every_frame_is_shown_while_more_moves_than_what_idles()
    {
        var timesLeftAlone = 0;
        world.LeftAlone += () => timesLeftAlone++;
        Touch();
        LooksInASecond(at: _ => true);
        for (var second = 0; second < 25; second++)
            Assert.Equal(30, LooksInASecond(at: _ => true));
        Assert.Equal(0, timesLeftAlone);

        // The first second after a change of rhythm goes unchecked, since the pace may still be
        // settling in it.
        LooksInASecond(at: frame => frame % 6 == 0);
        Assert.InRange(LooksInASecond(at: frame => frame % 6 == 0), 15, 20);
        Assert.Equal(1, timesLeftAlone);

        LooksInASecond(at: _ => true);
        Assert.Equal(30, LooksInASecond(at: _ => true));
    }

    /// <param name="at">The frames that bring something new.</param>
    private int LooksInASecond(Func<long, bool> at)
    {
        var looks = 0;
        for (var i = 0; i < 30; i++)
        {
            world.Steps(1);
            if (!IdlePace.IsWorthALook)
                continue;
            looks++;
            // Only a frame that is looked at can report news, so what is new in a skipped frame
            // goes unnoticed.
            if (at(GameTime.Frame))
                IdlePace.NoteChange();
        }
        return looks;
    }

    private void Touch()
    {
        world.Input.PointerMoved(default);
        world.Steps(1);
    }

    private int MovesInASecond()
    {
        var moves = 0;
        for (var frame = 0; frame < 30; frame++)
        {
            var before = node.X;
            world.Steps(1);
            moves += node.X == before ? 0 : 1;
        }
        return moves;
    }
}
