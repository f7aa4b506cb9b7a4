namespace Games.DanmenKaizen;

/// <summary>Finds the corners of a flat-sided cut face by its convex hull, seen along one axis.</summary>
public static class PolygonOutlines
{
    private const float MergeDistance = 0.075f,
        SameDirection = 9.9999994e-11f;

    /// <summary>The ways to look, each with the two coordinates that are seen.</summary>
    private static readonly (Vector3 Way, int First, int Second)[] HullAxes =
    [
        (Vector3.UnitX, 2, 1),
        (Vector3.UnitY, 0, 2),
        (Vector3.UnitZ, 0, 1),
    ];

    /// <summary>Finds only corners that touch the face's box.</summary>
    public static Outline PrecutPolygonConvexHull(List<Vector3> cutVertices)
    {
        var corners = HullOf(BorderVertices(cutVertices));
        return new Outline(corners, corners);
    }

    public static Outline PrecutPolygonConvexHullType2(List<Vector3> cutVertices)
    {
        var corners = HullOf(cutVertices);
        return new Outline(corners, corners);
    }

    /// <summary>Its line also follows a rim that bends inwards.</summary>
    public static Outline PrecutPolygonNearestNeighbor(List<Vector3> cutVertices) =>
        new(HullOf(BorderVertices(cutVertices)), ExtremePoints.NearestNeighbourChain(cutVertices));

    /// <returns>The points to drop.</returns>
    public static List<Vector3> GetCollinearAndDuplicateIndexes(List<Vector3> borderVertices) =>
        ExtremePoints.Crowded(borderVertices, MergeDistance);

    /// <returns>Both ends of each edge; nothing unless the normal is right, up or forward.</returns>
    public static List<Vector3> ComputeConvexHull(Vector3 normal, List<Vector3> vertices)
    {
        var axis = Array.FindIndex(HullAxes, axis => Vector3.DistanceSquared(axis.Way, normal) < SameDirection);
        if (axis < 0)
            return [];
        var (_, first, second) = HullAxes[axis];
        var nodes = vertices.Distinct().Select(point => new HullNode(point[first], point[second], point));
        return [.. GrahamScan.Edges([.. nodes]).SelectMany(edge => new[] { edge.From.Point, edge.To.Point })];
    }

    private static List<Vector3> BorderVertices(List<Vector3> cutVertices)
    {
        var points = ExtremePoints.Gather(cutVertices, skipsFlatAxes: false);
        foreach (var crowded in GetCollinearAndDuplicateIndexes(points))
            points.Remove(crowded);
        return points;
    }

    /// <summary>The first two points alone choose the axis. Where they mislead, the question brings an outline of its own.</summary>
    private static List<Vector3> HullOf(List<Vector3> points)
    {
        if (points is not [var one, var other, ..])
            return points;
        var shared = Enumerable.Range(0, 3).FirstOrDefault(i => ExtremePoints.Round(one[i]) == ExtremePoints.Round(other[i]));
        return [.. ComputeConvexHull(HullAxes[shared].Way, points).Distinct()];
    }
}
