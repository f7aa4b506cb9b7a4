namespace Games.RotateProjection;

/// <summary>Follows the finger: a touch begins wherever it meets a face of the figure, and becomes a turn when it has gone far enough.</summary>
public sealed class SwipeReader : Component, IPointerDown, IDrag, IPointerUp
{
    private Vector2? finger;
    private Vector2 startPos;
    private FaceGroup rotateDirection;

    public required FlyingFigure Figure { get; init; }

    /// <summary>Whether the figure may be touched now.</summary>
    public required Func<bool> IsFree { get; init; }

    public required Action<Move> OnSwipe { get; init; }

    /// <summary>From the touch of a face to the end of the turn.</summary>
    public bool Touching { get; private set; }

    /// <summary>A finger that is still down starts anew from where it is.</summary>
    public void EndTouch()
    {
        Touching = false;
        Figure.Highlight(null);
    }

    public void OnPointerDown(PointerEvent e) => Follow(e.At);

    public void OnDrag(PointerEvent e) => Follow(e.At);

    public void OnPointerUp(PointerEvent e) => Follow(null);

    protected override void OnFixedStep() => Follow(finger);

    protected override void OnDisabled() => finger = null;

    private void Follow(Vector2? at)
    {
        finger = at;
        if (!IsFree())
            return;
        if (at is not { } point)
        {
            if (Touching)
                EndTouch();
        }
        else if (!Touching)
            BeginTouch(point);
        else if (Vector2.Distance(point, startPos) >= Swipes.Length)
            OnSwipe(Swipes.TurnOf(rotateDirection, point - startPos));
    }

    private void BeginTouch(Vector2 point)
    {
        if (Figure.FaceAt(point) is not { } face)
            return;
        Touching = true;
        rotateDirection = face.Group;
        startPos = point;
        Figure.Highlight(face);
    }
}
