/*
 * Draws four picture families from plain figures: rings of sweets, a large shape with a small one,
 * a string with beads, and a biscuit with a face. In each, Dials bounds the settings, Traits turns
 * them into numbers to compare, and Draw looks up the same positions in its tables, so all three
 * must agree. Rope has the longest path: Stations measures the figure's outline, and PointAt finds
 * points on it by their share of the way, for the ends of an open rope and for the beads.
 */
namespace Games.Bongard;

/// <summary>Three to six sweets. Dials: shape, colour, count, hollow, one is small.</summary>
public sealed class Sweets : Motif
{
    private const int Fewest = 3;

    public override int[] Dials => [6, 5, 4, 2, 2];

    public override Trait[] Traits { get; } =
    [Trait.Dial("colour", 1), Trait.Dial("shape", 0), Trait.Dial("filled", 3), Trait.Dial("count", 2), Trait.Dial("size", 4)];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        const float Size = 33,
            SmallSize = 16;
        var (shape, colour, count) = (Shapes[dials[0]], Colours[dials[1]], Fewest + dials[2]);
        // The ring grows with the count, from radius 51 for three to 69 for six, where neighbours
        // are still 69 apart.
        foreach (var (at, angle) in Ring(count, 33 + 6 * count))
        {
            // Ring begins at exactly 0, so this comparison picks just the first sweet, at the top.
            var size = dials[4] == 1 && angle == 0 ? SmallSize : Size;
            if (dials[3] == 0)
                shape.Fill(parent, size, colour, at, 3.5f);
            else
                shape.Trace(parent, size - 2, Colour.Lerp(colour, Colour.Black, 0.12f), 6, at);
        }
    }
}

/// <summary>A large shape and a small one. Dials: the shape of each, the colour of each, the small one is outside.</summary>
public sealed class Nest : Motif
{
    public override int[] Dials => [5, 5, 5, 5, 2];

    public override Trait[] Traits { get; } =
    [
        Trait.Dial("colour", 2),
        Trait.Dial("shape", 0),
        Trait.Dial("inside", 4),
        Trait.Dial("colour", 3),
        Trait.Dial("shape", 1),
        Trait.Whether("twins", dials => dials[0] == dials[1]),
        Trait.Whether("matching", dials => dials[2] == dials[3]),
    ];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        var isInside = dials[4] == 0;
        // With the small shape outside, the large one shrinks and moves up by 30 to leave room
        // below.
        var large = isInside ? Vector2.Zero : new Vector2(0, 30);
        Shapes[dials[0]].Fill(parent, isInside ? 88 : 66, Colours[dials[2]], large);
        Shapes[dials[1]].Fill(parent, 28, Colours[dials[3]], isInside ? large : new Vector2(0, -70), 4);
    }
}

/// <summary>A string laid in a figure. Dials: figure, colour, open, beads.</summary>
public sealed class Rope : Motif
{
    /// <summary>The share of an open rope that is missing at each end.</summary>
    private const float Gap = 0.06f;

    private static readonly (Contour Figure, bool IsCurved, bool IsDented)[] Figures =
    [
        (Contour.Circle, true, false),
        (Contour.Mirrored("0,10 ~6,10 6,0 ~6,-10 0,-10"), true, false),
        (Contour.Mirrored("0,10 ~3,10 6.5,2 ~11,-8 0,-8"), true, false),
        (Contour.Mirrored("0,10 ~7,10 6,5 ~5.5,3 3.5,1.5 ~2,0 3.5,-1.5 ~5.5,-3 6,-5 ~7,-10 0,-10"), true, true),
        (Contour.Mirrored("0,0 ~2,0 3,4 ~5,9 8,5 ~10,2 9,-2 ~7,-9 0,-9"), true, true),
        (Contour.Regular(3), false, false),
        (Contour.Regular(4), false, false),
        (Contour.Regular(5), false, false),
        (Contour.Star, false, true),
        (Contour.Parse("-7,7 0,7 0,0 7,0 7,-7 -7,-7"), false, true),
    ];

    /// <summary>
    /// Ten figures are the limit, since a code has one digit for each dial: an eleventh would need
    /// the setting 10.
    /// </summary>
    public override int[] Dials => [Figures.Length, 5, 2, 4];

