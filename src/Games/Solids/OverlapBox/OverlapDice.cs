using Brelvox.Engine.Space;
using Games.Nets;

namespace Games.OverlapBox;

/// <summary>One question's net in front of the camera, and its movements. It turns about the middle of its solid.</summary>
public sealed class OverlapDice
{
    public const float buildingTime = 1,
        unBuildingTime = 0.5f;

    private const float moveBaseToCenterTime = 0.4f,
        moveToNearAndRotateTime = 0.6f,
        initialZRotation = 3,
        finalZRotation = 0;

    /// <summary>The shares of the view that the flat net and the finished solid take.</summary>
    private const float NetFill = 0.8f,
        SolidFill = 0.56f;

    private static readonly Vector3 FoldedAngles = new(40, 20, 0);

    private readonly Diorama threeDCamera;
    private readonly Node diceObject;
    private readonly float foldAngle,
        radius;

    /// <summary>The solid's place while its net is flat, and the camera's over the middle of that.</summary>
    private readonly Vector3 middle,
        overNet;

    public OverlapDice(Diorama space, Net net, Func<NetFace, Colour> colourOf)
    {
        threeDCamera = space;
        foldAngle = net.FoldAngle;
        middle = net.Middle;
        radius = net.Corners(foldAngle).Max(corner => Vector3.Distance(corner, middle));
        diceObject = new Node("dice", space.Node) { Position = middle };
        Faces = HingedFace.Lay(new Node("sheet", diceObject) { Position = -middle }, net, colourOf);
        space.CameraAngles = new Vector3(0, 0, initialZRotation);
        space.Frame(net.Corners(0), NetFill);
        space.Near = 0.5f;
        overNet = space.CameraPosition;
    }

    public IReadOnlyDictionary<NetFace, HingedFace> Faces { get; }

    /// <summary>Folds the net, or lays it flat again. The camera follows: the solid may stand at the net's edge.</summary>
    public async Task BuildAndMove(bool revert)
    {
        var seconds = revert ? unBuildingTime : buildingTime;
        foreach (var (face, view) in Faces)
            if (face.Parent is not null)
                _ = view.FoldTo(revert ? 0 : foldAngle, seconds).Ease(Ease.OutCubic);
        var roll = new Vector3(0, 0, revert ? initialZRotation : finalZRotation);
        _ = Tween
            .To(diceObject, () => threeDCamera.CameraAngles, to => threeDCamera.CameraAngles = to, roll, seconds)
            .Ease(Ease.OutCubic);
        var eye = revert ? overNet : new Vector3(middle.X, middle.Y, overNet.Z);
        _ = Tween
            .To(diceObject, () => threeDCamera.CameraPosition, to => threeDCamera.CameraPosition = to, eye, seconds)
            .Ease(Ease.OutCubic);
        await diceObject.TurnTo(revert ? Vector3.Zero : FoldedAngles, seconds).Ease(Ease.OutCubic);
    }

    public Tween MoveToNear(Vector3? angles)
    {
        var eye = threeDCamera.CameraPosition;
        var distance = radius / MathF.Sin(float.DegreesToRadians(threeDCamera.FieldOfView / 2 * SolidFill));
        diceObject.MoveXTo(eye.X, moveBaseToCenterTime).Ease(Ease.OutCubic);
        diceObject.MoveYTo(eye.Y, moveBaseToCenterTime).Ease(Ease.OutCubic);
        if (angles is { } shown)
            diceObject.TurnTo(shown, moveToNearAndRotateTime).Ease(Ease.OutCubic);
        return diceObject.MoveZTo(eye.Z + distance, moveToNearAndRotateTime).Ease(Ease.OutCubic);
    }

    public Tween Shake() => diceObject.ShakePosition(new Vector3(0.08f, 0.08f, 0), 0.5f, 100);
}
