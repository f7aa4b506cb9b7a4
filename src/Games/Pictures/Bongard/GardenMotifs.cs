/*
 * Draws four families of puzzle pictures: spotted beetles, flowers, coiled snakes and beaded
 * caterpillars. In each class Dials sets how many values a dial may take, and Traits and Draw read
 * those dials by position, so the three must change together. Plate.Of checks a code's digits
 * against the same ranges, which is why Draw indexes its tables without checking. The dials' order
 * is also that of the digits, so moving one changes what existing codes draw.
 */
namespace Games.Bongard;

/// <summary>Dials: spots on the left wing, on the right wing, colour, shape of the spots.</summary>
public sealed class Ladybird : Motif
{
    /// <summary>On the right wing, by their number.</summary>
    private static readonly Vector2[][] Spots =
    [
        [new(33, -18)],
        [new(30, 10), new(30, -46)],
        [new(22, 20), new(44, -18), new(22, -56)],
        [new(20, 26), new(45, 0), new(45, -36), new(20, -62)],
    ];

    /// <summary>
    /// A dial of 0 to 3 stands for one to four spots on its wing; the last dial reaches only the
    /// first three of Shapes.
    /// </summary>
    public override int[] Dials => [Spots.Length, Spots.Length, 5, 3];

    /// <summary>
    /// The summed trait is two below the number of spots, which is enough for comparing: dials 0
    /// and 3 give 3 for five spots.
    /// </summary>
    public override Trait[] Traits { get; } =
    [
        Trait.Dial("colour", 2),
        Trait.Dial("shape", 3),
        new("count", dials => dials[0] + dials[1]),
        Trait.Whether("balance", dials => dials[0] == dials[1]),
        Trait.Dial("count", 0),
        Trait.Dial("count", 1),
    ];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        Make.Picture(parent, art("ladybird_tint"), "body", new Vector2(2 * Radius)).Colour = Colours[dials[2]];
        var spot = Shapes[dials[3]];
        foreach (var at in Spots[dials[0]].Select(at => at with { X = -at.X }).Concat(Spots[dials[1]]))
            spot.Fill(parent, spot == Contour.Circle ? 12 : 15, Make.Ink, at, 2);
    }
}

/// <summary>Dials: petals, their shape, their colour, the colour of the middle.</summary>
public sealed class Flower : Motif
{
    private const int FewestPetals = 3;

    private static readonly Contour[] Petals =
    [
        Contour.Mirrored("0,10 ~6,10 6,3 ~6,-4 0,-12"),
        Contour.Mirrored("0,11 5.5,-1 0,-12"),
        Contour.Mirrored("0,5 5.5,10 ~7,-2 0,-12"),
    ];

    public override int[] Dials => [5, Petals.Length, 5, 5];

    public override Trait[] Traits { get; } =
    [
        Trait.Dial("colour", 2),
        Trait.Dial("shape", 1),
        Trait.Dial("colour", 3),
        Trait.Dial("count", 0),
        Trait.Whether("matching", dials => dials[2] == dials[3]),
    ];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        foreach (var (at, angle) in Ring(FewestPetals + dials[0], 56))
            Petals[dials[1]].Fill(parent, 39, Colours[dials[2]], at, 4).Angle = -angle;
        AddFace(Contour.Circle.Fill(parent, 32, Colours[dials[3]], edge: 4), art, 58);
    }
}

/// <summary>A coiled snake. Dials: the way it winds, colour, with corners, striped.</summary>
public sealed class Snake : Motif
{
    private const float Winding = 630;

    public override int[] Dials => [2, 5, 2, 2];

    public override Trait[] Traits { get; } =
    [Trait.Dial("colour", 1), Trait.Dial("curved", 2), Trait.Dial("pattern", 3), Trait.Dial("way", 0)];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        var isCurved = dials[2] == 0;
        // Seven steps over 630 degrees are 90 each, from -585 to 45, so the corners fall on the
        // diagonals and the coil looks square; 56 steps of 11.25 degrees look round.
        var steps = isCurved ? 56 : 7;
        var way = dials[0] == 0 ? 1 : -1;
        var coil = new Contour(
            Enumerable
                .Range(0, steps + 1)
                .Select(step => (float)step / steps)
                .Select(share => Polar.Point(way * (45 - (1 - share) * Winding), float.Lerp(12, isCurved ? 76 : 84, share)))
        );
        var colour = Colours[dials[1]];
        // The strokes share their points and go from wide to narrow: the dark one is left as a rim
        // of 3.5 on each side.
        coil.Trace(parent, 1, Colour.Lerp(colour, Colour.Black, 0.5f), 21, isClosed: false);
        coil.Trace(parent, 1, colour, 14, isClosed: false);
        if (dials[3] == 1)
            coil.Trace(parent, 1, Colour.White, 5, isClosed: false);
        AddFace(Contour.Circle.Fill(parent, 23, colour, coil.Points[^1] * 0.96f, 4), art, 44);
    }
}

/// <summary>Dials: length, pattern, colour, bent.</summary>
public sealed class Caterpillar : Motif
{
    private const int Shortest = 4;

    /// <summary>From the head on: which beads have the colour. A short caterpillar uses the beginning.</summary>
    private static readonly string[] Patterns = ["x.x.x.", "xx..xx", "x..x..", "xxx..x", "x.xx.x", "xx.xx."];

    /// <summary>
    /// Patterns are six beads long, so the third length, 4 + 2, uses a whole one; a fourth length
    /// would slice past the end and throw.
    /// </summary>
    public override int[] Dials => [3, Patterns.Length, 5, 2];

    public override Trait[] Traits { get; } =
    [
        Trait.Dial("colour", 2),
        Trait.Dial("bent", 3),
        Trait.Dial("count", 0),
        Trait.Whether("ends", dials => Beads(dials)[^1] == 'x'),
        Trait.Dial("pattern", 1),
    ];

    public override void Draw(Node parent, int[] dials, Func<string, Picture> art)
    {
        const float Step = 31,
            Bend = 36,
            BendRadius = 58;
        var beads = Beads(dials);
        // From tail to head, so that the bigger head is drawn last, over its neighbour.
        foreach (var (i, bead) in beads.Index().Reverse())
        {
            // Centres the row on zero: four beads get -1.5 to 1.5, which is x from -46.5 to 46.5
            // when straight and angles from -54 to 54 when bent.
            var along = i - (beads.Length - 1) / 2f;
            var at = dials[3] == 0 ? new Vector2(along * Step, 0) : Polar.Point(along * Bend, BendRadius) - new Vector2(0, 18);
            var size = (dials[3] == 0 ? 18 : 21) + (i == 0 ? 5 : 0);
            var ball = Contour.Circle.Fill(parent, size, bead == 'x' ? Colours[dials[2]] : Colour.White, at, 4);
            if (i == 0)
                AddFace(ball, art, 44);
        }
    }

    private static string Beads(int[] dials) => Patterns[dials[1]][..(Shortest + dials[0])];
}
