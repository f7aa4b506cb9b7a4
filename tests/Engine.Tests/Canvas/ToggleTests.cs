/*
 * Checks toggles alone and in a group, by tapping them through the world and reading what they
 * told. Add makes a toggle that writes its name and new state to told, so the list shows both
 * which changes were announced and in what order.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class ToggleTests
{
    private readonly World world = new();
    private readonly List<string> told = [];

    private Toggle Add(string name, float x, ToggleGroup? group = null)
    {
        var node = new Node(name) { Anchored = new Vector2(x, 0), Size = new Vector2(100) };
        node.Add<HitArea>();
        var toggle = node.Add<Toggle>(toggle => toggle.Group = group);
        toggle.Changed += on => told.Add($"{name} {(on ? "on" : "off")}");
        return toggle;
    }

    [Fact]
    public void A_group_tells_the_one_that_goes_off_before_the_new_one()
    {
        var group = new Node("group").Add<ToggleGroup>();
        // Each is 100 wide, so at 0 and 200 they do not overlap and a tap hits just one.
        var (a, b) = (Add("a", 0, group), Add("b", 200, group));
        a.SetSilently(true);
        world.Tap(200);
        Assert.Equal(["a off", "b on"], told);
        Assert.Equal(b, group.Selected);
        // Setting a silently also turns b off without a word, so told keeps its two entries.
        a.SetSilently(true);
        Assert.False(b.IsOn);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void The_last_one_on_goes_off_only_where_none_is_allowed()
    {
        var group = new Node("group").Add<ToggleGroup>();
        var toggle = Add("a", 0, group);
        toggle.IsOn = true;
        world.Tap(0);
        // The tap is refused and nothing is told, as the final list without a second "a on" shows.
        Assert.True(toggle.IsOn);
        group.AllowsNone = true;
        world.Tap(0);
        Assert.Equal(["a on", "a off"], told);
    }

    [Fact]
    public void Switched_off_by_itself_or_by_a_group_above_it_ignores_taps_but_not_code()
    {
        var toggle = Add("a", 0);
        toggle.Interactable = false;
        world.Tap(0);
        toggle.Interactable = true;
        // The scene is above nodes made without a parent, so its group reaches the toggle although
        // the toggle itself is interactable again.
        world.Scene.Group().Interactable = false;
        world.Tap(0);
        Assert.Empty(told);
        // The group is still switched off, yet code can set the state, and that is told as usual.
        toggle.IsOn = true;
        Assert.Equal(["a on"], told);
    }
}
