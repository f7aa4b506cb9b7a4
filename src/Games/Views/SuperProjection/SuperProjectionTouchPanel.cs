namespace Games.SuperProjection;

/// <summary>Reads the flick. The group follows a slow finger a little way, and is pushed when it goes farther or starts fast.</summary>
public sealed class SuperProjectionTouchPanel : Component, IPointerDown, IPointerUp, IDragBegin, IDragWhole, IDragEnd
{
    /// <summary>In world units.</summary>
    public const float DragOffset = 1.5f;

    private const float Force = 1000,
        OneFrameOffsetDelta = 80,
        Tolerance = 0.01f;

    /// <summary>The group has been pushed; the rest of this drag counts for nothing.</summary>
    private bool isMoving;

    /// <summary>The drag has made no slow step yet.</summary>
    private bool isSwipe;

    private float beginDragPosition;

    public required SuperProjectionBlocksMove Blocks { get; init; }

    /// <summary>Hears the wall and the force.</summary>
    public required Action<WallSide, float> OnPushed { get; init; }

    public bool TakesTouches => Get<HitArea>()!.CatchesPointer;

    public void SetRaycastTarget(bool value) => Get<HitArea>()!.CatchesPointer = value;

    public void OnPointerDown(PointerEvent e) => Blocks.MultiplicationBlack();

    public void OnPointerUp(PointerEvent e) => Blocks.ResetColor();

    public void OnDragBegin(PointerEvent e)
    {
        isSwipe = true;
        isMoving = false;
        beginDragPosition = e.At.X;
    }

    public void OnDragWhole(PointerEvent e)
    {
        if (isMoving || !TakesTouches || e.Delta.X == 0)
            return;
        var (side, other) = e.Delta.X < 0 ? (WallSide.Left, WallSide.Right) : (WallSide.Right, WallSide.Left);
        if (isSwipe && MathF.Abs(e.Delta.X) > OneFrameOffsetDelta)
        {
            Push(side, 2 * Force);
            return;
        }
        isSwipe = false;
        var pulled = (e.At.X - beginDragPosition) / Painter.WorldUnit * MathF.Sign(e.Delta.X);
        var isOnWayBack = Vector3.Dot(Blocks.Node.Position - Blocks.Rest, WallCourt.WayTo(other)) > Tolerance;
        if (isOnWayBack)
            Pull(other, Math.Clamp(-pulled, 0, DragOffset));
        else if (MathF.Abs(pulled) <= DragOffset)
            Pull(side, MathF.Abs(pulled));
        else
            Push(side, Force);
    }

    public void OnDragEnd(PointerEvent e)
    {
        isSwipe = false;
        if (!isMoving)
            Blocks.Node.Position = Blocks.Rest;
    }

    private void Pull(WallSide side, float distance) => Blocks.Node.Position = Blocks.Rest + WallCourt.WayTo(side) * distance;

    private void Push(WallSide side, float force)
    {
        isMoving = true;
        Blocks.ResetColor();
        OnPushed(side, force);
    }
}
