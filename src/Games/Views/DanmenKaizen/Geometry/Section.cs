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
        var likeness = Fits(other).Select(fit => fit.Turn.Magnitude).DefaultIfEmpty(0).Max();
        return Math.Sqrt(Math.Max(0, 1 - likeness * likeness));
    }

    /// <returns>What turns the other one, and mirrors it if need be, until it lies as this one does.</returns>
    public Matrix3x2 LieOf(Section other)
    {
        // A circle fits in any lie, but is compared in steps.
        const double AsGood = 0.0005,
            QuarterTurn = Math.PI / 2,
            LeastTurn = 0.14;
        var fits = Fits(other).ToList();
        if (fits.Count == 0)
            return Matrix3x2.Identity;
        var best = fits.Max(fit => fit.Turn.Magnitude);
        var (turn, isMirrored) = fits.FindAll(fit => fit.Turn.Magnitude > best - AsGood)
            .MinBy(fit => (MathF.Round(MathF.Abs((float)fit.Turn.Phase), 2), fit.IsMirrored));
        var quarters = Math.Round(turn.Phase / QuarterTurn) * QuarterTurn;
        var angle = Math.Abs(turn.Phase - quarters) < LeastTurn ? quarters : turn.Phase;
        return Matrix3x2.CreateScale(1, isMirrored ? -1 : 1) * Matrix3x2.CreateRotation((float)angle);
    }

    private static Complex[] Backwards(Complex[] walk) => [walk[0], .. walk[1..].Reverse()];

    private static Complex TurnBetween(Complex[] one, Complex[] other) =>
        one.Zip(other, (a, b) => a * Complex.Conjugate(b)).Aggregate(Complex.Add);

    /// <summary>The ways to lay the other rim on this one, corner on corner: how far it is then turned, and as the length how well it fits.</summary>
    private IEnumerable<(Complex Turn, bool IsMirrored)> Fits(Section other)
    {
        if (Corners.Length != other.Corners.Length || IsCurved != other.IsCurved || ring.Length < 3 || other.ring.Length < 3)
            return [];
        var theirs = other.Walk(other.Starts().First());
        if (Rings.Area(ring) > 0 != Rings.Area(other.ring) > 0)
            theirs = Backwards(theirs);
        // Walked the other way round and mirrored, it is the same face seen from behind.
        var behind = Array.ConvertAll(Backwards(theirs), Complex.Conjugate);
        return Starts()
            .Select(Walk)
            .SelectMany(mine => new[] { (TurnBetween(mine, theirs), false), (TurnBetween(mine, behind), true) });
    }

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
