using Games.Kit.Dots;

namespace Games.Nets;

/// <summary>A face in its net. The net lies in the plane z = 0 with its base on the origin, and folds towards the viewer.</summary>
/// <param name="Parent">The face that it hangs on; a base has none.</param>
/// <param name="Hinge">In the measure of the parent.</param>
public sealed record NetFace(Dot Cell, FaceShape Shape, NetFace? Parent, FaceSide Hinge)
{
    /// <summary>Where it points in the flat net: 0 is up, 90 left.</summary>
    public int Heading => ((Parent?.Heading ?? 0) + Hinge.Turn) % 360;

    /// <summary>From its own measure to the net's, when every hinge is bent by so many degrees.</summary>
    public Matrix4x4 Pose(float fold) => Pose(_ => fold);

    /// <param name="foldOf">How far each face is bent out of its parent's plane.</param>
    public Matrix4x4 Pose(Func<NetFace, float> foldOf)
    {
        var flat =
            Matrix4x4.CreateRotationZ(float.DegreesToRadians(Hinge.Turn))
            * Matrix4x4.CreateTranslation(new Vector3(Hinge.Middle, 0));
        return Parent is null
            ? flat
            : Matrix4x4.CreateRotationX(float.DegreesToRadians(-foldOf(this))) * flat * Parent.Pose(foldOf);
    }

    public List<Vector3> Place(IEnumerable<Vector2> points, float fold) => Place(points, Pose(fold));

    internal static List<Vector3> Place(IEnumerable<Vector2> points, Matrix4x4 pose) =>
        [.. points.Select(point => Vector3.Transform(new Vector3(point, 0), pose))];

    /// <summary>The two lie on each other, wholly or in part.</summary>
    public bool Overlaps(NetFace other, float fold) => ReachesInto(other, fold) || other.ReachesInto(this, fold);

    private bool ReachesInto(NetFace other, float fold)
    {
        const float Inset = 0.06f;
        Matrix4x4.Invert(other.Pose(fold), out var back);
        return Place(Shape.Stitches(Inset), fold)
            .Select(point => Vector3.Transform(point, back))
            .Any(point => MathF.Abs(point.Z) < Net.Tolerance && other.Shape.Contains(point.AsVector2()));
    }
}
