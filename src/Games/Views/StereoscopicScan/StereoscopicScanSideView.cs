using Brelvox.Engine.Space;

namespace Games.StereoscopicScan;

/// <summary>The hidden model, for when the box is lifted. Its foot stays on the table however the camera turns.</summary>
public sealed class StereoscopicScanSideView : ScanModelView
{
    private const float SideCameraOrthographicSizeMin = 7.5f,
        SideCameraOrthographicSizeMax = 10;
    private const float CameraDistance = 15,
        TurnSeconds = 0.5f;

    /// <summary>The share of the view's half height by which the foot lies below its middle.</summary>
    private const float FootDrop = 0.6f;

    private static readonly Vector3 FromTheFront = new(8, 0, 0);

    /// <param name="foot">Where the model stands.</param>
    /// <param name="unit">Canvas units for each of the model's.</param>
    public static StereoscopicScanSideView Create(Node parent, Vector2 foot, float unit)
    {
        var half = SideCameraOrthographicSizeMin * unit;
        return Make.Space(parent, new Vector2(2 * half), foot + new Vector2(0, half * FootDrop), FromTheFront, fieldOfView: 0)
            .Node.Add<StereoscopicScanSideView>();
    }

    public void SetModel(StereoscopicScanModelInfo model)
    {
        Show(model, Vector3.Zero);
        Turn(0);
    }

    public Tween PlayAnswerCameraAnimation(Action onTurn) =>
        Tween.Sequence(Node).Wait(TurnSeconds).Call(onTurn).Append(Tween.Count(Node, 0f, 1f, TurnSeconds, Turn));

    /// <summary>At once where that turn ends.</summary>
    public void SetAnswerCamera() => Turn(1);

    private void Turn(float share)
    {
        var half = float.Lerp(SideCameraOrthographicSizeMin, SideCameraOrthographicSizeMax, share);
        Camera.ViewHeight = 2 * half;
        Camera.CameraAngles = Vector3.Lerp(FromTheFront, LookViewAngle, share);
        Camera.CameraPosition = Vector3.Transform(
            new Vector3(0, half * FootDrop, -CameraDistance),
            Turns.FromAngles(Camera.CameraAngles)
        );
    }
}
