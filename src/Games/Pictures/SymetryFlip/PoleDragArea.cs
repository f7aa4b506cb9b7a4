namespace Games.SymetryFlip;

/// <summary>The pole is turned by its buttons alone. Where a child tries to drag it is only written to the log.</summary>
public sealed class PoleDragArea(Func<bool> canTurn) : Component, IDragBegin, IDragWhole
{
    public void OnDragBegin(PointerEvent e)
    {
        if (!canTurn())
            return;
        var baseVector = Node.ToLocal(e.At);
        Log.Info(FormattableString.Invariant($"THIS IS THE BASE VECTOR OF BEGIN ({baseVector.X:0.00}, {baseVector.Y:0.00})"));
    }

    public void OnDragWhole(PointerEvent e) { }
}
