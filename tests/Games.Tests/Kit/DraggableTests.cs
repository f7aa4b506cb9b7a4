/*
 * Follows one Draggable from a half-size slot to a full-size plate and records what it and the
 * DropTarget report. The constructor leaves the thing held over the plate, and each test then ends
 * the drag in its own way: by a drop, a lost finger or destruction. xUnit builds a new instance
 * for each test, so the world and the heard list start afresh.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.UI;
using Games.Kit.Dragging;

namespace Brelvox.Tests;

public class DraggableTests
{
    private static readonly Vector2 Home = new(-300, 0);
    private static readonly Vector2 Plate = new(300, 0);

    private readonly World world = new();
    private readonly List<string> heard = [];
    private readonly Draggable thing;

    public DraggableTests()
    {
        // Half the zoom makes the slot 200 wide on the canvas, so the press at 60 off its centre
        // still hits it.
        var slot = Make.Box(world.Scene, "slot", new Vector2(400), Home);
        slot.Zoom = 0.5f;
        var plate = Make.Box(world.Scene, "plate", new Vector2(200), Plate);
        plate.Add(
            new DropTarget
            {
                Hovered = over => heard.Add(over is null ? "left" : "over"),
                Dropped = dropped => dropped.PutOn(plate),
            }
        );
        // The zero Grip brings the thing's centre to the finger, although it was pressed off its
        // centre.
        thing = new Node("thing", slot).Add(new Draggable { Board = plate, Grip = _ => Vector2.Zero });
        thing.Missed += () => heard.Add("missed");
        world.Input.PointerPressed(Home + new Vector2(60));
        world.Input.PointerMoved(Plate);
        Settle();
    }

    [Fact]
    public void Is_carried_by_its_grip_at_the_size_of_the_board_and_stays_where_it_is_taken()
    {
        // Scale 1 is the plate's; in the slot it was 0.5.
        Assert.Equal((Plate, 1f), (thing.Node.CanvasCentre, thing.Node.WorldScale.X));
        // Let go 50 off the centre, still on the plate, which reaches 100 to each side. PutOn then
        // centres the thing, and no miss is heard.
        world.Input.PointerReleased(Plate + new Vector2(50));
        Settle();
        Assert.Equal(Plate, thing.Node.CanvasCentre);
        Assert.Equal(["over", "left"], heard);
    }

    [Fact]
    public void Flies_back_and_leaves_no_highlight_when_the_finger_is_lost()
    {
        // The miss is reported before the highlight goes, and the thing regains its place and its
        // slot's size.
        world.Input.PointerLeft();
        Settle();
        Assert.Equal((Home, 0.5f), (thing.Node.CanvasCentre, thing.Node.WorldScale.X));
        Assert.Equal(["over", "missed", "left"], heard);
    }

    [Fact]
    public void Leaves_no_highlight_when_it_ends_in_the_air()
    {
        // A destroyed thing is not a missed one: the target hears that it has left, and nothing
        // more.
        thing.Node.Destroy();
        Settle();
        Assert.Equal(["over", "left"], heard);
    }

    private void Settle()
    {
        for (var frame = 0; frame < 10; frame++)
            world.Step();
    }
}
