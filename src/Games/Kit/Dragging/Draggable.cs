namespace Games.Kit.Dragging;

/// <summary>
/// A thing that the child carries. At rest it is a child of its seat and has the seat's scale; the object that it is made under is its home.
/// Unless a <see cref="DropTarget"/> gives it a new seat, it flies back to where it was lifted.
/// </summary>
public sealed class Draggable : Component, IPointerDown, IPointerClick, IDrag, IDragEnd
{
    /// <summary>A small child's tap slips further than the pointer's own threshold.</summary>
    private const float LiftDistance = 24;

    private const float LiftSeconds = 0.12f;
    internal const int AboveAll = 5;

    private Node reach = null!;
    private DropTarget? hovered;
    private Vector2 seatPlace;
    private Vector2 finger;
    private Vector2 grip;
    private bool hasMoved;

    public event Action? Tapped;
    public event Action? Lifted;

    /// <summary>It was let go, and nothing took it. It then flies back, unless the listener gives it another seat.</summary>
    public event Action? Missed;

    /// <summary>It has left the finger for its seat, old or new.</summary>
    public event Action? Released;

    /// <summary>While it is carried, it is as large as it would be on this object.</summary>
    public required Node Board { get; init; }

    /// <summary>Asked at a tap and at the lift.</summary>
    public Func<bool> IsFree { get; set; } = () => true;

    /// <summary>From the pressed point of the thing to the point that slides under the finger.</summary>
    public Func<Vector2, Vector2> Grip { get; set; } = pressed => pressed;

    public float CarriedAlpha { get; set; } = 1;
    public float FlightSeconds { get; set; } = 0.15f;
    public Node Home { get; private set; } = null!;
    public Node Seat => Node.Parent!;
    public bool IsHome => Seat == Home;
    public bool IsCarried { get; private set; }

    /// <summary>Gives it the size of its last seat, during the flight there.</summary>
    public Tween? Resizing { get; private set; }

    /// <summary>Snaps to a place on another object.</summary>
    /// <returns>The flight.</returns>
    public Tween PutOn(Node seat, Vector2 place = default)
    {
        IsCarried = false;
        Hover(null);
        seatPlace = place;
        Node.SetParent(seat);
        Node.KillTweens();
        Node.Group().Alpha = 1;
        Node.Group().CatchesPointer = true;
        // A plate that is drawn later would hide one that flies back from another object.
        Node.GetOrAdd<DrawOrder>().Order = AboveAll;
        reach.SetActive(IsHome);
        Released?.Invoke();
        Resizing = Node.ScaleTo(1, FlightSeconds);
        return Node.MoveTo(place, FlightSeconds).OnComplete(() => Node.Get<DrawOrder>()!.Order = 0);
    }

    public Tween GoHome() => PutOn(Home);

    void IPointerDown.OnPointerDown(PointerEvent e) => hasMoved = false;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!hasMoved && IsFree())
            Tapped?.Invoke();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        finger = e.At;
        if (IsCarried)
            Hover(e.Over?.GetAbove<DropTarget>());
        if (hasMoved || Vector2.Distance(e.At, e.PressedAt) < LiftDistance)
            return;
        hasMoved = true;
        if (IsFree())
            Lift(Node.ToLocal(e.PressedAt));
    }

    void IDragEnd.OnDragEnd(PointerEvent e)
    {
        if (IsCarried)
            Missed?.Invoke();
        if (IsCarried)
            PutOn(Seat, seatPlace);
    }

    protected override void OnCreated()
    {
        Home = Seat;
        // At home, a press anywhere in its slot takes it.
        reach = Make.Box(Node, "reach", Home.Size);
        if (Home.Size != Vector2.Zero)
            reach.Add<HitArea>();
    }

    protected override void OnLateFrame()
    {
        if (IsCarried)
            Node.Position = new Vector3(Seat.ToLocal(finger) - grip * Node.Zoom, 0);
    }

    protected override void OnDestroyed() => Hover(null);

    private void Lift(Vector2 pressed)
    {
        IsCarried = true;
        grip = pressed;
        Node.KillTweens();
        Node.GetOrAdd<DrawOrder>().Order = AboveAll;
        Node.Group().Alpha = CarriedAlpha;
        Node.Group().CatchesPointer = false;
        Node.ScaleTo(Board.WorldScale.X / Seat.WorldScale.X, LiftSeconds);
        var wanted = Grip(pressed);
        Tween.To(Node, () => 0f, share => grip = Vector2.Lerp(pressed, wanted, share), 1f, LiftSeconds);
        Lifted?.Invoke();
    }

    private void Hover(DropTarget? target)
    {
        if (target == hovered)
            return;
        hovered.OrNull()?.Hovered?.Invoke(null);
        hovered = target;
        target?.Hovered?.Invoke(this);
    }
}
