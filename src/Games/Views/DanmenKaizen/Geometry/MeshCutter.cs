namespace Games.DanmenKaizen;

/// <param name="Pieces">By the side of the plane. Each is closed by a cap, its last submesh.</param>
/// <param name="CutVertices">Two for each triangle that the plane crosses, so most come twice.</param>
public sealed record MeshCut(SolidMesh[] Pieces, List<Vector3> CutVertices);

/// <summary>Cuts a closed mesh in two. The cut face may be hollow at its sides or fall into several, but has no holes.</summary>
public static class MeshCutter
{
    public static MeshCut Cut(SolidMesh mesh, CuttingPlane plane)
    {
        var crossings = Crossings(mesh, plane);
        List<Vector3> cap = [.. Chain(crossings).SelectMany(rim => Cap(rim, plane))];
        return new MeshCut(
            [Piece(mesh, plane, 0, cap), Piece(mesh, plane, 1, Enumerable.Reverse(cap))],
            [.. crossings.SelectMany(line => new[] { line.From, line.To })]
        );
    }

    /// <summary>The closed lines around the cut faces.</summary>
    public static List<List<Vector3>> Rims(SolidMesh mesh, CuttingPlane plane) => Chain(Crossings(mesh, plane));

    private static SolidMesh Piece(SolidMesh mesh, CuttingPlane plane, int side, IEnumerable<Vector3> cap)
    {
        var submeshes = mesh.Submeshes.ConvertAll(indices =>
            indices.Chunk(3).SelectMany(triangle => Clip(Array.ConvertAll(triangle, mesh.Corner), plane, side)).ToList()
        );
        if (!mesh.IsCapped)
            submeshes.Add([]);
        var outwards = side == 0 ? plane.Normal : -plane.Normal;
        submeshes[^1].AddRange(cap.Select(point => new MeshCorner(point, outwards)));
        return SolidMesh.Of(submeshes, isCapped: true);
    }

    /// <returns>The triangles that are left of one on this side: none, one or two.</returns>
    private static MeshCorner[] Clip(MeshCorner[] triangle, CuttingPlane plane, int side)
    {
        var kept = new List<MeshCorner>(4);
        for (var i = 0; i < 3; i++)
        {
            var (corner, next) = (triangle[i], triangle[(i + 1) % 3]);
            if (plane.SideOf(corner.Position) == side)
                kept.Add(corner);
            if (plane.SideOf(corner.Position) != plane.SideOf(next.Position))
                kept.Add(plane.Crossing(corner, next));
        }
        return kept.DistinctBy(corner => corner.Position).ToArray() switch
        {
            [var a, var b, var c] => [a, b, c],
            [var a, var b, var c, var d] => [a, b, c, a, c, d],
            _ => [],
        };
    }

    /// <summary>One line for each crossed triangle, running as the cap of side 0 does.</summary>
    private static List<Segment> Crossings(SolidMesh mesh, CuttingPlane plane)
    {
        var sides = Array.ConvertAll(mesh.Positions, plane.SideOf);
        var lines = new List<Segment>();
        foreach (var triangle in mesh.Triangles)
        {
            if (sides[triangle[0]] == sides[triangle[1]] && sides[triangle[1]] == sides[triangle[2]])
                continue;
            var ends = new Vector3[2];
            for (var i = 0; i < 3; i++)
            {
                var (corner, next) = (triangle[i], triangle[(i + 1) % 3]);
                if (sides[corner] != sides[next])
                    ends[sides[next]] = plane.Crossing(mesh.Corner(corner), mesh.Corner(next)).Position;
            }
            lines.Add(new Segment(ends[0], ends[1]));
        }
        return lines;
    }

    private static List<List<Vector3>> Chain(List<Segment> lines)
    {
        var left = lines.FindAll(line => line.From != line.To);
        // Where the plane only grazes an edge, the rim runs there and straight back.
        var all = left.ToHashSet();
        left.RemoveAll(line => all.Contains(new Segment(line.To, line.From)));
        var rims = new List<List<Vector3>>();
        while (left.Count > 0)
        {
            var rim = new List<Vector3>();
            for (var next = 0; next >= 0; )
            {
                var line = left[next];
                left.RemoveAt(next);
                rim.Add(line.From);
                next = line.To == rim[0] ? -1 : left.FindIndex(other => other.From == line.To);
            }
            rims.Add(rim);
        }
        return rims;
    }

    private static IEnumerable<Vector3> Cap(List<Vector3> rim, CuttingPlane plane) =>
        FlatShapes.Triangulate(rim.ConvertAll(plane.Flatten)).Select(index => rim[index]);
}
