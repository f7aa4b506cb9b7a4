using Games.Kit.Dots;

namespace Games.Nets;

/// <summary>What a net is folded to. A box of squares and rectangles folds like the cube.</summary>
public enum Shape
{
    Cube,
    Tetrahedron,
    Octahedron,
}

/// <summary>Faces on a grid that hang on each other, as plain data. In a grid of triangles they point up and down in turn.</summary>
/// <param name="shapeAt">The face of a cell that is reached with a heading; null where there is none.</param>
public sealed class Net(Shape shape, Func<Dot, int, FaceShape?> shapeAt)
{
    public const int Up = 0,
        Down = 180;

    internal const float Tolerance = 0.001f;

    private readonly List<NetFace> faces = [];

    public Shape Shape => shape;

    /// <summary>In the order in which they were laid: each after the one that it hangs on.</summary>
    public IReadOnlyList<NetFace> Faces => faces;

    /// <summary>So far every hinge bends to make the solid.</summary>
    public float FoldAngle =>
        shape switch
        {
            Shape.Cube => 90,
            Shape.Tetrahedron => float.RadiansToDegrees(MathF.Acos(-1f / 3)),
            _ => float.RadiansToDegrees(MathF.Acos(1f / 3)),
        };

    /// <summary>Folded, every edge meets exactly one other.</summary>
    public bool Closes => faces.Count > 0 && Seams(faces).All(seam => seam.Faces == 2);

    /// <summary>Out of the folded solid, straight through its largest gap; null when it closes.</summary>
    public Vector3? Gap
    {
        get
        {
            // Two faces in one place are one wall.
            var walls = faces.DistinctBy(face => Vector3.Round(face.Place([face.Shape.Middle], FoldAngle)[0] * 100));
            var open = Seams(walls).Where(seam => seam.Faces == 1).Select(seam => seam.At).ToList();
            if (open.Count == 0)
                return null;
            var corners = Corners(FoldAngle);
            var sides = faces.ConvertAll(Outwards);
            // A tube's ends lie across its sides, and a tetrahedron's gap lies opposite none.
            var across = sides.SelectMany(_ => sides, Vector3.Cross);
            var mean = open.Aggregate(Vector3.Add) / open.Count - Middle;
            return sides
                .Concat(sides.Select(side => -side))
                .Concat(across)
                .Append(mean)
                .Select(Vector3.Normalize)
                .MaxBy(way =>
                    open.Count(at => Vector3.Dot(at, way) > corners.Max(corner => Vector3.Dot(corner, way)) - Tolerance)
                );
        }
    }

    /// <summary>Of the folded solid.</summary>
    public Vector3 Middle
    {
        get
        {
            var corners = Corners(FoldAngle).DistinctBy(corner => Vector3.Round(corner * 100)).ToList();
            return corners.Aggregate(Vector3.Add) / corners.Count;
        }
    }

    /// <summary>Flat, faces touch along their hinges only, so it could be cut from one sheet and shows what hangs on what.</summary>
    public bool LiesClear =>
        Pairs.All(pair =>
            pair.Later.Parent == pair.Earlier || !Touch(pair.Earlier, pair.Later) && !pair.Later.Overlaps(pair.Earlier, 0)
        );

    /// <summary>The faces that land on each other.</summary>
    public IEnumerable<(NetFace Earlier, NetFace Later)> Overlaps =>
        Pairs.Where(pair => pair.Later.Overlaps(pair.Earlier, FoldAngle));

    /// <summary>How many folds lie between a base and the face farthest from it.</summary>
    public int Depth => faces.Select(FoldsTo).DefaultIfEmpty().Max();

    /// <summary>The same however the flat net is turned or mirrored, and whichever face is its base: how far each corner is from all others.</summary>
    public string Form
    {
        get
        {
            var corners = Corners(0);
            string Distances(Vector3 from) =>
                string.Join(',', corners.Select(to => (int)MathF.Round(4 * Vector3.DistanceSquared(from, to))).Order());
            return string.Join(' ', corners.Select(Distances).Order(StringComparer.Ordinal));
        }
    }

