/*
 * Joins meshes and gives the result fresh normals. Combine gathers the corners of the holders in
 * mfs into one mesh, while AutoWeld takes a single mesh and merges its near corners. Both end in
 * WithNormals, which works out the normals from the triangles, so those of the source meshes are
 * not carried over.
 */
using Brelvox.Engine.Space;

namespace Games.Pittan3D;

/// <summary>For preparing the meshes of blocks: makes one mesh of several, and welds corners that lie close together.</summary>
public sealed class Pittan3DTestMerge : Component
{
    public required IReadOnlyList<MeshView> mfs { get; set; }
    public Colour previewMaterial { get; set; } = Colour.White;
    public float threshold { get; set; } = 0.5f;
    public float bucketstep { get; set; } = 0.5f;

    /// <summary>What <see cref="Combine"/> made last.</summary>
    public MeshView? Merged { get; private set; }

    /// <summary>Corners are compared only within their bucket, a cube with an edge of <paramref name="bucketStep"/>.</summary>
    /// <param name="threshold">A squared distance.</param>
    public static Mesh AutoWeld(Mesh mesh, float threshold, float bucketStep)
    {
        // Aggregate without a seed throws on an empty sequence, so a mesh without corners starts
        // from the zero vector.
        var least = mesh.Positions.DefaultIfEmpty().Aggregate(Vector3.Min);
        var buckets = new Dictionary<Vector3, List<int>>();
        var kept = new List<Vector3>();
        int Weld(Vector3 corner)
        {
            // Measured from the least corner no part is negative, so truncating rounds down: with
            // a step of 0.5, an offset of 0.7 falls in bucket 1.
            var place = Vector3.Truncate((corner - least) / bucketStep);
            var bucket = buckets[place] = buckets.GetValueOrDefault(place) ?? [];
            foreach (var index in bucket)
                if (Vector3.DistanceSquared(kept[index], corner) < threshold)
                    return index;
            bucket.Add(kept.Count);
            kept.Add(corner);
            return kept.Count - 1;
        }
        var welded = Array.ConvertAll(mesh.Positions, Weld);
        // Triangles keep their number and order; just their indices move to the kept corners.
        return WithNormals([.. kept], Array.ConvertAll(mesh.Indices, index => welded[index]));
    }

    /// <summary>Hides the holders, and shows one mesh where they stood.</summary>
    public Mesh Combine()
    {
        var (positions, indices) = (new List<Vector3>(), new List<int>());
        foreach (var holder in mfs)
        {
            if (holder.Mesh is not { } mesh)
                continue;
            // The indices must go in before the positions, while positions.Count is still the
            // number of earlier corners: after a mesh of 4 corners, index 0 becomes 4.
            indices.AddRange(mesh.Indices.Select(index => index + positions.Count));
            positions.AddRange(mesh.Positions.Select(corner => Vector3.Transform(corner, holder.Node.Matrix)));
            holder.Node.SetActive(false);
        }
        Merged = Make.Solid(Node, WithNormals([.. positions], [.. indices]), previewMaterial);
        Merged.Node.Name = "Test Mesh";
        // The corners already carry their holder's matrix, so a place or turn of the new node
        // would move them a second time.
        Merged.Node.WorldPosition = Vector3.Zero;
        Merged.Node.WorldRotation = Quaternion.Identity;
        return Merged.Mesh!;
    }

    private static Mesh WithNormals(Vector3[] positions, int[] indices)
    {
        var sums = new Vector3[positions.Length];
        foreach (var triangle in indices.Chunk(3))
        {
            var (a, b, c) = (positions[triangle[0]], positions[triangle[1]], positions[triangle[2]]);
            // The cross product grows with the triangle's area, so large triangles weigh more in a
            // shared corner's normal, and one that welding has collapsed adds nothing.
            foreach (var corner in triangle)
                sums[corner] += Vector3.Cross(b - a, c - a);
        }
        // Normalizing a zero sum would give NaN, so such a corner points up.
        var normals = Array.ConvertAll(sums, sum => sum == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(sum));
        return new Mesh(positions, normals, new Vector2[positions.Length], indices);
    }
}
