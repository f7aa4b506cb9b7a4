/*
 * Checks scrolling by wheel, bar, code and finger on a 400 high view of content 1000 high, so
 * Offset.Y runs from 0 at the top to 600. Input is fed to the world and takes effect in its steps,
 * after which the offset is read. A button in the content shows who gets a click: the list, once
 * it takes a drag, or the button.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Canvas;

public class ScrollViewTests
{
    private readonly World world = new();
    private readonly ScrollView scroll;
    private readonly Clicks button;

    public ScrollViewTests()
    {
        scroll = new Node("scroll") { Size = new Vector2(400) }.Add<ScrollView>();
        scroll.Content.Size = new Vector2(400, 1000);
        var node = new Node("button", scroll.Content)
        {
            Size = new Vector2(200),
            Anchor = new Vector2(0.5f, 1),
            Anchored = new Vector2(0, -200),
        };
        node.Add<HitArea>();
        button = node.Add<Clicks>();
    }

    [Fact]
    public void The_wheel_moves_the_list_under_the_mouse_up_to_its_end()
    {
        // The eight steps give the list time to reach its goal. A notch is worth 120, so two lead
        // to 240, twenty stop at 600 and one back leads to 480.
        float After(Vector2 mouse, params float[] notches)
        {
            world.Input.PointerMoved(mouse);
            foreach (var notch in notches)
                world.Input.WheelTurned(notch);
            world.Steps(8);
            return scroll.Offset.Y;
        }

        // At x = 500 the mouse is outside the view, which ends at 200.
        Assert.Equal(0, After(new Vector2(500, 0), 1));
        Assert.Equal(240, After(Vector2.Zero, 1, 1), 0.1f);
        Assert.Equal(600, After(Vector2.Zero, 20), 0.1f);
        Assert.Equal(480, After(Vector2.Zero, -1), 0.1f);
    }

    [Fact]
    public void A_bar_shows_only_while_there_is_more_and_its_thumb_leads_the_list()
    {
        var onThumb = new Vector2(193, 150);
        world.Steps(2);
        world.Input.PointerPressed(onThumb);
        // The view shows 400 of 1000, so a thumb of that share is 160 high and can travel 240.
        // Pulling it down by 120, half the way, takes the list to half of 600.
        world.Input.PointerReleased(onThumb - new Vector2(0, 120));
        world.Steps(2);
        Assert.Equal(300, scroll.Offset.Y, 1f);

        scroll.Content.Size = scroll.Node.Size;
        world.Steps(2);
        Assert.DoesNotContain(world.Pointer.AllAt(onThumb), node => node.Name == "track");
    }

    [Fact]
    public void Positions_count_from_the_top_and_the_ends_hold()
    {
        Assert.Equal(1, scroll.VerticalPosition);
        // 1 is the top and 0 the bottom, against the direction of Offset.
        scroll.VerticalPosition = 0;
        Assert.Equal(600, scroll.Offset.Y);
        scroll.VerticalPosition = 0.5f;
        Assert.Equal(300, scroll.Offset.Y);
        scroll.ScrollTo(new Vector2(0, 5000), 0.2f);
        world.Steps(7);
        Assert.Equal(0, scroll.VerticalPosition);
    }

    [Fact]
    public void A_drag_moves_the_list_and_takes_the_click_from_a_button_in_it()
    {
        var told = new List<string>();
        scroll.DragBegan += () => told.Add("began");
        scroll.DragEnded += () => told.Add("ended");
        world.Press(0);
        world.Drag(0, 100, frames: 4);
        // The list may lag behind the finger by up to 20, the allowance for the way before a drag
        // is recognised.
        Assert.InRange(scroll.Offset.Y, 80, 100);
        world.Release(0, 100);
        Assert.Equal(0, button.Count);
        Assert.Equal(["began", "ended"], told);
        scroll.VerticalPosition = 1;
        // Back at the top, the same button does count a tap, so it was the drag that took the
        // click.
        world.Tap(0, button.Node.CanvasCentre.Y);
        Assert.Equal(1, button.Count);
    }

    [Fact]
    public void It_glides_on_until_a_finger_holds_it()
    {
        world.Press(0, -100);
        world.Drag(0, 50, frames: 5);
        world.Release(0, 50);
        Assert.True(scroll.Velocity.Y > 300);
        var released = scroll.Offset.Y;
        world.Steps(5);
        Assert.True(scroll.Offset.Y > released + 50);
        world.Press(0);
        var held = scroll.Offset.Y;
        world.Steps(10);
        Assert.Equal(held, scroll.Offset.Y);
    }

    [Fact]
    public void Pulled_beyond_an_end_it_gives_way_less_and_less_and_springs_back_even_in_a_pause()
    {
        // Game time stands still, so the spring back must run on some other time.
        GameTime.Scale = 0;
        world.Press(0);
        world.Drag(0, -190, frames: 5);
        // Of the 190 pulled, at most 100 may come through.
        Assert.InRange(scroll.Offset.Y, -100, -60);
        Assert.True(scroll.VerticalPosition > 1);
        world.Release(0, -190);
        var before = scroll.Offset.Y;
        world.Step();
        // One step may bring it nearer to 0 but not past it.
        Assert.InRange(scroll.Offset.Y, before, 0);
        world.Steps(30);
        Assert.Equal(0, scroll.Offset.Y);
    }

    [Fact]
    public void Switched_off_it_stays_where_code_puts_it_and_leaves_buttons_their_clicks()
    {
        scroll.Enabled = false;
        // Beyond the top end, where an enabled view would spring back. The button moves down with
        // the content to a centre of -64, so the press at -60 hits it.
        scroll.Offset = new Vector2(0, -64);
        world.Press(0, -60);
        world.Drag(0, -30);
        world.Release(0, -30);
        Assert.Equal(-64, scroll.Offset.Y);
        Assert.Equal(1, button.Count);
    }

    private sealed class Clicks : Component, IPointerClick
    {
        public int Count;

        public void OnPointerClick(PointerEvent e) => Count++;
    }
}
