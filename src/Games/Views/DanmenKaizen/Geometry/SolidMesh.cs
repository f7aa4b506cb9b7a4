namespace Games.DanmenKaizen;

/// <summary>Up to four bones that pull at a vertex, and how hard each does.</summary>
public readonly record struct BoneWeight((int, int, int, int) Bones, Vector4 Weights);

/// <summary>Triangles as plain data; seen from outside, corners run clockwise. A channel that the mesh lacks is empty.</summary>
public sealed class SolidMesh
{
    public Vector3[] Positions { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector4[] Tangents { get; set; } = [];

    /// <summary>The four sets of texture coordinates.</summary>
    public Vector2[][] Uvs { get; } =
    [
        [],
        [],
        [],
        [],
    ];

    /// <summary>A byte each for red, green, blue and alpha.</summary>
    public uint[] Colours { get; set; } = [];
    public BoneWeight[] BoneWeights { get; set; } = [];

    /// <summary>One list of triangles for each material.</summary>
    public List<int[]> Submeshes { get; } = [];

    /// <summary>The last submesh closes a cut. A further cut adds its face there.</summary>
    public bool IsCapped { get; private init; }

    public IEnumerable<int[]> Triangles => Submeshes.SelectMany(indices => indices.Chunk(3));

    public float Volume =>
        Triangles.Sum(corners => Vector3.Dot(Positions[corners[0]], Vector3.Cross(Positions[corners[1]], Positions[corners[2]])))
        / 6;

    /// <param name="submeshes">For each, three corners a triangle.</param>
    public static SolidMesh Of(IEnumerable<List<MeshCorner>> submeshes, bool isCapped = false)
    {
        var mesh = new SolidMesh { IsCapped = isCapped };
        var all = new List<MeshCorner>();
        foreach (var corners in submeshes)
        {
            mesh.Submeshes.Add([.. Enumerable.Range(all.Count, corners.Count)]);
            all.AddRange(corners);
        }
        mesh.Positions = [.. all.Select(corner => corner.Position)];
        mesh.Normals = [.. all.Select(corner => corner.Normal)];
        return mesh;
    }

    public MeshCorner Corner(int index) => new(Positions[index], Normals[index]);
}

public readonly record struct MeshCorner(Vector3 Position, Vector3 Normal);

/// <summary>The box around some points, along the axes.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Extents)
{
    public Vector3 Min => Centre - Extents;
    public Vector3 Max => Centre + Extents;

    public static Bounds Of(IReadOnlyCollection<Vector3> points)
    {
        if (points.Count == 0)
            return default;
        var (min, max) = (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        return new Bounds((min + max) / 2, (max - min) / 2);
    }
}
