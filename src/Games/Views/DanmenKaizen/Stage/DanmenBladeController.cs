using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>On the blade's holder. The blade keeps its pose while the child turns the solid.</summary>
public sealed class DanmenBladeController : Component
{
    private const float BackwardStep = 2;

    public Vector3 initialPosition { get; private set; }
    public Vector3 bladeRotation { get; private set; }
    public Vector3 bladePosition { get; private set; }
    public required Node targetToCut { get; init; }

    /// <summary>The cut goes through its position; its ray runs forward, and its right is the plane's normal.</summary>
    public required Node blade { get; init; }
    public required Node editorBlade { get; init; }

    /// <summary>Green guide lines: three along the blade's way, and one across their start.</summary>
    public static Node CreateMarker(Node holder)
    {
        var (up, ahead) = (Vector3.UnitY * 0.5f, Vector3.UnitZ * 5);
        var lines = new MeshBuilder().Line(0.03f, up + ahead, up, -up, ahead - up).Line(0.03f, Vector3.Zero, ahead);
        var marker = Make.Solid(holder, lines.Build(), new Colour(0, 1, 0)).Node;
        marker.SetActive(false);
        return marker;
    }

    public void SetBladeRotateAround(float rot_x, float rot_y, float rot_z)
    {
        bladeRotation = new Vector3(rot_x, rot_y, rot_z);
        UpdateBladeDirection();
    }

    public void UpdateBladeDirection() =>
        (Node.Position, Node.Rotation) = BladePose.Around(bladeRotation, targetToCut.WorldRotation);

    public void SetBladePositionAndRotation(float pos_x, float pos_y, float pos_z, float rot_x, float rot_y, float rot_z)
    {
        Node.Position = bladePosition = new Vector3(pos_x, pos_y, pos_z);
        Node.Angles = bladeRotation = new Vector3(rot_x, rot_y, rot_z);
    }

    /// <summary>A direction of length 0 leaves the blade unturned.</summary>
    public void SetBladePositionAndDirection(Vector3 position, Vector3 direction)
    {
        Node.Position = bladePosition = position;
        var pitch = -MathF.Atan2(direction.Y, float.Hypot(direction.X, direction.Z));
        Node.WorldRotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), pitch, 0);
        bladeRotation = BladePose.AnglesOf(Node.WorldRotation);
    }

    public void SetBladePositionBackward() =>
        bladePosition = Node.Position -= Vector3.Transform(Vector3.UnitZ * BackwardStep, Node.WorldRotation);

    public BladePose GetBladeTransform() => new(blade.WorldPosition, blade.WorldRotation);

    public Vector3 GetRotation() => bladeRotation;

    public void SetBladeEditorVisible(bool enabled) => editorBlade.SetActive(enabled);

    protected override void OnCreated() => initialPosition = Node.Position;
}