    public override Trait[] Traits { get; } =
    [
        Trait.Dial("colour", 1),
        Trait.Dial("open", 2),
        Trait.Dial("count", 3),
        Trait.Whether("curved", dials => Figures[dials[0]].IsCurved),
        Trait.Whether("dented", dials => Figures[dials[0]].IsDented),
        Trait.Dial("shape", 0),
    ];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        const float Size = 84;
        var figure = Figures[dials[0]].Figure;
        var stations = Stations(figure.Points);
        var isClosed = dials[2] == 0;
        // Strictly between the cuts, because the two ends are added as points of their own, at
        // shares 0.06 and 0.94.
        var between = stations.Where(station => station.Share is > Gap and < 1 - Gap).Select(station => station.At);
        var rope = isClosed ? figure : new Contour([PointAt(stations, Gap), .. between, PointAt(stations, 1 - Gap)]);
        rope.Trace(parent, Size, Colour.Lerp(Colours[dials[1]], Colour.Black, 0.5f), 16, isClosed: isClosed);
        rope.Trace(parent, Size, Colours[dials[1]], 10, isClosed: isClosed);
        // Three beads lie at shares 0.25, 0.5 and 0.75, so none falls into the gap of an open
        // rope; for 0 the loop does not run. PointAt answers in the figure's own units, hence the
        // factor Size.
        for (var bead = 1f; bead <= dials[3]; bead++)
            Contour.Circle.Fill(parent, 13, Colour.White, PointAt(stations, bead / (dials[3] + 1)) * Size, 4);
    }

    /// <summary>The corners with the share of the way round at which they come. The way begins and ends in the middle of the last side.</summary>
    private static List<(Vector2 At, float Share)> Stations(Vector2[] corners)
    {
        var start = (corners[0] + corners[^1]) / 2;
        List<(Vector2 At, float Walked)> way = [(start, 0)];
        // The start is added again as the end, so both halves of the last side count and the final
        // share is exactly 1. A square gets 0, 0.125, 0.375, 0.625, 0.875 and 1.
        foreach (var corner in corners.Append(start))
            way.Add((corner, way[^1].Walked + Vector2.Distance(way[^1].At, corner)));
        return way.ConvertAll(station => (station.At, station.Walked / way[^1].Walked));
    }

    private static Vector2 PointAt(List<(Vector2 At, float Share)> stations, float share)
    {
        // The share must be above 0 and at most 1. The first station is then never the hit, so
        // next - 1 exists, and the two shares differ, so the division below has no zero divisor.
        var next = stations.FindIndex(station => station.Share >= share);
        var (from, to) = (stations[next - 1], stations[next]);
        return Vector2.Lerp(from.At, to.At, (share - from.Share) / (to.Share - from.Share));
    }
}

/// <summary>A biscuit with three to six corners. Dials: corners, how it is stretched, colour, hollow.</summary>
public sealed class Biscuit : Motif
{
    private const int FewestCorners = 3;

    /// <summary>What becomes of a step to the right and of a step up.</summary>
    private static readonly Matrix3x2[] Stretches =
    [
        Matrix3x2.Identity,
        new(0.66f, 0, 0, 1, 0, 0),
        new(0.8f, 0, 0.36f, 0.8f, 0, 0),
    ];

    public override int[] Dials => [4, Stretches.Length, 5, 2];

    public override Trait[] Traits { get; } =
    [Trait.Dial("colour", 2), Trait.Dial("filled", 3), Trait.Dial("corners", 0), Trait.Dial("shape", 1) with { Among = 0 }];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        const float Size = 94;
        var corners = Contour.Regular(FewestCorners + dials[0]).Points;
        // The corners are stretched, not the node. The third matrix takes (0, 1) to (0.36, 0.8),
        // so the biscuit leans to the right and is a fifth lower.
        var shape = new Contour(corners.Select(corner => Vector2.Transform(corner, Stretches[dials[1]])));
        if (dials[3] == 0)
            shape.Fill(parent, Size, Colours[dials[2]]);
        else
            shape.Trace(parent, Size - 4, Colours[dials[2]], 11);
        AddFace(parent, art, 66);
    }
}
