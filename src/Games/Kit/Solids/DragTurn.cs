namespace Games.Kit.Solids;

/// <summary>A sideways drag on this object (it needs something that takes taps) turns a thing about the upright axis: its near side follows the finger.</summary>
public sealed class DragTurn : Component, IDragWhole
{
    public required Node Target { get; set; }

    /// <summary>For each canvas unit of the finger's way.</summary>
    public float DegreesPerUnit { get; set; } = 0.3f;

    public void OnDragWhole(PointerEvent e)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -float.DegreesToRadians(e.Delta.X * DegreesPerUnit));
        Target.WorldRotation = Quaternion.Normalize(turn * Target.WorldRotation);
    }
}
