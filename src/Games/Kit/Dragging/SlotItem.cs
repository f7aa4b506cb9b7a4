namespace Games.Kit.Dragging;

/// <summary>An item that waits in one of the <see cref="SelectAreas"/>.</summary>
public sealed class SlotItem : Component
{
    private const float BackSeconds = 0.1f,
        RefusedSeconds = 0.4f,
        ShrinkDelay = 0.2f,
        ShrinkSeconds = 0.1f;

    public required int areaNum { get; init; }
    public required ItemCode itemNum { get; init; }
    public required Picture Picture { get; init; }
    public Draggable Drag { get; private set; } = null!;

    /// <param name="target">While it is held, it is as large as it would be there.</param>
    public void SetUp(Node target, Func<bool> isFree, Action pressed, Action missed)
    {
        Node.Add(new Image { Picture = Picture });
        Drag = Node.Add(new Draggable { Board = target, IsFree = isFree });
        Node.Add(new PressLift { Pressed = pressed, PutBack = ResetPosition });
        Drag.Missed += missed;
        Drag.Missed += ResetPosition;
    }

    public Tween FlyTo(Node seat, float seconds)
    {
        Drag.FlightSeconds = seconds;
        return Drag.PutOn(seat);
    }

    /// <summary>On its way back from the target it keeps its size at first, so that the child sees what was refused.</summary>
    public Tween FlyBack()
    {
        var flight = FlyTo(Drag.Home, RefusedSeconds);
        Drag.Resizing!.Kill();
        Node.ScaleTo(1, ShrinkSeconds).Delay(ShrinkDelay).Ease(Ease.OutExpo);
        return flight;
    }

    private void ResetPosition() => FlyTo(Drag.Home, BackSeconds).Ease(Ease.OutExpo);
}
