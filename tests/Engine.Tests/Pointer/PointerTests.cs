/*
 * Plays strokes of a finger or mouse into a world and compares what the components under it were
 * told. Press, Move and Release hand positions to the world's input; the events are checked after
 * a Step has dealt with them. Box builds the nodes to hit, and the small components at the end
 * write "name event" lines into the shared list, so its order is the order of the events. Tests
 * about what lies in front skip the strokes and ask the pointer through Top.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Tests.Pointer;

public class PointerTests
{
    private readonly World world = new();
    private readonly List<string> told = [];

    /// <summary>
    /// The box is centred on x: with size 100 at 0 it takes points from -50 to 50, and the tests
    /// choose their positions by that.
    /// </summary>
    private Node Box(string name, float x, Node? parent = null, float size = 100)
    {
        var node = new Node(name, parent) { Anchored = new Vector2(x, 0), Size = new Vector2(size) };
        node.Add<HitArea>();
        return node;
    }

    private void Press(float x) => world.Input.PointerPressed(new Vector2(x, 0));

    private void Move(float x) => world.Input.PointerMoved(new Vector2(x, 0));

    private void Tap(float x)
    {
        Press(x);
        Release(x);
        world.Step();
    }

    private void Release(float x) => world.Input.PointerReleased(new Vector2(x, 0));

    [Fact]
    public void A_tap_and_a_drop_send_their_events_in_order()
    {
        Box("a", 0).Add<Everything>(all => all.Told = told);
        Box("b", 300).Add<Everything>(all => all.Told = told);
        Press(0);
        Release(0);
        world.Step();
        Assert.Equal(["a enter", "a down", "a up", "a click", "a exit"], told);
        told.Clear();
        Press(0);
        Move(300);
        Release(300);
        world.Step();
        // How many plain drags arrive is not at issue here, so they go; the whole line has to
        // match, which spares "a drag begin" and "a drag end".
        told.RemoveAll(line => line == "a drag");
        Assert.Equal(["a enter", "a down", "a drag begin", "a exit", "b enter", "a up", "b drop", "a drag end", "b exit"], told);
    }

    [Fact]
    public void The_second_click_of_a_double_click_spares_the_screen_that_the_first_has_brought()
    {
        // At 500 wide the box holds 0, 5 and 100 alike, so the taps differ in their distance and
        // not in what they hit.
        Box("a", 0, size: 500).Add<Everything>(all => all.Told = told);
        Tap(0);
        world.Pointer.IgnoreSecondClick();
        told.Clear();
        // Five units from the first tap counts as its second click, and not even enter or down
        // gets through; 100 units away is a new tap, though it follows at once.
        Tap(5);
        Assert.Empty(told);
        Tap(100);
        Assert.Contains("a click", told);

        told.Clear();
        for (var frame = 0; frame < 10; frame++)
            world.Step();
        Tap(100);
        Assert.Contains("a click", told);
    }

    [Fact]
    public void A_fast_stroke_skips_no_cell_and_hovering_sends_nothing()
    {
        // Twelve cells of 40 stand edge to edge with their middles at 0, 40 and so on to 440. A
        // single Move spans them all, so the ten between must be found along the line, not at its
        // two ends.
        for (var i = 0; i < 12; i++)
            Box($"{i}", i * 40, size: 40).Add<Enters>(enters => enters.Told = told);
        Move(0);
        Move(440);
        world.Step();
        Assert.Empty(told);
        Press(0);
        Move(440);
        world.Step();
        Assert.Equal(Enumerable.Range(0, 12).Select(i => $"{i}"), told);
    }

    [Fact]
    public void A_list_that_scrolls_takes_the_click_from_the_button_in_it()
    {
        var list = Box("list", 0, size: 500);
        list.Add<Drags>();
        // Without a DragTeller the button takes no drags, so the drag goes up to its parent, the
        // list.
        Box("button", 0, list).Add<Everything>(all => (all.Told, all.NoDrag) = (told, true));
        Press(0);
        // At 40 the finger is still on the button, whose edge is at 50. The click is therefore
        // lost to the list's drag and not to leaving, and the drop still lands on the button.
        Move(40);
        Release(40);
        world.Step();
        Assert.Equal(["button enter", "button down", "button up", "button drop", "button exit"], told);
    }

    [Fact]
    public void What_is_scaled_to_nothing_clipped_or_let_through_takes_no_tap_and_the_invisible_does()
    {
        var back = Box("back", 0, size: 500);
        // The clip reaches from -25 to 25 and its child from 100 to 300, so at 150 the child would
        // be hit if clipping did not count.
        var clip = new Node("clip", back) { Size = new Vector2(50) };
        clip.Add<ClipBox>();
        Box("clipped", 200, clip, 200);
        Box("nothing", 0, back).Zoom = 0;
        Box("ghost", 0, back).Group().CatchesPointer = false;
        var unseen = Box("unseen", -100, back);
        // Alpha 0 hides a node but leaves it open to taps, unlike Zoom 0 or CatchesPointer set to
        // false.
        unseen.Group().Alpha = 0;
        Assert.Equal("back", Top(150));
        Assert.Equal("back", Top(0));
        Assert.Equal("unseen", Top(-100));
    }

    [Fact]
    public void Draw_orders_decide_what_lies_in_front_within_their_layer()
    {
        var game = new Node("game");
        game.Add<Layer>();
        // Made first, this box would lie behind "later"; its order lifts it above.
        Box("lifted", 0, game).Add<DrawOrder>().Order = 4;
        Box("later", 0, game);
        Assert.Equal("lifted", Top(0));
        // This box is outside the game's layer and made after it, so it covers even the one with
        // order 4: orders do not reach beyond their layer.
        Box("window", 0);
        Assert.Equal("window", Top(0));
    }

    [Fact]
    public void Leaving_the_window_ends_a_drag_without_a_click()
    {
        Box("a", 0).Add<Everything>(all => all.Told = told);
        Press(0);
        Move(30);
        world.Input.PointerLeft();
        world.Step();
        // A click would stand between the up and the drag end, so these last three lines also show
        // that none was sent.
        Assert.Equal(["a up", "a drag end", "a exit"], told.TakeLast(3));
    }

    [Fact]
    public void What_is_destroyed_in_mid_stroke_hears_no_more()
    {
        var node = Box("a", 0, size: 1000);
        node.Add<Everything>(all => all.Told = told);
        // Added after Everything, whose DragTeller therefore hears the first drag before this one
        // destroys the node. Up, drag end and exit must then stay away.
        node.Add<Vanishes>();
        Press(0);
        Move(300);
        Release(300);
        world.Step();
        Assert.Equal(["a enter", "a down", "a drag begin", "a drag"], told);
    }

    [Fact]
    public void When_the_scene_changes_only_what_stays_hears_that_the_finger_is_gone()
    {
        Scenes.Register("next", _ => { });
        var old = Box("old", 0);
        old.Add<Everything>(all => all.Told = told);
        // What hangs under world.Kept outlives a change of scene; "old", made without a parent,
        // goes with its scene.
        Box("kept", 300, world.Kept).Add<Everything>(all => all.Told = told);
        Press(0);
        world.Step();
        Scenes.Load("next");
        world.Step();
        Assert.Equal(["old enter", "old down"], told);
        told.Clear();
        // No release came before this press: the change of scene has to end the first stroke by
        // itself, or this one could not begin with an enter.
        Press(300);
        world.Step();
        Scenes.Load("next");
        world.Step();
        Assert.Equal(["kept enter", "kept down", "kept up", "kept exit"], told);
    }

    /// <summary>
    /// AllAt lists what is hit from front to back. Where nothing is hit the index throws, so ask at
    /// places that some box covers.
    /// </summary>
    private string Top(float x) => world.Pointer.AllAt(new Vector2(x, 0))[0].Name;

    private sealed class Enters : Component, IPointerEnter
    {
        public List<string> Told = [];

        public void OnPointerEnter(PointerEvent e) => Told.Add(Node.Name);
    }

    private sealed class Vanishes : Component, IDrag
    {
        public void OnDrag(PointerEvent e) => Node.Destroy();
    }

    /// <summary>
    /// Does nothing with a drag; that it implements IDrag is enough to make its node the one that
    /// takes it.
    /// </summary>
    private sealed class Drags : Component, IDrag
    {
        public void OnDrag(PointerEvent e) { }
    }

    /// <summary>
    /// Writes down all pointer events but the drags. Those are left to a second component, because
    /// a node with a drag handler takes the drag from its parents, and NoDrag must be able to
    /// prevent that.
    /// </summary>
    private sealed class Everything
        : Component,
            IPointerEnter,
            IPointerExit,
            IPointerDown,
            IPointerUp,
            IPointerClick,
            IPointerDrop
    {
        public List<string> Told = [];
        public bool NoDrag;

        protected override void OnCreated()
        {
            // Told is handed on here, so both fields must be set in the action given to Add; a
            // later change would not reach the DragTeller.
            if (!NoDrag)
                Node.Add<DragTeller>(teller => teller.Told = Told);
        }

        public void OnPointerEnter(PointerEvent e) => Told.Add($"{Node.Name} enter");

        public void OnPointerExit(PointerEvent e) => Told.Add($"{Node.Name} exit");

        public void OnPointerDown(PointerEvent e) => Told.Add($"{Node.Name} down");

        public void OnPointerUp(PointerEvent e) => Told.Add($"{Node.Name} up");

        public void OnPointerClick(PointerEvent e) => Told.Add($"{Node.Name} click");

        public void OnPointerDrop(PointerEvent e) => Told.Add($"{Node.Name} drop");
    }

    private sealed class DragTeller : Component, IDragBegin, IDrag, IDragEnd
    {
        public List<string> Told = [];

        public void OnDragBegin(PointerEvent e) => Told.Add($"{Node.Name} drag begin");

        public void OnDrag(PointerEvent e) => Told.Add($"{Node.Name} drag");

        public void OnDragEnd(PointerEvent e) => Told.Add($"{Node.Name} drag end");
    }
}
