using System.Numerics;
using Brelvox.Engine.Space;
using Games.DanmenKaizen;

namespace Brelvox.Questions.Views;

/// <summary>A way to cut a solid that leaves one of the answer pictures.</summary>
/// <param name="Level">Only its blade is set.</param>
public sealed record KnownCut(LevelData Level, int Picture, int Slant)
{
    private const int PlanesThroughCorners = 500;

    /// <summary>Seen more nearly from its edge, a plane shows nothing of its lie.</summary>
    private const float LeastFacing = 0.25f;

    /// <summary>A plane that leans farther towards the viewer is seen from below, and its knife would hide the cake.</summary>
    private const float MostOverhang = 0.45f;

    /// <summary>Of the cake, for the smaller piece.</summary>
    private const float LeastShare = 0.05f;

    /// <summary>Every corner of a solid can be cut off in many ways; without a limit a triangle would be the best guess.</summary>
    private const int MostTriangles = 3;

    private static readonly Vector3 View = Vector3.Transform(Vector3.UnitZ, Turns.FromAngles(CakeShop.CameraAngles));

    /// <summary>The knife waits above the cake or behind it, where it hides nothing.</summary>
    private static readonly Vector3 KnifeSide = new(-0.45f, 1, 0.2f);

    public static List<KnownCut> AllOf(SolidTemplate solid)
    {
        var cuts = new List<KnownCut>();
        var turned = Turned().Select(level => (BladePose.Of(level).Plane, Level: (LevelData?)level));
        var free = Shifted().Concat(ThroughCorners(solid)).Select(plane => (Plane: plane, Level: (LevelData?)null));
        foreach (var (plane, level) in turned.Concat(free).DistinctBy(blade => KeyOf(blade.Plane)))
        {
            var facing = Vector3.Dot(plane.Normal, View);
            if (MathF.Abs(facing) < LeastFacing || plane.Normal.Y * MathF.Sign(facing) > MostOverhang)
                continue;
            if (DanmenKaizenRules.FaceOf(solid, plane) is not var (rim, face) || !DanmenKaizenRules.IsLargeEnough(face))
                continue;
            var picture = DanmenParameters.modelAnswers.ToList().FindIndex(picture => picture.Shows(face));
            var blade = level ?? Aimed(plane, rim);
            // Along a face of the solid, it matters which way round the blade is held.
            if (
                picture >= 0
                && IsWorthServing(solid, plane)
                && IsInSight(solid, rim)
                && DanmenKaizenRules.FaceOf(solid, BladePose.Of(blade).Plane) is not null
            )
                cuts.Add(new KnownCut(blade, picture, DanmenKaizenRules.SlantOf(plane)));
        }
        return
        [
            .. cuts.GroupBy(cut =>
                    (cut.Slant, IsTriangle: DanmenParameters.modelAnswers[cut.Picture].Section.Corners.Length == 3)
                )
                .SelectMany(alike => alike.Key.IsTriangle ? alike.Take(MostTriangles) : alike),
        ];
    }

    /// <summary>Some of the cut shows before the child has turned the solid.</summary>
    private static bool IsInSight(SolidTemplate solid, List<Vector3> rim)
    {
        var mesh = SolidPiece.ToMesh(solid.Mesh);
        var middles = rim.Select((point, i) => (point + rim[(i + 1) % rim.Count]) / 2);
        return middles.Count(point => new Ray(point - View * 0.05f, -View).ToMesh(mesh) is null) > rim.Count / 3;
    }

    private static bool IsWorthServing(SolidTemplate solid, CuttingPlane plane) =>
        MeshCutter.Cut(solid.Mesh, plane).Pieces.All(piece => piece.Volume > LeastShare * solid.Mesh.Volume);

    private static Vector4 KeyOf(CuttingPlane plane)
    {
        var normal = Vector3.Dot(plane.Normal, View) < 0 ? plane.Normal : -plane.Normal;
        return Vector4.Round(new Vector4(normal, Vector3.Dot(normal, plane.Point)) * 53);
    }

    /// <summary>Through the middle. With these angles both faces end up turned to the camera.</summary>
    private static IEnumerable<LevelData> Turned() =>
        from y in new[] { 0, 45, -45, 90 }
        from z in new[] { 0, -45 }
        select Blade(Vector3.Zero, new Vector3(0, y, z), isFree: false);

    private static IEnumerable<CuttingPlane> Shifted() =>
        from x in Enumerable.Range(-2, 5)
        from y in Enumerable.Range(0, 3)
        from z in Enumerable.Range(-2, 5)
        where (x, y, z) != (0, 0, 0)
        let normal = Vector3.Normalize(new Vector3(x, y, z))
        from step in Enumerable.Range(-3, 7)
        select new CuttingPlane(normal * step * 0.27f, normal);

    /// <summary>Through three points that are corners or lie half-way along an edge.</summary>
    private static IEnumerable<CuttingPlane> ThroughCorners(SolidTemplate solid)
    {
        if (solid.IsRound)
            return [];
        Vector3[] points =
        [
            .. solid.Edges.SelectMany(edge => new[] { edge.From, edge.To, (edge.From + edge.To) / 2 }).Distinct(),
        ];
        var random = new Random(points.Length);
        return from _ in Enumerable.Range(0, PlanesThroughCorners)
            let three = random.GetItems(points, 3)
            let across = Vector3.Cross(three[1] - three[0], three[2] - three[0])
            where across.Length() > 0.1f
            select new CuttingPlane(three[0], Vector3.Normalize(across));
    }

    private static LevelData Aimed(CuttingPlane plane, List<Vector3> rim)
    {
        var right = plane.Normal;
        var up = Vector3.Normalize(KnifeSide - right * Vector3.Dot(KnifeSide, right));
        var forward = Vector3.Cross(right, up);
        // The handle goes to the right, away from the bear.
        if (forward.Z > 0)
            forward = -forward;
        var middle = Bounds.Of(rim).Centre;
        middle -= right * Vector3.Dot(middle - plane.Point, right);
        var rotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(Vector3.Zero, -forward, up));
        return Blade(middle - forward * BladePose.Reach, BladePose.AnglesOf(rotation), isFree: true);
    }

    private static LevelData Blade(Vector3 position, Vector3 angles, bool isFree) =>
        new()
        {
            blade_position = LevelData.Numbers(position),
            blade_rotate_around = LevelData.Numbers(angles),
            blade_custom_mode = isFree,
            custom_line_and_dot_positions = [],
            dot_visibility = [],
        };
}
