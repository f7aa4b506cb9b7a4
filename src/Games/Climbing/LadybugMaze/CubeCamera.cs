using Brelvox.Engine.Space;

namespace Games.LadybugMaze;

/// <summary>Looks at the cube from above one of its corners, follows it while it turns, and swings about it.</summary>
public sealed class CubeCamera(Diorama space, Node center) : Component
{
    /// <summary>The share of its way that the camera makes in a second: quick, since the cube fills the panel.</summary>
    private const float smoothing = 14;

    private const float DegreesPerUnit = 0.2f;

    /// <summary>Some degrees beside the cube's diagonal, or upright rods behind each other would lie on one line.</summary>
    public static readonly Vector3 Angles = new(45.6f, -37, 0);

    private Vector3 offset;
    private (Vector3 CameraPos, Vector3 CameraRot)? saved;

    public bool Follows { get; set; }

    public void Frame(int masu)
    {
        var reach = masu * 0.88f + 0.4f;
        space.FieldOfView = 3 * masu + 4;
        space.CameraAngles = Angles;
        var distance = reach / MathF.Tan(float.DegreesToRadians(space.FieldOfView / 2));
        offset = Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(Angles)) * distance;
        space.CameraPosition = center.WorldPosition + offset;
        (space.Near, space.Far) = (distance / 4, distance * 3);
    }

    /// <param name="way">Of the finger, on the canvas.</param>
    public void Swing(Vector2 way)
    {
        saved ??= (space.CameraPosition, space.CameraAngles);
        var radians = way * float.DegreesToRadians(DegreesPerUnit);
        var turn =
            Quaternion.CreateFromAxisAngle(-Vector3.UnitX, radians.Y) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, radians.X);
        space.CameraPosition = center.WorldPosition + Vector3.Transform(space.CameraPosition - center.WorldPosition, turn);
        space.CameraAngles = Turns.ToAngles(turn * Turns.FromAngles(space.CameraAngles));
    }

    public void SpringBack()
    {
        if (saved is { } pose)
            (space.CameraPosition, space.CameraAngles) = pose;
        saved = null;
    }

    protected override void OnLateFrame()
    {
        if (Follows)
            space.CameraPosition = Vector3.Lerp(
                space.CameraPosition,
                center.WorldPosition + offset,
                smoothing * GameTime.FrameStep
            );
    }
}
