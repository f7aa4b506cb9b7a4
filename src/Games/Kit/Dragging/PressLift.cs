namespace Games.Kit.Dragging;

/// <summary>Lets the <see cref="Draggable"/> on the same object grow to its carried size at the very press, before the finger has moved.</summary>
public sealed class PressLift : Component, IPointerDown, IPointerUp
{
    private bool isPressed;

    public Action? Pressed { get; init; }

    /// <summary>The finger has left without carrying it. Give it its seat again.</summary>
    public required Action PutBack { get; init; }

    public float Seconds { get; init; } = 0.1f;
    public Ease Growth { get; init; } = Ease.OutExpo;
    public bool JumpsToFinger { get; init; } = true;

    private Draggable Thing => Get<Draggable>()!;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        isPressed = Thing.IsFree();
        if (!isPressed)
            return;
        Node.KillTweens();
        Node.GetOrAdd<DrawOrder>().Order = Draggable.AboveAll;
        Node.ScaleTo(Thing.Board.WorldScale.X / Thing.Seat.WorldScale.X, Seconds).Ease(Growth);
        if (JumpsToFinger)
            Node.Position = new Vector3(Thing.Seat.ToLocal(e.At), 0);
        Pressed?.Invoke();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (isPressed && !Thing.IsCarried)
            PutBack();
        isPressed = false;
    }
}
