using System.Numerics;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Pointer;

/// <summary>What the one finger (or the mouse, which acts as one) does. Points are canvas units.</summary>
public sealed class PointerEvent
{
    public required Vector2 At { get; init; }

    /// <summary>The way since the last event of the same kind.</summary>
    public Vector2 Delta { get; init; }

    public required Vector2 PressedAt { get; init; }

    /// <summary>The foremost thing below the finger now.</summary>
    public Node? Over { get; init; }

    /// <summary>The object whose handler took the press.</summary>
    public Node? Pressed { get; init; }

    /// <summary>The object being dragged, once the finger has moved far enough.</summary>
    public Node? Dragged { get; init; }

    public bool IsDragging => Dragged is not null;
}

// A component that has one of these gets the events of its object and of everything below it that doesn't handle them itself.
// Enter and exit exist only while the finger is down, and reach all objects from the touched one upwards.
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

public interface IDragBegin
{
    void OnDragBegin(PointerEvent e);
}

/// <summary>The path between two frames is walked in small steps, so that a fast finger skips no cell.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}

/// <summary>Instead of small steps, one event a frame with the whole movement: for flicks.</summary>
public interface IDragWhole
{
    void OnDragWhole(PointerEvent e);
}

public interface IDragEnd
{
    void OnDragEnd(PointerEvent e);
}

/// <summary>The mouse wheel was turned above this; notches above 0 lead towards the end of a list.</summary>
public interface IWheel
{
    void OnWheel(float notches);
}

/// <summary>Something was let go above this.</summary>
public interface IPointerDrop
{
    void OnPointerDrop(PointerEvent e);
}
