namespace Games.DanmenKaizen;

public enum PrecutAlgorithm
{
    Automatic,
    Sphere,
    HalfCircle,
    PolygonConvexHull,
    PolygonNearestNeighbor,
    PolygonConvexHullType2,
}

/// <summary>The dots and the closed line that mark a cut face, in the solid's coordinates.</summary>
public sealed record Outline(IReadOnlyList<Vector3> Dots, IReadOnlyList<Vector3> Line)
{
    /// <summary>A cut with more vertices is taken for a round one.</summary>
    private const int MostOfAPolygon = 110;

    public Vector3 LineScale { get; init; } = Vector3.One;
    public Vector3 LinePosition { get; init; }

    /// <summary>The extents from which a round line was drawn.</summary>
    public Vector3? Radius { get; init; }

    public static Outline Trace(List<Vector3> cutVertices, int algorithm, int shapeType, DanmenParameters parameters)
    {
        if (cutVertices.Count == 0)
            return new Outline([], []);
        var round = new RoundOutlines(cutVertices, parameters);
        return (PrecutAlgorithm)algorithm switch
        {
            PrecutAlgorithm.Sphere => round.PrecutSphereType(),
            PrecutAlgorithm.HalfCircle => round.PrecutHalfCircleType(),
            PrecutAlgorithm.PolygonConvexHull => PolygonOutlines.PrecutPolygonConvexHull(cutVertices),
            PrecutAlgorithm.PolygonNearestNeighbor => PolygonOutlines.PrecutPolygonNearestNeighbor(cutVertices),
            PrecutAlgorithm.PolygonConvexHullType2 => PolygonOutlines.PrecutPolygonConvexHullType2(cutVertices),
            _ when cutVertices.Count > MostOfAPolygon || shapeType == DanmenParameters.RoundShape =>
                round.PrecutSphereAutomatic(),
            _ => PolygonOutlines.PrecutPolygonConvexHull(cutVertices),
        };
    }
}
