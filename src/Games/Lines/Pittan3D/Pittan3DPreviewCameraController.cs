using Brelvox.Engine.Space;

namespace Games.Pittan3D;

/// <summary>Lets a designer walk round the block: the camera circles the upright axis through a point, and looks at that point.</summary>
public sealed class Pittan3DPreviewCameraController(Diorama camera, Vector3 lookAtTarget)
{
    private readonly Vector3 originalPosition = camera.CameraPosition,
        originalRotation = camera.CameraAngles;
    private float rotation;

    public float GetRotation() => rotation;

    /// <summary>Goes on by so many degrees from where it stands, unless that was the last angle asked for.</summary>
    public void RotateAround(float newRotation)
    {
        if (newRotation == rotation)
            return;
        rotation = newRotation;
        RotateAroundUpdate(newRotation);
    }

    public void RotateAroundUpdate(float degrees)
    {
        var turn = Turns.FromAngles(new Vector3(0, degrees, 0));
        camera.CameraPosition = lookAtTarget + Vector3.Transform(camera.CameraPosition - lookAtTarget, turn);
        camera.LookAt(lookAtTarget);
    }

    public void ResetRotation()
    {
        camera.CameraPosition = originalPosition;
        camera.CameraAngles = originalRotation;
        rotation = 0;
    }
}
