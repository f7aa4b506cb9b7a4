/*
 * Turns a wheel by the change in the pointer's direction from its centre and settles it on a place
 * when let go. OnDragBegin opens a drag only while the controller takes drags, and the other two
 * handlers do nothing without one. rotationIndex outlives the drags and goes to the board, so it
 * has to agree with the angle that the wheel is sent to.
 */
namespace Games.MathWheel;

/// <summary>Lets the child turn its object, a wheel, which then comes to rest on a wedge.</summary>
public sealed class MathWheelDrag : Component, IDragBegin, IDragWhole, IDragEnd
{
    private const float SpeedLimit = 40,
        SnapSeconds = 0.5f;

    /// <summary>So far in one frame is a flick.</summary>
    private const float FlickDegrees = 10;

    private float prevRotate;
    private int rotationIndex,
        isClockwise;
    private bool isDragging,
        isFlick;
    private Tween? snap;

    public required MathWheelController mainController { get; init; }
    public required int wheelNumber { get; init; }
    public required WheelSnap Places { get; init; }

    public void OnDragBegin(PointerEvent e)
    {
        if (!mainController.TakesDrags)
            return;
        snap?.Kill();
        SetDragging(true);
        isClockwise = 0;
        isFlick = false;
        prevRotate = AngleBetweenPoints(e.PressedAt);
    }

    public void OnDragWhole(PointerEvent e)
    {
        if (!isDragging || e.Delta == Vector2.Zero)
            return;
        var currRotate = AngleBetweenPoints(e.At);
        // Wrap keeps a step across the seam small: from 179 to -179 gives 358, wrapped to -2.
        // prevRotate then takes the true pointer angle, so the wheel doesn't catch up what the
        // clamp cuts off.
        var deltaRotate = Math.Clamp(WheelSnap.Wrap(prevRotate - currRotate), -SpeedLimit, SpeedLimit);
        prevRotate = currRotate;
        Node.Angle -= deltaRotate;
        isClockwise = deltaRotate >= 0 ? 1 : -1;
        isFlick |= MathF.Abs(deltaRotate) >= FlickDegrees;
    }

    public void OnDragEnd(PointerEvent e)
    {
        if (!isDragging)
            return;
        if (isFlick)
            rotationIndex = Places.Next(rotationIndex, isClockwise);
        // Replaces the flick's index, except in the last gap of a wheel with more than two places,
        // where SnapRotation hands it back. Without any movement the old index stays, which also
        // finishes a snap that the press cut short.
        if (isClockwise != 0)
            rotationIndex = Places.SnapRotation(Node.Angle, isClockwise, rotationIndex);
        snap = Node.TurnTo(Places.RestingAngle(rotationIndex), SnapSeconds);
        mainController.Board!.UpdateStarPath(wheelNumber, rotationIndex);
        SetDragging(false);
    }

    private void SetDragging(bool trigger)
    {
        isDragging = trigger;
        mainController.SetDragging(trigger);
    }

    private float AngleBetweenPoints(Vector2 pointer)
    {
        var way = pointer - Node.CanvasCentre;
        return way.Degrees();
    }
}
