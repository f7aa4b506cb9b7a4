using Brelvox.Engine.Space;

namespace Games.LadybugMaze;

/// <summary>Looks at the cube from above one of its corners, follows it while it turns, and swings about it.</summary>
public sealed class CubeCamera(Diorama space, Node center) : Component
{
    /// <summary>The share of its way that the camera makes in a second: quick, since the cube fills the panel.</summary>
    private const float smoothing = 14;

    private const float DegreesPerUnit = 0.2f;

    private const float SwayWidth = 70,
        SwaySeconds = 1.1f;

    public static readonly Vector3 Angles = new(45.6f, -45, 0);

    private Vector3 offset;
    private (Vector3 CameraPos, Vector3 CameraRot)? saved;
    private Tween? sway;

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

    /// <summary>Once to one side and to the other: what lay in one line comes apart, and a child sees how deep the cube is.</summary>
    public void Sway()
    {
        SpringBack();
        sway = Tween.Count(this, 0f, MathF.Tau, SwaySeconds, ShowSway).Ease(Ease.InOutSine).OnComplete(ReturnToPose);
    }

    public void SpringBack()
    {
        sway?.Kill();
        ReturnToPose();
    }

    private void ShowSway(float turn)
    {
        ReturnToPose();
        Swing(new Vector2(MathF.Sin(turn) * SwayWidth, 0));
    }

    private void ReturnToPose()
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
