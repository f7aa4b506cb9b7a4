namespace Games.LadybugMaze;

/// <summary>A finger on the play area swings the camera, which springs back when it lifts.</summary>
public sealed class ClickHandler(CubeCamera camera, Func<bool> isReady) : Component, IPointerDown, IDrag, IPointerUp
{
    private Vector2? oldPosition;
    private bool isFirst;

    /// <summary>A press and release without a drag, at this point of the canvas.</summary>
    public Action<Vector2>? Tapped { get; init; }

    public void OnPointerDown(PointerEvent e) => (oldPosition, isFirst) = (isReady() ? e.At : null, true);

    public void OnDrag(PointerEvent e)
    {
        if (oldPosition is not { } old)
            return;
        camera.Swing(e.At - old);
        (oldPosition, isFirst) = (e.At, false);
    }

    public void OnPointerUp(PointerEvent e)
    {
        var isTap = oldPosition != null && isFirst;
        EndDrag();
        if (isTap)
            Tapped?.Invoke(e.At);
    }

    public void EndDrag()
    {
        oldPosition = null;
        camera.SpringBack();
    }
}
