/*
 * Checks that shakes, punches and hops lie as offsets on a node's own position or scale and are
 * gone when they end. xUnit makes a new instance for each test case, so the world and the node
 * start fresh. Time is driven by hand through Step and Steps, 1/30 s a step, so 0.2 s are six
 * steps.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Tweens;

public class WobbleTests
{
    private readonly World world = new();
    private readonly Node node = new("panel");

    [Fact]
    public void Shakes_on_top_of_a_move_leave_nothing_behind()
    {
        var furthest = 0f;
        node.MoveTo(new Vector2(300, 10), 0.5f);
        for (var i = 0; i < 15; i++)
        {
            // Shakes start at steps 0, 4, 8 and 12 and last 15 steps each, so they overlap and the
            // last one outlives the move.
            if (i % 4 == 0)
                node.ShakePosition(20, 0.5f);
            world.Step();
            // The move alone takes Y from 0 to 10, at most 5 from this middle, so more than 8
            // shows a shake.
            furthest = MathF.Max(furthest, MathF.Abs(node.Y - 5));
        }
        Assert.True(furthest > 8);
        node.MoveBy(new Vector2(0, 5), 0.2f);
        world.Steps(30);
        Assert.Equal(new Vector3(300, 15, 0), node.Position);
    }

    [Fact]
    public void A_stopped_shake_gives_its_offset_back_and_a_value_set_meanwhile_stays()
    {
        var first = node.ShakePosition(20, 1, fades: false);
        node.PunchPosition(new Vector2(30, 0), 1);
        world.Steps(3);
        Assert.NotEqual(Vector3.Zero, node.Position);
        first.Kill();
        node.KillTweens();
        Assert.Equal(Vector3.Zero, node.Position);

        node.ShakePosition(20, 1);
        world.Steps(3);
        // Set in mid-shake: the offset that is running then must not be taken off this value
        // afterwards.
        node.Position = new Vector3(7, 8, 0);
        world.Steps(40);
        Assert.Equal(new Vector3(7, 8, 0), node.Position);
    }

    [Theory]
    [InlineData(1, 0, 1, 0)]
    [InlineData(10, 1, 3, 2)]
    [InlineData(100, 0, 3, 0)]
    public void A_punch_swings_as_often_as_it_can_be_seen(int vibrations, float elasticity, int outside, int across)
    {
        node.PunchScale(0.5f, 0.2f, vibrations, elasticity);
        var shown = Enumerable
            .Range(0, 6)
            .Select(_ =>
            {
                world.Step();
                return node.Zoom;
            })
            .ToList();
        Assert.Equal(1.5f, shown.Max(), 0.0001f);
        Assert.Equal(1, shown[^1]);
        Assert.Equal(across, shown.Count(zoom => zoom < 0.999f));
        Assert.True(shown.Count(zoom => zoom > 1.001f) >= outside);
    }

    [Fact]
    public void A_hop_is_seen_also_beside_a_straight_move()
    {
        Tween
            .Sequence(node)
            .Append(node.HopTo(new Vector2(100, 0), 60, 0.4f, hops: 2).Ease(Ease.Linear))
            .Join(node.MoveTo(new Vector2(100, 0), 0.4f).Ease(Ease.Linear));
        // Each of the two hops takes six steps, so after three the first is at its top, and X is
        // at 100 * 3 / 12 = 25.
        world.Steps(3);
        Assert.Equal(60, node.Y, 0.001f);
        Assert.Equal(25, node.X, 0.001f);
        world.Steps(9);
        Assert.Equal(new Vector3(100, 0, 0), node.Position);
    }
}
