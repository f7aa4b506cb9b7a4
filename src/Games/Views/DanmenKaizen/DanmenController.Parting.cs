using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

// The pieces move apart and turn their cut faces to the child.
public sealed partial class DanmenController
{
    private const float PartingSeconds = 1,
        PartingOffset = -2.5f,
        OffsetStretch = 1.65f,
        GapBelow = 0.15f;

    /// <summary>Just short of a half turn, so that the way round is settled.</summary>
    private const float HalfTurn = 179.99f;

    private static readonly Colour Sponge = new(0.88f, 0.831f, 0.404f);

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 angles) =>
        Vector3.Transform(point - pivot, Turns.FromAngles(angles)) + pivot;

    public async Task AnimationSequence()
    {
        surfaceMaterial.Set(Sponge, lit: true);
        Shop.LowerStand();
        if (!levelData.blade_custom_mode)
            cameraController.PlaySolvedAnimation(PartingSeconds);
        foreach (var (side, piece) in slicedPieces.Index())
        {
            var target = levelData.blade_custom_mode ? FacingCamera(piece) : Unturned(side, bladeController.bladeRotation);
            var offset = new Vector3(0, LiftFor(piece, target), side == levelData.MainPiece ? 0 : PartingOffset);
            piece.Run(() => RotateObject(piece, target, offset, PartingSeconds));
        }
        await Wait.Seconds(PartingSeconds);
    }

    /// <summary>How far a piece has to rise so that no corner of its cut face sinks into the stand or the plate.</summary>
    private static float LiftFor(SolidPiece piece, Vector3 angles)
    {
        var (node, turn) = (piece.Node, Turns.FromAngles(angles));
        var end = RotatePointAroundPivot(node.WorldPosition, piece.Centre, angles);
        var lowest = end.Y + piece.Mesh.Positions.Min(point => Vector3.Transform(point * node.Scale, turn).Y);
        return MathF.Max(0, CakeShop.LoweredTop + GapBelow - lowest);
    }

    /// <summary>Turns the piece about its own middle.</summary>
    private static async Task RotateObject(SolidPiece slicedPiece, Vector3 bladeRot, Vector3 pos, float duration)
    {
        var newPos = pos with { Z = pos.Z * OffsetStretch };
        var startPos = slicedPiece.Node.WorldPosition;
        var endPos = RotatePointAroundPivot(startPos, slicedPiece.Centre, bladeRot);
        for (var t = 0f; t <= duration; t += GameTime.FixedStep)
        {
            slicedPiece.Node.WorldPosition = startPos + (endPos - startPos + newPos) * t;
            slicedPiece.Node.Rotation = Quaternion.Slerp(Quaternion.Identity, Turns.FromAngles(bladeRot), MathF.Min(t, 1));
            await Wait.FixedStep();
        }
    }

    /// <summary>Takes the blade's turn back, and turns piece 1 over.</summary>
    private static Vector3 Unturned(int side, Vector3 blade) =>
        side == 0 ? -blade : new Vector3(blade.X + (blade.Z > 0 ? HalfTurn : 0), HalfTurn - blade.Y, -blade.Z);

    private static Quaternion ShortestTurn(Vector3 from, Vector3 to)
    {
        var halfWay = new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to));
        if (halfWay.Length() > 1e-4f)
            return Quaternion.Normalize(halfWay);
        var across = Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
        return new Quaternion(Vector3.Normalize(across), 0);
    }

    private Vector3 FacingCamera(SolidPiece piece)
    {
        // A blade that only grazes the solid leaves no face.
        if (piece.Mesh.GetSubmesh(1)?.Normals is not [var normal, ..])
            return Vector3.Zero;
        var toCamera = Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(game3DCamera.CameraAngles));
        return BladePose.AnglesOf(ShortestTurn(normal, toCamera) * piece.Node.WorldRotation);
    }
}
