using Games.Kit.Dots;

namespace Games.FindSquare;

/// <summary>The places where a board's dots can stand, row by row from the top, and the regular shape that is looked for among them.</summary>
public sealed class DotLattice
{
    public const int Side = 7;

    /// <summary>From one place to the next on the canvas.</summary>
    public const float Step = 108;

    private const float Exact = 1.001f;

    private readonly Vector2[] places;

    private DotLattice(int corners, IEnumerable<Vector2> places) => (Corners, this.places) = (corners, [.. places]);

    public static DotLattice Squares { get; } =
        new(4, Enumerable.Range(0, Side * Side).Select(i => new CellField(Side, Side, 1).At(i)));

    /// <summary>A hexagon, with rows of 4, 5, 6, 7, 6, 5 and 4 places.</summary>
    public static DotLattice Triangles { get; } =
        new(
            3,
            from row in Enumerable.Range(-Side / 2, Side)
            let count = Side - Math.Abs(row)
            from column in Enumerable.Range(0, count)
            select new Vector2(column - (count - 1) / 2f, -row * MathF.Sqrt(3) / 2)
        );

    public int Corners { get; }

    public int Count => places.Length;

    /// <summary>In steps from the middle, y up.</summary>
    public Vector2 this[int dot] => places[dot];

    /// <exception cref="FormatException">"point" is no list of at least so many different dots of this board.</exception>
    public List<int> Read(JsonMap question, int fewest)
    {
        var points = question.Runs("point", 1).ConvertAll(run => run[0]);
        if (points.Count < fewest || points.Distinct().Count() < points.Count || points.Exists(dot => dot < 0 || dot >= Count))
            throw new FormatException($"\"point\" must list {fewest} or more different dots from 0 to {Count - 1}.");
        return points;
    }

    /// <summary>Every way to pick so many of the dots; each keeps their order.</summary>
    public static IEnumerable<int[]> Picks(IReadOnlyList<int> dots, int count) =>
        count == 0
            ? [Array.Empty<int>()]
            : from last in Enumerable.Range(0, dots.Count)
            from earlier in Picks([.. dots.Take(last)], count - 1)
            select (int[])[.. earlier, dots[last]];

    /// <summary>1 for the corners of a regular shape, in any order; the more it is out of shape, the larger.</summary>
    public float Skew(IReadOnlyList<int> corners)
    {
        Span<float> lengths = stackalloc float[Corners * (Corners - 1) / 2];
        var count = 0;
        for (var one = 1; one < Corners; one++)
        for (var other = 0; other < one; other++)
            lengths[count++] = Vector2.Distance(this[corners[one]], this[corners[other]]);
        lengths.Sort();
        // Beyond the sides come a square's diagonals.
        foreach (ref var diagonal in lengths[Corners..])
            diagonal /= MathF.Sqrt(2);
        lengths.Sort();
        return lengths[^1] / lengths[0];
    }

    public bool IsRegular(IReadOnlyList<int> corners) => Skew(corners) < Exact;

    /// <summary>The length of a side of a regular shape whose first two corners are neighbours.</summary>
    public float SideOf(IReadOnlyList<int> corners) => Vector2.Distance(this[corners[0]], this[corners[1]]);

    /// <summary>0 where a side lies level, 1 where the shape stands symmetrically on a corner or side-on, 2 for any other slant.</summary>
    public int Tilt(IReadOnlyList<int> corners)
    {
        var side = this[corners[1]] - this[corners[0]];
        var halfSteps = MathF.Atan2(side.Y, side.X) / (RowAngle / 2);
        return MathF.Abs(halfSteps - MathF.Round(halfSteps)) > 0.01f ? 2 : Math.Abs((int)MathF.Round(halfSteps)) % 2;
    }

    /// <summary>The same for these dots wherever they lie, and however they are turned or mirrored.</summary>
    public string Form(IReadOnlyList<int> dots) =>
        (
            from turn in Enumerable.Range(0, (int)MathF.Round(MathF.Tau / RowAngle))
            from mirror in (int[])[1, -1]
            let pose = Matrix3x2.CreateRotation(turn * RowAngle) * Matrix3x2.CreateScale(2 * mirror, 2 / MathF.Sin(RowAngle))
            let posed = dots.Select(dot => Vector2.Round(Vector2.Transform(this[dot], pose)))
            select Forms.OfCells(posed.Select(at => ((int)at.X, (int)at.Y, "")), symmetry: 0)
        ).Min(StringComparer.Ordinal)!;

    /// <summary>Between two directions in which the places form rows.</summary>
    private float RowAngle => MathF.PI - MathF.Tau / Corners;
}
