/*
 * Lets one road panel be picked up, dragged or pressed, and slid to a tile or back to its slot.
 * PickUp claims the controller's DragSelect, and EnterTile or PanelReturn gives it up only after
 * the slide, so one panel is on the move at a time. Initialize has to run before Slot or a slide
 * is used, since both need the Draggable.
 */
using Games.Kit.Dragging;

namespace Games.JrPiping;

/// <summary>A road panel in its slot.</summary>
public sealed class JrPipingSelect : Component
{
    private const float SlideSeconds = 0.1f,
        ShakeSeconds = 0.5f;

    private JrPipingController controller = null!;
    private Draggable drag = null!;
    private bool isHeld;

    /// <summary>Its road mask.</summary>
    public int TypeNum { get; private set; }

    public Node Slot => drag.Home;

    public static JrPipingSelect Create(JrPipingController controller, Node slot, int typeNum)
    {
        Make.Picture(slot, GameArt.Get(controller, "slot"), "shadow", slot.Size);
        var select = Make.Box(slot, "panel", slot.Size).Add<JrPipingSelect>();
        select.Initialize(controller, typeNum);
        return select;
    }

    /// <summary>It pops up in its slot.</summary>
    public Tween Animation()
    {
        // The slot is scaled, not the panel, so the shadow and the panel grow together.
        Slot.Zoom = 0;
        return Tween
            .Sequence(Slot)
            .Append(Slot.ScaleTo(1.1f, 0.4f).Ease(Ease.Linear))
            .Append(Slot.ScaleTo(1, 0.04f).Ease(Ease.Linear));
    }

    public async Task EnterTile(JrPipingTile tile)
    {
        Play("good");
        await SlideTo(tile.Node);
        // The panel is hidden once it has arrived, and the tile draws the road in its place.
        Node.SetActive(false);
        tile.ActiveLockTile();
        controller.DragSelect = null;
    }

    public async Task InCorrectAction(JrPipingTile tile)
    {
        await SlideTo(tile.Node);
        Play("bad");
        Node.GetOrAdd<DrawOrder>().Order = 1;
        await Node.ShakePosition(10, ShakeSeconds, 30);
        await PanelReturn();
    }

    private void Initialize(JrPipingController controller, int typeNum)
    {
        (this.controller, TypeNum) = (controller, typeNum);
        Make.Picture(Node, GameArt.Get(this, "panel"), "plate", Node.Size);
        // A dead end or a mask that is no road leaves the plate bare.
        if (RoadMask.Look(typeNum) is (not RoadMask.DeadEnd and var shape, var degrees))
            Make.Picture(Node, GameArt.Get(this, shape), "road", Node.Size).Node.Angle = degrees;
        // While another panel is in DragSelect this one is not free, unless it is the one being
        // held.
        drag = Node.Add(
            new Draggable
            {
                Board = controller.Field,
                IsFree = () => controller.IsReady && (isHeld || controller.DragSelect is null),
                Grip = _ => Vector2.Zero,
                FlightSeconds = SlideSeconds,
            }
        );
        Node.Add(new PressLift { Pressed = PickUp, PutBack = () => Run(PanelReturn) });
        drag.Lifted += PickUp;
        drag.Missed += () =>
        {
            Play("return");
            Run(PanelReturn);
        };
    }

    private void PickUp()
    {
        // Both a press and a lift lead here, so the sound is played only for the first of them.
        if (!isHeld)
            Play("pick");
        (isHeld, controller.DragSelect) = (true, this);
    }

    private async Task PanelReturn()
    {
        await SlideTo(Slot);
        controller.DragSelect = null;
    }

    private Tween SlideTo(Node seat)
    {
        // DragSelect stays set until the slide is over, so with isHeld false not even this panel
        // can be grabbed on its way.
        isHeld = false;
        return drag.PutOn(seat).Ease(Ease.OutExpo);
    }

    private void Play(string sound) => controller.PlayAudio(GameSounds.Get(this, sound));
}
