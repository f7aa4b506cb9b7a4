/*
 * Tests the drop-down list through taps, wheel and keys in a world of its own. The constructor
 * builds a field of 400 by 100 around the point (0, 300) with 76 years to choose from. Each tap is
 * given as a place on the screen, so the tests rest on that layout; the list told gathers what
 * Changed reports.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Tests.Canvas;

public class DropDownTests
{
    /// <summary>
    /// The world must exist before the constructor makes its nodes, for the popup is created
    /// without naming a parent.
    /// </summary>
    private readonly World world = new();
    private readonly List<int> told = [];
    private readonly DropDown years;

    public DropDownTests()
    {
        var popup = new Node("popup") { Size = new Vector2(400), Anchored = new Vector2(0, 300) };
        popup.Add<ClipBox>();
        var node = new Node("years", popup) { Size = new Vector2(400, 100) };
        node.Add<HitArea>();
        var caption = new Node("caption", node).Add<Label>();
        years = node.Add<DropDown>(years =>
        {
            (years.Caption, years.RowHeight, years.Margin, years.MostRowsInView) = (caption, 100, 0, 5);
            // The index counts down from 2026, so index 4 is 2022 and the last, 75, is 1951.
            years.Choices = [.. Enumerable.Range(0, 76).Select(i => new Choice($"{2026 - i}"))];
        });
        years.Changed += told.Add;
        // Changed is already being listened to here, so a silent set that did report would show up
        // in told.
        years.SetSilently(4);
    }

    [Fact]
    public void The_list_opens_at_the_present_choice_and_a_tap_chooses()
    {
        world.Tap(0, 300);
        // Five rows hang below the field, the chosen one in the middle.
        world.Tap(0, 100);
        Assert.False(years.IsOpen);
        Assert.Equal([3], told);
        Assert.Equal("2023", years.Text);
    }

    [Fact]
    public void The_wheel_turns_the_open_list_though_the_mouse_rests_on_the_field()
    {
        world.Tap(0, 300);
        world.Input.PointerMoved(new Vector2(0, 300));
        world.Input.WheelTurned(5);
        // Gives the list some frames to scroll. The same place on the screen now holds index 9
        // instead of 3.
        world.Steps(8);
        world.Tap(0, 100);
        Assert.Equal("2017", years.Text);
    }

    [Fact]
    public void A_tap_beside_it_only_closes_the_list()
    {
        world.Tap(0, 300);
        Assert.True(years.IsOpen);
        world.Tap(500, 0);
        Assert.False(years.IsOpen);
        Assert.Empty(told);
        world.Tap(0, 300);
        // Hiding the popup must close the open list too, and the popup is then the one thing left
        // in the scene.
        years.Node.Parent!.SetActive(false);
        world.Step();
        Assert.False(years.IsOpen);
        Assert.Single(world.Scene.Children);
    }

    /// <summary>
    /// The beginning of a keyword is enough, as "map" for "maps". An exact match goes first: "maze"
    /// picks River, though Torch with "maze2" stands above it. With no match the list stays open,
    /// which the test turns into null.
    /// </summary>
    [Theory]
    [InlineData("map", "Treasure")]
    [InlineData("maze", "River")]
    [InlineData("maze2", "Torch")]
    [InlineData("x", null)]
    public void Enter_picks_what_was_typed_for(string typed, string? picked)
    {
        years.Choices = [new("Torch", Keyword: "maze2"), new("River", Keyword: "maze"), new("Treasure", Keyword: "maps")];
        years.Open();
        world.Input.Typed(typed);
        world.Step();
        world.Input.KeyPressed(Key.Enter, false);
        world.Step();
        Assert.Equal(picked, years.IsOpen ? null : years.Text);
    }

    [Fact]
    public void New_choices_keep_the_place_as_far_as_they_go()
    {
        // Index 4 is beyond the two new choices, so the last one is taken.
        years.Choices = [new("a"), new("b")];
        Assert.Equal("b", years.Caption!.Text);
        years.Choices = [];
        Assert.Equal(("", -1), (years.Caption.Text, years.Index));
        // Without choices there is nothing to open, and the tap has no effect.
        world.Tap(0, 300);
        Assert.False(years.IsOpen);
        years.Choices = [new("c")];
        Assert.Equal("c", years.Caption.Text);
        // Changes that come from new choices are not reported, since nobody chose them.
        Assert.Empty(told);
    }
}
