namespace Games.ShapeInDark;

/// <summary>
/// A shape that can hide in the dark. Its address is the name of a familiar thing, or tells how an imp is put together:
/// "imp_aecf" has four sides, clockwise from the left, and each letter is what grows on one of them.
/// </summary>
/// <param name="Parts">What two shapes may have in common.</param>
public sealed record Silhouette(Contour Contour, IReadOnlyList<string> Parts)
{
    public const string Imp = "imp_";
    public const int FewestSides = 3,
        MostSides = 6;

    /// <summary>Each runs along a side from -10 to 10 and stands out by its y. Neighbours in this list look alike.</summary>
    private static readonly Contour[] Limbs = Array.ConvertAll(
        [
            "-7,0 0,11 7,0",
            "-7,0 ~-7,10 0,10 ~7,10 7,0",
            "-6,0 -6,9 6,9 6,0",
            "-3,0 -8,10 8,10 3,0",
            "-2.5,0 -2.5,4 ~-6,5 -5.5,8 ~-5,12 0,12 ~5,12 5.5,8 ~6,5 2.5,4 2.5,0",
            "-2.5,0 -2.5,5 -7,5 0,12 7,5 2.5,5 2.5,0",
            "-7,0 ~-5,11 7,11 ~1,7 5,0",
            "-5,0 ~-1,7 -7,11 ~5,11 7,0",
            "-8,0 -5.5,11 0,2 5.5,11 8,0",
            "-8,0 ~-9,11 -5,11 ~-1,11 -1,2 1,2 ~1,11 5,11 ~9,11 8,0",
            "-7,0 -7,10 -2.5,10 -2.5,3 2.5,3 2.5,10 7,10 7,0",
            "-7,0 -9,10 -3.5,5 0,11 3.5,5 9,10 7,0",
        ],
        Contour.Parse
    );

    /// <summary>An imp's body and the length of its limbs, by its sides.</summary>
    private static readonly (float Radius, float Reach)[] Builds =
    [
        (0.72f, 0.52f),
        (0.64f, 0.45f),
        (0.62f, 0.42f),
        (0.62f, 0.4f),
    ];

    public static int LimbCount => Limbs.Length;

    public static IReadOnlyDictionary<string, Contour> Things { get; } =
        new Dictionary<string, Contour>
        {
            ["circle"] = Contour.Circle,
            ["triangle"] = Contour.Mirrored("0,10 10,-7 0,-7"),
            ["square"] = Contour.Mirrored("0,8 8,8 8,-8 0,-8"),
            ["star"] = Contour.Star,
            ["heart"] = Contour.Heart,
            ["house"] = Contour.Mirrored("0,10 10,1 7,1 7,-9 2,-9 2,-4 0,-4"),
            ["fir"] = Contour.Mirrored("0,10 5,4 3,4 7.5,-1.5 5,-1.5 9.5,-7 2,-7 2,-10 0,-10"),
            ["cat"] = Contour.Mirrored("0,5 3,5 8,10 8.5,2 ~11,-8 0,-8"),
            ["rabbit"] = Contour.Mirrored("0,2.5 1,2.5 ~1,10 4,10 ~7,10 4.5,1.5 ~8,0 8,-4 ~8,-9 0,-9"),
            ["bear"] = Contour.Mirrored("0,6 3,5.7 ~4,9.5 7,9 ~11,7.5 7.5,3 ~11,-9 0,-9"),
            ["rocket"] = Contour.Mirrored("0,10 ~5,6 4.5,-2 8,-6 8,-10 3.5,-7 0,-7"),
            ["tulip"] = Contour.Mirrored("0,10 3,6 7,9 ~8,-3 1,-3.5 1,-7 6,-5 ~5,-10 0,-10"),
            ["mushroom"] = Contour.Mirrored("0,9 ~10,9 10,-1 3.5,-1.5 4.5,-9 0,-9"),
            ["crown"] = Contour.Mirrored("0,9 4.5,1 10,7 7.5,-7 0,-7"),
            ["butterfly"] = Contour.Mirrored("0,4 ~5,11 9,8 ~11,3 6,-1 ~10,-5 7,-8 ~3,-10 0,-4"),
            ["ghost"] = Contour.Mirrored("0,10 ~8,10 8,0 8,-9 5.3,-6 2.7,-9 0,-6"),
            ["shirt"] = Contour.Mirrored("0,5.5 ~2,5.5 3,8 10,4.5 8,0 5.5,1.5 5.5,-8 0,-8"),
            ["bell"] = Contour.Mirrored("0,9 ~6,9 6,1 ~6,-3 9.5,-6 2.5,-6 ~2.5,-9.5 0,-9.5"),
            ["fish"] = Contour.Parse("10,0 ~3,-11 -5,-2 -10,-6 -8.5,0 -10,6 -5,2 ~3,11 10,0"),
            ["car"] = Contour.Parse(
                "-10,1 -6,2 -4,7 3,7 6,2 10,1 10,-4 8,-4 ~8,-7 5.5,-7 ~3,-7 3,-4 -3,-4 ~-3,-7 -5.5,-7 ~-8,-7 -8,-4 -10,-4"
            ),
            ["duck"] = Contour.Parse("-10,4 ~-5,1 0,2.5 ~-1,9 4,9 ~7,9 7.5,6.5 10,5.5 7,3.5 6,2 ~11,-8 0,-8 ~-9,-8 -10,4"),
            ["whale"] = Contour.Parse("-10,7 -7.5,5.5 -5,7 -6,3 ~-6,-1 -3,2 ~0,5 4,5 ~10,5 10,-2 ~10,-7 2,-7 ~-8,-7 -8.5,3"),
        };

    /// <summary>A rough measure of how much there is to see.</summary>
    public double Length => Math.Round(Contour.Points.Zip(Contour.Points.Skip(1), Vector2.Distance).Sum(), 2);

    public static string AddressOf(IEnumerable<int> limbs) => Imp + string.Concat(limbs.Select(limb => (char)('a' + limb)));

    /// <exception cref="FormatException">There is no shape at this address.</exception>
    public static Silhouette At(string address)
    {
        if (Things.TryGetValue(address, out var thing))
            return new(thing, [address]);
        int[] limbs = address.StartsWith(Imp, StringComparison.Ordinal)
            ? [.. address[Imp.Length..].Select(letter => letter - 'a')]
            : [];
        if (limbs.Length is < FewestSides or > MostSides || limbs.Any(limb => limb < 0 || limb >= LimbCount))
            throw new FormatException($"There is no shape called \"{address}\".");
        return new(new Contour(Assemble(limbs)), [.. limbs.Select((limb, side) => $"{side}:{limb}")]);
    }

    private static IEnumerable<Vector2> Assemble(int[] limbs)
    {
        var (radius, reach) = Builds[limbs.Length - FewestSides];
        var body = Array.ConvertAll(Contour.Regular(limbs.Length).Points, corner => corner * radius);
        foreach (var (side, limb) in limbs.Index())
        {
            var (from, to) = (body[side], body[(side + 1) % body.Length]);
            var middle = (from + to) / 2;
            var outwards = Vector2.Normalize(middle) * reach;
            yield return from;
            foreach (var point in Limbs[limb].Points)
                yield return middle + (to - middle) * point.X + outwards * point.Y;
        }
    }
}
