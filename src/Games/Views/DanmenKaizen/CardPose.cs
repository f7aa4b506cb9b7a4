using Games.Kit.Solids;

namespace Games.DanmenKaizen;

/// <summary>All three cards are turned so that the right picture lies as the child sees the cut: a square that stands on its tip stands so on its card.</summary>
public static class CardPose
{
    /// <summary>Of a cut that lies flatter than this, the child sees the far side as the upper one.</summary>
    private const float Flat = 0.9f;

    private static readonly Vector3 ToViewer = Sight.ToViewer(CakeShop.CameraAngles),
        Away = -Vector3.UnitX;

    /// <returns>No turn while an editor's blade cuts nothing.</returns>
    public static Matrix3x2 Of(LevelData level)
    {
        var plane = BladePose.Of(level).Plane;
        if (DanmenKaizenRules.FaceOf(level.Solid, plane) is not var (rim, _))
            return Matrix3x2.Identity;
        var normal = Vector3.Dot(plane.Normal, ToViewer) < 0 ? -plane.Normal : plane.Normal;
        var right = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < Flat ? Vector3.UnitY : Away));
        var up = Vector3.Cross(right, normal);
        var seen = new Section(rim.ConvertAll(point => new Vector2(Vector3.Dot(point, right), Vector3.Dot(point, up))));
        return seen.LieOf(DanmenParameters.modelAnswers[level.answer_choices[0]].Section);
    }
}
