using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A finger on this object (it needs something that takes taps) turns a thing in space: its near side follows the finger.</summary>
public sealed class DragTurn : Component, IDragWhole
{
    public required Node Target { get; set; }

    /// <summary>For each canvas unit of the finger's way.</summary>
    public float DegreesPerUnit { get; set; } = 0.3f;

    /// <summary>A sideways drag always turns about the upright axis; with this, a drag up or down tips the thing over too.</summary>
    public bool Tips { get; set; }

    public void OnDragWhole(PointerEvent e)
    {
        var angles = e.Delta * DegreesPerUnit * MathF.PI / 180;
        var camera = Turns.FromAngles(Target.GetAbove<Diorama>()?.CameraAngles ?? default);
        var across = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -angles.X);
        var over = Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitX, camera), Tips ? angles.Y : 0);
        Target.WorldRotation = Quaternion.Normalize(across * over * Target.WorldRotation);
    }
}
