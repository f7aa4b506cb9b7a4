/*
 * Checks a list that makes objects just for the rows in view. The test class is itself the list's
 * source: the list asks it for RowCount and RowSize and calls ShowRow, which takes a node of the
 * right kind and names it after its row. Tests then read those names through Shown, and the
 * counters made and filled tell how much work the list caused.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class RowListTests : IRowSource
{
    private readonly World world = new();
    private readonly RowList list;
    private int made,
        filled;
    private string suffix = "";

    public RowListTests()
    {
        list = new Node("list") { Size = new Vector2(400) }.Add<RowList>(list =>
            (list.Source, list.Spacing, list.Padding) = (this, 10, 20)
        );
        // Rows are there without a step of the world, so tests can read Shown straight away.
        list.Reload();
    }

    public int RowCount { get; set; } = 1000;

    /// <summary>Every tenth is a title.</summary>
    public float RowSize(int row) => row % 10 == 0 ? 190 : 90;

    void IRowSource.ShowRow(RowList list, int row)
    {
        var node = list.Take(
            parent =>
            {
                // Runs only when Take has no spare node of that kind, so made counts new objects
                // and not rows shown.
                made++;
                return new Node("new", parent);
            },
            row % 10 == 0 ? "title" : "row"
        );
        node.Name = $"{row}{suffix}";
        filled++;
    }

    /// <summary>
    /// Names from top to bottom; spare nodes stay in Content switched off and are left out.
    /// </summary>
    private string[] Shown =>
        [
            .. list
                .Content.Children.Where(row => row.ActiveSelf)
                .OrderByDescending(row => row.CanvasCentre.Y)
                .Select(row => row.Name),
        ];

    [Fact]
    public void Only_rows_in_view_have_objects_and_these_are_used_again()
    {
        // Row 2 spans 320 to 410 and is cut by the view's end at 400; row 3 starts at 420.
        Assert.Equal(["0", "1", "2"], Shown);
        Assert.Equal(200 - 20 - 190, list[0]!.ToCanvas(list[0]!.Box.Min).Y);
        // Ten rows take 1100, so this passes about 180 of them.
        for (var offset = 0f; offset < 20000; offset += 150)
            list.Offset = new Vector2(0, offset);
        Assert.True(made < 9, $"{made} objects made");
        Assert.All(Shown, name => Assert.Equal(name, list[int.Parse(name)]!.Name));
    }

    [Fact]
    public void It_jumps_to_a_row_at_once_or_over_time()
    {
        list.JumpTo(505);
        Assert.Equal(0, list[505]!.CanvasCentre.Y, 0.1f);
        list.JumpTo(0, seconds: 0.5f);
        // A timed jump has not moved yet when the call returns.
        Assert.NotNull(list[505]);
        world.Steps(16);
        Assert.Equal(1, list.VerticalPosition);
        list.JumpTo(999);
        // The last row cannot be centred, since the list stops at its end.
        Assert.Equal(0, list.VerticalPosition, 0.001f);
        Assert.Equal(20 + 200 + 3 * 100, list.StartOf(4));
    }

    [Fact]
    public void Rows_are_filled_again_in_place_or_all_anew()
    {
        list.JumpTo(42, align: 0);
        var (node, offset) = (list[42], list.Offset);
        suffix = "!";
        list.Redraw();
        // Four rows of 90 and their gaps fill the 400 exactly, so row 46 starts just outside.
        Assert.Equal(["42!", "43!", "44!", "45!"], Shown);
        Assert.Equal((node, offset), (list[42], list.Offset));
        RowCount = 2;
        list.Reload();
        Assert.Equal(["0!", "1!"], Shown);
        RowCount = 0;
        list.Reload();
        Assert.Empty(Shown);
        filled = 0;
        world.Steps(3);
        Assert.Equal(0, filled);
    }
}
