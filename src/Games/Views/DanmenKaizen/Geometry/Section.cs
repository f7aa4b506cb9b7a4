using Games.Kit.Solids;
using Complex = System.Numerics.Complex;

namespace Games.DanmenKaizen;

/// <summary>The shape of a flat face, to be compared with others whatever their turn, side and size.</summary>
public sealed class Section
{
    private const int Samples = 64;

    /// <summary>In radians: less is no bend at all, and less than the other is part of a curve.</summary>
    private const float LeastBend = 0.01f,
        LeastCorner = 0.5f;

    private const float ShortestStep = 0.02f;

    private readonly Vector2[] ring;

    public Section(IReadOnlyList<Vector2> points)
    {
        var all = Enumerable.Range(0, points.Count);
        int[] apart = [.. all.Where(i => Vector2.Distance(points[i], points[(i + 1) % points.Count]) > ShortestStep)];
        Bends = [.. apart.Where((_, at) => Bend(points, apart, at) > LeastBend)];
        Corners = [.. Bends.Where((_, at) => Bend(points, Bends, at) > LeastCorner)];
        ring = Array.ConvertAll(Bends, i => points[i]);
        ShortestSide = Corners
            .Select((corner, at) => Vector2.Distance(points[corner], points[Corners[(at + 1) % Corners.Length]]))
            .DefaultIfEmpty(float.MaxValue)
            .Min();
    }

    /// <summary>Which of the given points do not lie on a straight side.</summary>
    public int[] Bends { get; }

    /// <summary>Which of them are sharp.</summary>
    public int[] Corners { get; }

    public bool IsCurved => Bends.Length > Corners.Length;
    public float ShortestSide { get; }
    public float Area => MathF.Abs(Rings.Area(ring));

    /// <summary>How far apart the two rims lie at best, as a share of their radius; 1 when they differ in corners or curves.</summary>
    public double DistanceTo(Section other)
    {
        if (Corners.Length != other.Corners.Length || IsCurved != other.IsCurved || ring.Length < 3 || other.ring.Length < 3)
            return 1;
        var theirs = other.Walk(other.Starts().First());
        // Walked the other way round and mirrored, it is the same face seen from behind.
        Complex[] behind = [.. theirs.Select((_, i) => Complex.Conjugate(theirs[(Samples - i) % Samples]))];
        var likeness = Starts().Select(Walk).Max(mine => Math.Max(Likeness(mine, theirs), Likeness(mine, behind)));
        return Math.Sqrt(Math.Max(0, 1 - likeness * likeness));
    }

    private static double Likeness(Complex[] one, Complex[] other) =>
        one.Zip(other, (a, b) => a * Complex.Conjugate(b)).Aggregate(Complex.Add).Magnitude;

    private static float Bend(IReadOnlyList<Vector2> points, int[] used, int at)
    {
        var (a, b, c) = (
            points[used[(at + used.Length - 1) % used.Length]],
            points[used[at]],
            points[used[(at + 1) % used.Length]]
        );
        return MathF.Abs(MathF.Atan2(FlatShapes.Turn(a, b, c), Vector2.Dot(b - a, c - b)));
    }

    private IEnumerable<int> Starts() =>
        Corners.Length > 0 ? Corners.Select(corner => Array.IndexOf(Bends, corner)) : Enumerable.Range(0, ring.Length);

    /// <summary>Evenly spaced points of the rim, around their middle and scaled to a total of 1.</summary>
    private Complex[] Walk(int start)
    {
        Vector2 At(int i) => ring[(start + i) % ring.Length];
        float Length(int side) => Vector2.Distance(At(side), At(side + 1));
        var step = Enumerable.Range(0, ring.Length).Sum(Length) / Samples;
        var points = new Complex[Samples];
        var (side, way) = (0, 0f);
        for (var i = 0; i < Samples; i++, way += step)
        {
            while (way > Length(side))
                way -= Length(side++);
            var point = Vector2.Lerp(At(side), At(side + 1), way / Length(side));
            points[i] = new Complex(point.X, point.Y);
        }
        var middle = points.Aggregate(Complex.Add) / Samples;
        var size = Math.Sqrt(points.Sum(point => Math.Pow((point - middle).Magnitude, 2)));
        return Array.ConvertAll(points, point => (point - middle) / size);
    }
}
