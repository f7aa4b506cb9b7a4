/*
 * Moves the stage camera from its present pose to a given one over time, and puts it back on
 * request. OnCreated stores the pose to return to, so the camera must be framed before this
 * component is created. PlaySolvedAnimation starts the tween, and ResetCameraPosition ends it.
 */
using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

public sealed class DanmenCameraController : Component
{
    private Vector3 originalPosition,
        originalRotation;
    private Tween? move;

    public required Diorama camera { get; init; }

    /// <summary>For developers: the camera keeps looking at <see cref="lookAtTarget"/>.</summary>
    public bool test { get; set; }
    public required Node lookAtTarget { get; init; }

    /// <summary>Where it goes when the pieces part.</summary>
    public required Vector3 gotoPosition { get; init; }
    public required Vector3 gotoRotation { get; init; }

    public Diorama GetCamera() => camera;

    public void ResetCameraPosition()
    {
        // A tween still running would overwrite the restored pose on its next step.
        move?.Kill();
        (camera.CameraPosition, camera.CameraAngles) = (originalPosition, originalRotation);
    }

    public void PlaySolvedAnimation(float duration)
    {
        var (position, rotation) = (camera.CameraPosition, Turns.FromAngles(camera.CameraAngles));
        void Blend(float share)
        {
            camera.CameraPosition = Vector3.Lerp(position, gotoPosition, share);
            // Blended as quaternions, since plain angles such as 350 and 10 would be mixed the
            // long way, through 180.
            camera.CameraAngles = Turns.ToAngles(Quaternion.Slerp(rotation, Turns.FromAngles(gotoRotation), share));
        }
        move = Tween.Count(this, 0f, 1f, duration, Blend).Ease(Ease.InOutQuad);
    }

    protected override void OnCreated() => (originalPosition, originalRotation) = (camera.CameraPosition, camera.CameraAngles);

    protected override void OnFrame()
    {
        if (test)
            camera.LookAt(lookAtTarget.WorldPosition);
    }
}
