/*
 * Checks where row, column and grid layouts put the children of one 400 by 300 box. A test fills
 * the box, adds a layout and compares the string from Places, which first steps the world so that
 * the layout has done its work. The box is made without a parent, yet the world's steps reach it.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class LayoutGroupTests
{
    private readonly World world = new();
    private readonly Node box = new("box") { Size = new Vector2(400, 300) };

    /// <summary>
    /// The row is 100 + 60 + 50 and two gaps of 10, 230 wide, which leaves 170. Half of that starts
    /// it at 85, and each child is aligned by its own height: (300 - 50) / 2 = 125 for the first.
    /// An Align.Y of 1 is the top.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "0 0, 110 0, 180 0")]
    [InlineData(0.5f, 0.5f, "85 125, 195 100, 265 110")]
    [InlineData(1, 0, "170 250, 280 200, 350 220")]
    public void A_row_stands_where_it_is_aligned(float x, float y, string places)
    {
        Fill(new(100, 50), new(60, 100), new(50, 80));
        box.Add<RowLayout>(row => (row.Spacing, row.Align) = (new Vector2(10), new Vector2(x, y)));
        Assert.Equal(places, Places());
    }

    [Fact]
    public void A_reversed_row_has_its_first_child_on_the_right()
    {
        Fill(new(100, 50), new(60, 50));
        box.Add<RowLayout>(row => row.Reversed = true);
        // Places keeps the order of the children, so the first one, now right of the 60 wide
        // second, still comes first in the string.
        Assert.Equal("60 0, 0 0", Places());
    }

    [Fact]
    public void Padding_is_left_bottom_right_top_and_spacing_may_be_negative()
    {
        Fill(new(100, 50), new(60, 50));
        var column = box.Add<ColumnLayout>(column =>
            (column.Padding, column.Spacing) = (new Vector4(1, 2, 4, 8), new Vector2(-20))
        );
        // The second child starts at 8 + 50 - 20 = 38.
        Assert.Equal("1 8, 1 38", Places());
        column.Align = new Vector2(1, 0);
        // On the right, 400 - 4 - 100 = 296. The column is 50 + 50 - 20 = 80 high and ends 2 above
        // the bottom, so it starts at 300 - 2 - 80 = 218.
        Assert.Equal("296 218, 336 248", Places());
    }

    [Fact]
    public void A_grid_gives_its_children_one_size_and_fills_its_rows_from_the_left()
    {
        Fill(new(1), new(2), new(3));
        box.Add<GridLayout>(grid => (grid.Columns, grid.Cell, grid.Spacing) = (2, new Vector2(50, 40), new Vector2(10, -5)));
        Assert.Equal("0 0, 60 0, 0 35", Places());
        Assert.All(box.Children, child => Assert.Equal(new Vector2(50, 40), child.Size));
    }

    [Fact]
    public void A_child_that_is_ignored_off_or_about_to_go_takes_no_place()
    {
        Fill(new(100), new(100), new(100), new(100));
        box.Add<RowLayout>();
        box.Children[0].Add<LayoutItem>().Ignored = true;
        box.Children[0].Anchored = new Vector2(7, 7);
        box.Children[1].SetActive(false);
        box.Children[2].Destroy();
        // Only the last child is laid out, and it gets the first place; what stands before it in
        // the string does not matter here.
        Assert.EndsWith(", 0 0", Places());
        Assert.Equal(new Vector2(7, 7), box.Children[0].Anchored);
    }

    [Fact]
    public void Switched_off_it_leaves_its_children_where_they_are()
    {
        Fill(new(100), new(100));
        var row = box.Add<RowLayout>();
        Assert.Equal("0 0, 100 0", Places());
        row.Enabled = false;
        box.Children[0].Destroy();
        // The step in Places removes the destroyed child, but the other keeps its 100 until the
        // row is switched on again.
        Assert.Equal("100 0", Places());
        row.Enabled = true;
        Assert.Equal("0 0", Places());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Groups_in_groups_are_as_high_as_their_content_within_one_frame(bool now)
    {
        // The inner columns hold one and two leaves of 30, so they are 30 and 60 high. The outer
        // height depends on theirs, so the inner ones must be measured first, whether by PlaceNow
        // or within a single step.
        var outer = box.Add<ColumnLayout>(column => (column.FitsHeight, column.Padding) = (true, new Vector4(0, 5, 0, 5)));
        for (var i = 1; i <= 2; i++)
        {
            var inner = new Node("inner", box).Add<ColumnLayout>(column => column.FitsHeight = true);
            for (var j = 0; j < i; j++)
                _ = new Node("leaf", inner.Node) { Size = new Vector2(100, 30) };
        }
        if (now)
            outer.PlaceNow();
        else
            world.Steps(1);
        Assert.Equal(5 + 30 + 60 + 5, box.Size.Y);
        // The top padding, the first column, then half of the second one's 60, as Anchored gives
        // the place of the pivot.
        Assert.Equal(-5 - 30 - 30, box.Children[1].Anchored.Y);
    }

    private void Fill(params Vector2[] sizes)
    {
        // The places are those of the upper left corners, whatever the pivots are.
        for (var i = 0; i < sizes.Length; i++)
            _ = new Node("child", box) { Size = sizes[i], Pivot = new Vector2(0.5f, i % 2 / 2f + 0.5f) };
    }

    /// <summary>The children's upper left corners, right and down from that of the box.</summary>
    private string Places()
    {
        world.Steps(1);
        var corner = box.ToCanvas(new Vector2(box.Box.Min.X, box.Box.Max.Y));
        return string.Join(
            ", ",
            box.Children.Select(child =>
            {
                var place = child.ToCanvas(new Vector2(child.Box.Min.X, child.Box.Max.Y)) - corner;
                // Canvas y runs upwards, so it is turned round. Subtracting from 0 rather than
                // negating keeps an exact zero from being printed as "-0".
                return $"{MathF.Round(place.X)} {MathF.Round(0 - place.Y)}";
            })
        );
    }
}
