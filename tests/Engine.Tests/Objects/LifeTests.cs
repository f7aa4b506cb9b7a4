/*
 * Pins down when components are created, started and ended, how nodes keep their place, and how
 * scenes change. Teller and Seeker write their hooks into the static list Told, which the
 * constructor empties for each test, and the tests compare it in order. Destroy and Scenes.Load
 * merely ask for something; it is carried out when the world is next stepped or advanced.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Objects;

public class LifeTests
{
    private static readonly List<string> Told = [];
    private readonly World world = new();

    public LifeTests() => Told.Clear();

    [Fact]
    public void Hooks_come_in_order_and_creation_happens_inside_the_call()
    {
        var node = new Node("a");
        node.Add<Teller>();
        Assert.Equal(["a created", "a enabled"], Told);
        world.Step();
        node.SetActive(false);
        node.SetActive(true);
        node.Destroy();
        world.Step();
        // Being started waits for the first step and happens once: switching off and on again
        // gives disabled and enabled, but no second start.
        Assert.Equal(
            ["a created", "a enabled", "a started", "a frame", "a disabled", "a enabled", "a frame", "a disabled", "a destroyed"],
            Told
        );
    }

    [Fact]
    public void All_children_end_with_their_parent()
    {
        var parent = new Node("parent");
        foreach (var name in new[] { "a", "b", "c", "d" })
            new Node(name, parent).Add<Teller>();
        parent.Destroy();
        world.Step();
        Assert.Equal(
            ["a destroyed", "b destroyed", "c destroyed", "d destroyed"],
            Told.Where(said => said.EndsWith("destroyed"))
        );
    }

    [Fact]
    public void Parts_built_together_are_all_there_before_the_first_is_created()
    {
        // The builder adds Seeker before the inner node exists, yet Seeker finds it, because
        // creation hooks wait until the builder has run.
        _ = new Node(
            "outer",
            null,
            outer =>
            {
                outer.Add<Seeker>();
                new Node("inner", outer).Add<Teller>();
            }
        );
        Assert.Equal(["found inner", "inner created", "inner enabled"], Told);
    }

    [Fact]
    public void A_doomed_object_stays_readable_but_is_no_child_any_more_and_then_reads_as_none()
    {
        var parent = new Node("parent");
        var child = new Node("child", parent) { Anchored = new Vector2(3, 4) };
        // Takes the child out of the parent's list at once, but the object lives until the next
        // step; after that OrNull gives a true null, so that ?. works.
        child.Destroy();
        Assert.Empty(parent.Children);
        Assert.True(child.Alive);
        Assert.Equal(3, child.Position.X);
        world.Step();
        Assert.False(child.Alive);
        Assert.Null(child.OrNull()?.Name);
    }

    [Fact]
    public void A_child_taken_away_in_the_same_frame_survives_its_old_parent()
    {
        var old = new Node("old");
        var child = new Node("child", old);
        old.Destroy();
        // What hangs below a doomed parent is settled at the step, not at the call, so moving the
        // child out in between saves it.
        child.SetParent(world.Scene);
        world.Step();
        Assert.True(child.Alive);
        Assert.False(old.Alive);
    }

    [Fact]
    public void Whoever_goes_through_all_below_may_destroy_them()
    {
        for (var i = 0; i < 3; i++)
            new Node($"child {i}", world.Scene).Add<Teller>();
        // Destroyed nodes leave the tree while the loop runs, and the loop must still reach all
        // three.
        foreach (var teller in world.Scene.AllBelow<Teller>())
            teller.Node.Destroy();
        Assert.Empty(world.Scene.AllBelow<Teller>());
    }

    [Fact]
    public void Taking_a_new_parent_keeps_the_place_on_screen_or_the_local_values()
    {
        var turned = new Node("turned")
        {
            Anchored = new Vector2(100, 50),
            Angle = 90,
            Zoom = 2,
        };
        var child = new Node("child") { Anchored = new Vector2(10, 20), Size = new Vector2(30, 40) };
        // A parent turned by 90 and twice as large needs a child turned by -90 at half size to
        // look the same. With keepPlace false, the local zoom of 0.5 is later carried over as it
        // is.
        child.SetParent(turned);
        Assert.Equal(10, child.WorldPosition.X, 3);
        Assert.Equal(20, child.WorldPosition.Y, 3);
        Assert.Equal(-90, child.Angle, 3);
        Assert.Equal(0.5f, child.Zoom, 3);
        child.SetParent(world.Scene, keepPlace: false);
        Assert.Equal(0.5f, child.Zoom, 3);
    }

    [Fact]
    public void A_flat_parent_scaled_to_no_depth_still_gives_true_places()
    {
        var flat = new Node("flat") { Scale = new Vector3(2, 2, 0), Anchored = new Vector2(5, 0) };
        var child = new Node("child") { Anchored = new Vector2(25, 10) };
        // Depth 0 makes the full matrix impossible to invert, yet the flat axes have an answer:
        // (25 - 5) / 2 is 10 and 10 / 2 is 5.
        child.SetParent(flat);
        Assert.Equal(new Vector2(10, 5), child.Anchored);
        Assert.Equal(new Vector2(10, 5), flat.ToLocal(new Vector2(25, 10)));
    }

    [Fact]
    public void Anchors_hang_a_box_to_the_edges_of_its_parent()
    {
        var panel = new Node("panel") { Size = new Vector2(400, 200) };
        var corner = new Node("corner", panel)
        {
            Anchor = new Vector2(1, 0),
            Pivot = new Vector2(1, 0),
            Size = new Vector2(50, 50),
            Anchored = new Vector2(-10, 10),
        };
        var wide = new Node("wide", panel)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            SizeDelta = new Vector2(-20, -20),
        };
        // The panel's origin is its centre, so its lower right corner is at (200, -100), and (-10,
        // 10) from there gives (190, -90). The wide box spans both anchors and takes 20 off: 380
        // by 180. Widening the panel by 200 moves its edge by 100.
        Assert.Equal(new Vector3(190, -90, 0), corner.WorldPosition);
        Assert.Equal(new Vector2(380, 180), wide.Size);
        panel.Size = new Vector2(600, 200);
        Assert.Equal(290, corner.WorldPosition.X);
        Assert.Equal(580, wide.Size.X);
    }

    [Fact]
    public void A_window_that_lags_behind_draws_once_more_before_a_scene_is_built()
    {
        Scenes.Register("slow", _ => Told.Add("built"));
        // The load is asked for in the midst of three frames of time. Advance returns with nothing
        // built, and the next call builds the scene though no time has passed.
        Tween.Sequence(world.Scene).Call(() => Scenes.Load("slow"));
        Assert.True(world.Advance(3 * GameTime.FrameStep));
        Assert.Empty(Told);
        Assert.True(world.Advance(0));
        Assert.Equal(["built"], Told);
    }

    [Fact]
    public void A_scene_is_replaced_at_the_next_frame_and_what_is_kept_survives()
    {
        Scenes.Register("first", root => new Node("a", root).Add<Teller>());
        Scenes.Register("second", root => new Node("b", root).Add<Teller>());
        var kept = new Node("kept thing", world.Kept);
        Scenes.Load("first");
        world.Step();
        // Stopped time must not hold up the change of scene, which sets the scale back to 1.
        GameTime.Scale = 0;
        Told.Clear();
        Assert.True(Scenes.Load("second"));
        Assert.Empty(Told);
        world.Step();
        Assert.Equal(["a disabled", "a destroyed", "b created", "b enabled", "b started", "b frame"], Told);
        Assert.True(kept.Alive);
        Assert.Equal(1, GameTime.Scale);
        Assert.False(Scenes.Load("no such scene"));
    }

    [Fact]
    public void A_failing_hook_or_drawing_stops_nothing_else()
    {
        // The failing ones are added first, so a stop would be felt by the good ones. The four
        // corners are those of the one Fill.
        new Node("bad").Add<Failing>();
        new Node("bad").Add<Undrawable>();
        new Node("good").Add<Teller>();
        new Node("good") { Size = new Vector2(10) }.Add<Fill>();
        world.Step();
        Assert.Contains("good frame", Told);
        var list = new DrawList();
        world.Paint(list, 1);
        Assert.Equal(4, list.Corners.Length);
    }

    private sealed class Teller : Component
    {
        protected override void OnCreated() => Told.Add($"{Node.Name} created");

        protected override void OnEnabled() => Told.Add($"{Node.Name} enabled");

        protected override void OnStart() => Told.Add($"{Node.Name} started");

        protected override void OnFrame() => Told.Add($"{Node.Name} frame");

        protected override void OnDisabled() => Told.Add($"{Node.Name} disabled");

        protected override void OnDestroyed() => Told.Add($"{Node.Name} destroyed");
    }

    private sealed class Seeker : Component
    {
        /// <summary>
        /// Writes found without a name when no Teller is below, so a hook that runs too early shows
        /// in the list.
        /// </summary>
        protected override void OnCreated() => Told.Add($"found {Node.GetBelow<Teller>()?.Node.Name}");
    }

    private sealed class Undrawable : Graphic
    {
        public override void Draw(Painter painter) => throw new InvalidOperationException("on purpose");
    }

    private sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }
}
