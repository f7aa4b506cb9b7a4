namespace Games.DanmenKaizen;

/// <summary>A solid that can be asked about. Its origin is at half its height.</summary>
public sealed class SolidTemplate
{
    private const int RoundSides = 40;

    /// <summary>Faces whose normals agree less than this meet in an edge that is drawn.</summary>
    private const float Smoothness = 0.9f;

    private SolidTemplate(string name, List<MeshCorner> corners)
    {
        Name = name;
        Mesh = SolidMesh.Of([corners]);
        Edges = FindEdges(Mesh);
    }

    public string Name { get; }
    public SolidMesh Mesh { get; }
    public IReadOnlyList<Segment> Edges { get; }
    public bool IsRound { get; private init; }

    public Vector3 Position { get; init; }
    public Vector3 Scale { get; init; } = Vector3.One;
    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// <summary>A prism on its base; with a smaller top a stump, with none a pyramid.</summary>
    /// <param name="ground">Counter-clockwise.</param>
    /// <param name="top">The size of the top, as a share of the base.</param>
    public static SolidTemplate Standing(string name, Vector2[] ground, float height, float top = 1) =>
        Stacked(name, ground, [new(1, -height / 2), new(top, height / 2)], point => new Vector3(-point.Y, point.Z, -point.X));

    /// <summary>A prism whose profile looks along x.</summary>
    public static SolidTemplate Lying(string name, Vector2[] profile, float length) =>
        Stacked(name, profile, [new(1, -length / 2), new(1, length / 2)], point => new Vector3(point.Z, point.Y, -point.X));

    /// <summary>Two pyramids, base to base.</summary>
    public static SolidTemplate Spindle(string name, Vector2[] waist, float height) =>
        Stacked(
            name,
            waist,
            [new(0, -height / 2), new(1, 0), new(0, height / 2)],
            point => new Vector3(-point.Y, point.Z, -point.X)
        );

    /// <param name="side">Radius and height of each ring of its smooth side, from below. The ends are closed flat.</param>
    public static SolidTemplate Round(string name, Vector2[] side)
    {
        var circle = FlatShapes.Arc(0, 1, RoundSides)[..RoundSides];
        MeshCorner Corner(int ring, int place)
        {
            var way = circle[place % RoundSides];
            var along = side[Math.Min(ring + 1, side.Length - 1)] - side[Math.Max(ring - 1, 0)];
            var radius = MathF.Round(side[ring].X, 4);
            return new MeshCorner(
                new Vector3(way.X * radius, side[ring].Y, way.Y * radius),
                Vector3.Normalize(new Vector3(way.X * along.Y, -along.X, way.Y * along.Y))
            );
        }
        var corners = new List<MeshCorner>();
        for (var place = 0; place < RoundSides; place++)
        {
            var top = side.Length - 1;
            for (var ring = 0; ring < top; ring++)
            {
                Add(corners, Corner(ring, place), Corner(ring + 1, place), Corner(ring + 1, place + 1));
                Add(corners, Corner(ring, place), Corner(ring + 1, place + 1), Corner(ring, place + 1));
            }
            AddFlat(corners, Vector3.UnitY * side[0].Y, Corner(0, place).Position, Corner(0, place + 1).Position);
            AddFlat(corners, Vector3.UnitY * side[top].Y, Corner(top, place + 1).Position, Corner(top, place).Position);
        }
        return new SolidTemplate(name, corners) { IsRound = true };
    }

    /// <param name="rings">Size and z of each copy of the figure.</param>
    /// <param name="turn">Sets the stack down; it must not mirror.</param>
    private static SolidTemplate Stacked(string name, Vector2[] figure, Vector2[] rings, Func<Vector3, Vector3> turn)
    {
        Vector3 At(int ring, int place) => turn(new Vector3(figure[place % figure.Length] * rings[ring].X, rings[ring].Y));
        var corners = new List<MeshCorner>();
        var last = rings.Length - 1;
        for (var ring = 0; ring < last; ring++)
        {
            for (var place = 0; place < figure.Length; place++)
            {
                AddFlat(corners, At(ring, place), At(ring, place + 1), At(ring + 1, place + 1));
                AddFlat(corners, At(ring, place), At(ring + 1, place + 1), At(ring + 1, place));
            }
        }
        foreach (var triangle in FlatShapes.Triangulate(figure).Chunk(3))
        {
            AddFlat(corners, At(0, triangle[2]), At(0, triangle[1]), At(0, triangle[0]));
            AddFlat(corners, At(last, triangle[0]), At(last, triangle[1]), At(last, triangle[2]));
        }
        return new SolidTemplate(name, corners);
    }

    private static void AddFlat(List<MeshCorner> corners, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        Add(corners, new(a, normal), new(b, normal), new(c, normal));
    }

    /// <summary>Leaves out what has shrunk to a line, as at a tip.</summary>
    private static void Add(List<MeshCorner> corners, MeshCorner a, MeshCorner b, MeshCorner c)
    {
        if (a.Position != b.Position && b.Position != c.Position && c.Position != a.Position)
            corners.AddRange([a, b, c]);
    }

    private static List<Segment> FindEdges(SolidMesh mesh)
    {
        var normals = new Dictionary<Segment, Vector3>();
        var edges = new List<Segment>();
        foreach (var triangle in mesh.Triangles)
        {
            for (var i = 0; i < 3; i++)
            {
                var (from, to) = (mesh.Corner(triangle[i]), mesh.Corner(triangle[(i + 1) % 3]));
                var line = new Segment(from.Position, to.Position);
                normals[line] = from.Normal;
                if (
                    normals.TryGetValue(new Segment(line.To, line.From), out var other)
                    && Vector3.Dot(other, to.Normal) < Smoothness
                )
                    edges.Add(line);
            }
        }
        return edges;
    }
}
