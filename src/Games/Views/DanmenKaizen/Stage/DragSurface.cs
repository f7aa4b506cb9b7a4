namespace Games.DanmenKaizen;

/// <summary>Tells drags from clicks: the release that ends a drag is no click.</summary>
public sealed class DragSurface : Component, IPointerDown, IDragWhole, IPointerClick
{
    private bool wasDragged;

    public required Action<PointerEvent> Dragged { get; init; }
    public required Action<PointerEvent> Clicked { get; init; }

    public void OnPointerDown(PointerEvent e) => wasDragged = false;

    public void OnDragWhole(PointerEvent e)
    {
        wasDragged = true;
        Dragged(e);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!wasDragged)
            Clicked(e);
    }
}
