/*
 * Checks the geometry of boxes, polygons, lines and clipping shapes by measuring the triangles
 * that are painted. Covers builds one shape, compares the sum from Ink with the area known from
 * geometry, and removes the shape again. OpaqueTriangles looks at single points instead, and taps
 * are checked through the world's pointer.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class ShapeTests
{
    private const float Pi = MathF.PI;

    private readonly World world = new();

    [Fact]
    public void Shapes_cover_what_they_should_without_gaps_or_overlaps()
    {
        // A RoundBox with no radius given is a full circle here, of radius 100 in a 200 box.
        Covers(Pi * 100 * 100, node => node.Add<RoundBox>());
        // Each rounded corner loses a 30 square less a quarter disc; together that is (4 - Pi) *
        // 900, about 773.
        Covers(200 * 200 - (4 - Pi) * 30 * 30, node => node.Add<RoundBox>(box => box.Radius = 30));
        Covers(200 * 200, node => node.Add<RoundBox>(box => box.Radius = 0));
        // Pointing inwards, given in either direction.
        ReadOnlySpan<Vector2> u =
        [
            new(-60, -60),
            new(-60, 60),
            new(-20, 60),
            new(-20, -20),
            new(20, -20),
            new(20, 60),
            new(60, 60),
            new(60, -60),
        ];
        // Copied to arrays because a lambda cannot capture a span.
        var (right, left) = (u.ToArray(), u.ToArray().Reverse().ToArray());
        // A 120 square less the notch, 40 wide and 80 deep: 11200.
        Covers(120 * 120 - 40 * 80, node => node.Add<Polygon>().Set(right));
        Covers(120 * 120 - 40 * 80, node => node.Add<Polygon>().Set(left));
    }

    [Fact]
    public void No_seam_shows_inside_a_shape()
    {
        // The left and right corners and the two notches between them lie as good as on one line.
        new Node("card")
            .Add<Polygon>()
            .Set(
                new(-30, 4.99f),
                new(-72, -30),
                new(-120, 20),
                new(0, 150),
                new(162, -27),
                new(120, -70),
                new(66, -11.01f),
                new(-12, -70)
            );
        var list = new DrawList();
        world.Paint(list, 1);
        // The samples follow y = -x / 6, on which the four nearly aligned corners lie within 0.01,
        // and stray up to 1 to either side. Thin triangles are likely there, and a gap would give
        // 0 and an overlap 2.
        for (var x = -20f; x < 55; x += 1.7f)
        for (var beside = -1f; beside < 1; beside += 0.13f)
            Assert.Equal(1, OpaqueTriangles(list, new Vector2(x, -x / 6 + beside)));
    }

    [Fact]
    public void Lines_are_round_at_ends_and_corners()
    {
        // A single point gives a dot, a disc of radius 10.
        Covers(Pi * 100, node => Line(node, Vector2.Zero));
        // The point given twice must add nothing: one bar of 20 by 100 and two half discs at its
        // ends.
        Covers(Pi * 100 + 20 * 100, node => Line(node, Vector2.Zero, new(50, 0), new(50, 0), new(100, 0)));
        // A right angle: both legs, less what they share, and a quarter disc outside.
        Covers(Pi * 100 + 2 * 20 * 100 - 100 + Pi * 100 / 4, node => Line(node, new(-100, 0), Vector2.Zero, new(0, 100)));
        // Closed, it has no ends: four bars, less four shared squares, and four quarter discs that
        // make one whole disc.
        Covers(
            4 * 20 * 100 - 4 * 100 + Pi * 100,
            node => Line(node, new(0, 0), new(0, 100), new(100, 100), new(100, 0)).IsClosed = true
        );
    }

    [Fact]
    public void A_shape_takes_taps_only_where_it_is()
    {
        new Node("circle") { Size = new Vector2(200) }.Add<RoundBox>();
        Assert.Single(world.Pointer.AllAt(new Vector2(0, 95)));
        // (80, 80) is within the node's square but about 113 from the centre, outside the radius
        // of 100.
        Assert.Empty(world.Pointer.AllAt(new Vector2(80, 80)));
    }

    [Fact]
    public void What_lies_below_a_clipping_shape_shows_and_takes_taps_only_within_it()
    {
        Covers(
            Pi * 100 * 100,
            node =>
            {
                // The disabled circle paints nothing and takes no taps, but still gives the
                // clipping shape its outline. So the single node found below is the fill.
                node.Add<RoundBox>(circle => circle.Enabled = false);
                node.Add<ClipShape>();
                new Node("fill", node) { Size = new Vector2(300) }.Add<Fill>();
                Assert.Single(world.Pointer.AllAt(new Vector2(0, 95)));
                Assert.Empty(world.Pointer.AllAt(new Vector2(80, 80)));
            }
        );
    }

    [Fact]
    public void An_inverted_clipping_shape_is_cut_out_of_what_lies_below()
    {
        // The fill reaches 150 to each side, beyond the circle, so what remains is 90000 less the
        // disc.
        Covers(
            300 * 300 - Pi * 100 * 100,
            node =>
            {
                node.Add<RoundBox>(circle => circle.Enabled = false);
                node.Add(new ClipShape { IsInverted = true });
                new Node("fill", node) { Size = new Vector2(300) }.Add<Fill>();
                Assert.Empty(world.Pointer.AllAt(new Vector2(0, 95)));
                Assert.Single(world.Pointer.AllAt(new Vector2(80, 80)));
            }
        );
    }

    private static Line Line(Node node, params ReadOnlySpan<Vector2> points)
    {
        var line = node.Add<Line>(line => line.Width = 20);
        line.Set(points);
        return line;
    }

    /// <summary>
    /// Counts the triangles that hold the point strictly inside, in either winding. A point right
    /// on a shared edge counts for neither neighbour. Triangles with a corner that is not fully
    /// opaque, such as those of a soft edge, are left out.
    /// </summary>
    private static int OpaqueTriangles(DrawList list, Vector2 point)
    {
        var count = 0;
        for (var i = 0; i < list.Indices.Length; i += 3)
        {
            var (a, b, c) = (list.Corners[list.Indices[i]], list.Corners[list.Indices[i + 1]], list.Corners[list.Indices[i + 2]]);
            float one = Vector2.Cross(b.Place - a.Place, point - a.Place),
                two = Vector2.Cross(c.Place - b.Place, point - b.Place),
                three = Vector2.Cross(a.Place - c.Place, point - c.Place);
            if (
                (a.Colour & b.Colour & c.Colour) >> 24 == 0xff
                && (one > 0 && two > 0 && three > 0 || one < 0 && two < 0 && three < 0)
            )
                count++;
        }
        return count;
    }

    /// <summary>
    /// Ink measures the whole world, so the shape must be destroyed before the next call and
    /// nothing else may be visible. The quotient allows 1.5 percent of error whatever the size.
    /// </summary>
    private void Covers(float area, Action<Node> add)
    {
        var node = new Node("shape") { Size = new Vector2(200) };
        add(node);
        Assert.Equal(1, Ink() / area, 0.015f);
        node.Destroy();
    }

    /// <summary>All triangles' areas, faint ones counted by their opacity.</summary>
    private float Ink()
    {
        var list = new DrawList();
        world.Paint(list, 1);
        var ink = 0f;
        foreach (var command in list.Commands)
        {
            var indices = list.Indices.Slice(command.FirstIndex, command.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var (a, b, c) = (list.Corners[indices[i]], list.Corners[indices[i + 1]], list.Corners[indices[i + 2]]);
                var area = MathF.Abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) / 2;
                // Opacity runs evenly between corners, so the mean of the three gives the
                // triangle's exact ink. An overlap is counted twice and a gap not at all, so
                // either shifts the sum.
                ink += area * ((a.Colour >> 24) + (b.Colour >> 24) + (c.Colour >> 24)) / 3 / 255;
            }
        }
        return ink;
    }
}
