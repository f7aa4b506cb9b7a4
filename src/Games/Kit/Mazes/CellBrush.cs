namespace Games.Kit;

/// <summary>For editors: tells each cell that the finger presses or enters. It lies above the field, so the board may be built anew in mid-stroke.</summary>
/// <param name="cells">Where the cells lie now, in <paramref name="field"/>.</param>
public sealed class CellBrush(Node field, Func<CellField> cells, Action<int> paint) : Component, IPointerDown, IDrag
{
    private int? last;

    public void OnPointerDown(PointerEvent e)
    {
        last = null;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        var now = cells();
        var fromCorner = (field.ToLocal(e.At) - now.At(0)) / now.Cell;
        var cell = now.Grid.At((int)MathF.Round(fromCorner.X), (int)MathF.Round(-fromCorner.Y));
        if (cell == last)
            return;
        last = cell;
        if (cell is { } entered)
            paint(entered);
    }

    protected override void OnCreated() => Node.GetOrAdd<HitArea>();
}
