namespace Games.Kit.Dragging;

/// <summary>A place where a <see cref="Draggable"/> can be let go: all that the finger can touch of this object and of those below it.</summary>
public sealed class DropTarget : Component, IPointerDrop
{
    /// <summary>Takes the thing by giving it a seat, or refuses it by doing nothing.</summary>
    public required Action<Draggable> Dropped { get; init; }

    /// <summary>Called with the thing that has come over it, and with null when that has left or was let go.</summary>
    public Action<Draggable?>? Hovered { get; init; }

    void IPointerDrop.OnPointerDrop(PointerEvent e)
    {
        if (e.Dragged?.Get<Draggable>() is { IsCarried: true } thing)
            Dropped(thing);
    }

    protected override void OnCreated() => Node.GetOrAdd<HitArea>();
}
