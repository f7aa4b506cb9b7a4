/*
 * Drives RollingBall and WalkerBody directly, without a game around them. DraggedTo returns a new
 * ball for each pull, so the tests must carry the result on to the next pull, while the walker
 * changes in place. Course gives the ball the same barriers wherever it is.
 */
using System.Numerics;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>What the ball and the walker can do beyond the games that test them.</summary>
public sealed class BodyTests
{
    /// <param name="gap">Degrees of a ring that are open at its top; the ball needs 11.5.</param>
    [Theory]
    [InlineData(14, 0, true)]
    [InlineData(14, 15, true)]
    [InlineData(10, 0, false)]
    [InlineData(10, 15, false)]
    [InlineData(14, 900, false)]
    public void A_dragged_ball_leaves_a_ring_only_through_a_gap_that_is_wide_enough(float gap, float fingerX, bool getsOut)
    {
        // Angle 0 is the top, and two arcs leave half the gap on either side of it. At radius 100
        // an end lies 100 * sin(gap / 2) from the middle line: 12.2 for 14 degrees and 8.7 for 10,
        // against a Reach of 10.
        var course = new Course([new RingArc(100, gap / 2, 180), new RingArc(100, 180, 360 - gap / 2)]);
        var finger = new Vector2(fingerX, 300);
        var ball = new RollingBall(Vector2.Zero);
        // Forty pulls are enough to arrive or to be stuck for good. A ball that stays in must fail
        // both conditions, so it may not have slipped through the wall either.
        for (var pull = 0; pull < 40; pull++)
            ball = ball.DraggedTo(finger, course);
        Assert.Equal((getsOut, getsOut), (ball.Position == finger, ball.Position.Length() > 100));
    }

    [Fact]
    public void A_dragged_ball_is_seen_to_swim_round_the_end_of_a_wall()
    {
        var wall = new RingArc(100, 0, 90);
        var course = new Course([wall]);
        var (ball, finger) = (new RollingBall(Polar.Point(20, 120)), Polar.Point(-10, 60));
        while (ball.Position != finger)
        {
            // Each pull must move the ball. Without this check a stuck ball would keep the loop
            // running for ever.
            var next = ball.DraggedTo(finger, course);
            Assert.NotEqual(ball.Position, next.Position);
            for (var share = 0f; share <= 1; share += 0.1f)
            {
                // Points between two positions are checked as well, since a player sees the ball
                // glide along that line. It may cut the corner at the wall's end, but not come
                // nearer than 4, which is 0.4 of the Reach.
                var between = Vector2.Lerp(ball.Position, next.Position, share);
                Assert.InRange(Vector2.Distance(between, wall.Nearest(between)), course.Reach * 0.4f, 100);
            }
            ball = next;
        }
    }

    [Fact]
    public void A_dragged_ball_keeps_up_with_a_quick_finger_along_a_narrow_lane()
    {
        // The lane is 22 wide and its middle is at 89, so a ball with a Reach of 10 has 1 to spare
        // on each side. The finger jumps 24 degrees, about 37 units, and the ball gets a single
        // pull for each jump.
        var course = new Course([new RingArc(78, 0, 360), new RingArc(100, 0, 360)]);
        var ball = new RollingBall(Polar.Point(0, 89));
        for (var angle = 0; angle <= 360; angle += 24)
            ball = ball.DraggedTo(Polar.Point(angle, 89), course);
        Assert.InRange(Polar.Between(0, Polar.AngleOf(ball.Position)), 0, 2);
    }

    [Fact]
    public void A_walker_stops_at_a_trigger_can_be_warped_and_stays_on_a_grid_that_is_not_square()
    {
        // Six columns and two rows: cells 0 to 5, then 6 to 11. The walk from cell 0 would go on
        // to the edge, but the trigger at 2 ends it.
        var grid = new CellGrid(6, 2);
        var body = new WalkerBody(new Terrain(grid, []), grid.InSpace(0), isTrigger: cell => cell == 2);
        body.Move(Vector3.UnitX, seconds: 5);
        Assert.Equal(2, body.Touched);

        // Cell 9 is column 3 of the second row. The slanting walk is held by the edge in one
        // direction and slides on in the other to the last cell, 11, and the old touch is
        // forgotten.
        body.Place(grid.InSpace(9));
        body.Move(new Vector3(1, 0, -1), seconds: 5);
        Assert.Equal((11, null), (body.Cell, body.Touched));
    }

    private sealed class Course(BallBarrier[] barriers) : IBallCourse
    {
        public float Reach => 10;

        public BallBarrier[] Near(Vector2 point) => barriers;
    }
}