    private IEnumerable<(NetFace Earlier, NetFace Later)> Pairs =>
        faces.SelectMany((later, i) => faces.Take(i).Select(earlier => (earlier, later)));

    public static bool IsSame(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < Tolerance;

    /// <summary>The cell beyond a side that looks this way.</summary>
    public static Dot Beside(Dot cell, int heading) =>
        heading switch
        {
            Up => cell with { Y = cell.Y - 1 },
            Down => cell with { Y = cell.Y + 1 },
            < Down => cell with { X = cell.X - 1 },
            _ => cell with { X = cell.X + 1 },
        };

    public NetFace? At(Dot cell) => faces.Find(face => face.Cell == cell);

    public List<Vector3> Corners(float fold) => [.. faces.SelectMany(face => face.Place(face.Shape.Outline, fold))];

    /// <summary>The corners when only these faces are folded.</summary>
    public List<Vector3> Corners(IReadOnlyCollection<NetFace> folded) =>
        [.. faces.SelectMany(face => NetFace.Place(face.Shape.Outline, PartlyFolded(face, folded)))];

    /// <summary>How much of the net is seen from afar when only these faces are folded.</summary>
    public float InSight(IReadOnlyCollection<NetFace> folded, Vector3 toViewer)
    {
        const float Inset = 0.2f;
        var poses = faces.ToDictionary(face => face, face => PartlyFolded(face, folded));
        return poses.Sum(own =>
            MathF.Abs(Vector3.Dot(Vector3.TransformNormal(Vector3.UnitZ, own.Value), toViewer))
            * NetFace.Place(own.Key.Shape.Stitches(Inset), own.Value).Count(point => !poses.Any(other => Hides(other, point)))
        );

        bool Hides(KeyValuePair<NetFace, Matrix4x4> face, Vector3 point)
        {
            Matrix4x4.Invert(face.Value, out var back);
            var (from, way) = (Vector3.Transform(point, back), Vector3.TransformNormal(toViewer, back));
            var distance = -from.Z / way.Z;
            return distance > Tolerance && face.Key.Shape.Contains((from + way * distance).AsVector2());
        }
    }

    /// <summary>Where the outside of a face looks on the solid; the base's is +z.</summary>
    public Vector3 Outwards(NetFace face) => Vector3.TransformNormal(Vector3.UnitZ, face.Pose(FoldAngle));

    /// <summary>Lays a base and all that can be reached from it, depth first: up, down, left, right.</summary>
    public Net Grow(Dot cell, FaceShape baseShape, int heading)
    {
        var middle = Vector2.Transform(baseShape.Middle, Matrix3x2.CreateRotation(float.DegreesToRadians(heading)));
        Lay(new NetFace(cell, baseShape, null, new FaceSide(-middle, heading)));
        return this;
    }

    private Matrix4x4 PartlyFolded(NetFace face, IReadOnlyCollection<NetFace> folded) =>
        face.Pose(other => folded.Contains(other) ? FoldAngle : 0);

    private void Lay(NetFace face)
    {
        faces.Add(face);
        var ways =
            from side in face.Shape.Sides
            let heading = (face.Heading + side.Turn) % 360
            orderby heading is not (Up or Down), heading
            select (side, heading, Beside(face.Cell, heading));
        foreach (var (side, heading, cell) in ways)
            if (At(cell) is null && shapeAt(cell, heading) is { } next)
                Lay(new NetFace(cell, next, face, side));
    }

    private IEnumerable<(Vector3 At, int Faces)> Seams(IEnumerable<NetFace> walls)
    {
        var stitches = walls.SelectMany(face => face.Place(face.Shape.Stitches(), FoldAngle)).ToList();
        return stitches.Select(stitch => (stitch, stitches.Count(other => IsSame(stitch, other))));
    }

    private static int FoldsTo(NetFace face) => face.Parent is null ? 0 : 1 + FoldsTo(face.Parent);

    private static bool Touch(NetFace one, NetFace other)
    {
        var stitches = other.Place(other.Shape.Stitches(), 0);
        return one.Place(one.Shape.Stitches(), 0).Exists(stitch => stitches.Exists(near => IsSame(stitch, near)));
    }
}
