/*
 * Makes the dots and the line of a round cut face in separate ways. The dots are picked from the
 * cut vertices themselves, while the line is swept by angle and scaled by the extents of their
 * box. The line is drawn around the origin, and LinePosition says where it belongs.
 */
namespace Games.DanmenKaizen;

/// <summary>Draws a round cut face from its box alone, so it suits faces that stand square to an axis.</summary>
public sealed class RoundOutlines(List<Vector3> cutVertices, DanmenParameters parameters)
{
    private const int LinePoints = 100;
    private const float MergeDistance = 0.25f;

    private readonly Bounds bounds = Bounds.Of(cutVertices);

    private Vector3 E => bounds.Extents;

    private bool IsLongestAlongZ => E.X <= E.Z && E.Y <= E.Z;

    private bool IsLongestAlongX => E.Z <= E.X && E.Y <= E.X;

    /// <summary>A half disc touches its box in three places, a whole one in four.</summary>
    public Outline PrecutSphereAutomatic() => Dots().Count % 2 == 1 ? PrecutHalfCircleType() : PrecutSphereType();

    public Outline PrecutSphereType() =>
        new(Dots(), Sweep(360, OnEllipse))
        {
            LineScale = parameters.wholeCircleLineScale,
            LinePosition = new Vector3(0, bounds.Centre.Y + parameters.wholeCircleLineYOffset, 0),
            Radius = E,
        };

    public Outline PrecutHalfCircleType()
    {
        var line = Sweep(180, OnHalfEllipse);
        // The sweep stops short of 180 degrees, so this point takes the line down to the base
        // before it closes.
        line.Add(new Vector3(0, -E.Y, line[^1].Z));
        return new Outline(Dots(), line)
        {
            LineScale = parameters.halfCircleLineScale,
            LinePosition = new Vector3(0, parameters.halfCircleLineYOffset, 0),
            Radius = E,
        };
    }

    private static List<Vector3> Sweep(float degrees, Func<float, float, Vector3> pointAt)
    {
        var points = new List<Vector3>();
        // The end angle is left out: a whole turn goes in steps of 3.6 degrees up to 356.4, and
        // the start is not repeated.
        for (var angle = 0f; points.Count < LinePoints; angle += degrees / LinePoints)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            points.Add(pointAt(sin, cos));
        }
        return points;
    }

    /// <summary>
    /// The longest axis takes the cosine and both others the sine. The face is flat along one of
    /// those two, where an extent near 0 cancels the sine.
    /// </summary>
    private Vector3 OnEllipse(float sin, float cos) =>
        IsLongestAlongZ ? E * new Vector3(sin, sin, cos)
        : IsLongestAlongX ? E * new Vector3(cos, sin, sin)
        : E * new Vector3(sin, cos, sin);

    /// <summary>
    /// Twice the sine less 1 lifts the height from -1 to 1 at 90 degrees and back.
    /// </summary>
    private Vector3 OnHalfEllipse(float sin, float cos) =>
        IsLongestAlongZ ? E * new Vector3(2 * sin, 2 * sin - 1, cos)
        : IsLongestAlongX ? E * new Vector3(cos, 2 * sin - 1, 2 * sin)
        : E * new Vector3(2 * sin, cos - 1, 2 * sin);

    private List<Vector3> Dots()
    {
        var points = ExtremePoints.Gather(cutVertices, skipsFlatAxes: true);
        // Merging close points affects more than looks, since PrecutSphereAutomatic chooses the
        // outline by whether the number of dots is odd.
        foreach (var crowded in ExtremePoints.Crowded(points, MergeDistance))
            points.Remove(crowded);
        return ExtremePoints.NearestNeighbourChain(points);
    }
}
