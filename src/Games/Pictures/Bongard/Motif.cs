namespace Games.Bongard;

/// <summary>Something in which pictures of one motif may agree or differ, however they are turned.</summary>
/// <param name="Name">Also the end of the key of the hint's words.</param>
/// <param name="Of">Its value for a picture with these dials.</param>
public sealed record Trait(string Name, Func<int[], int> Of)
{
    /// <summary>It can only be asked for when all panels agree in this dial: among triangles a slim square looks odd by its corners.</summary>
    public int? Among { get; init; }

    public static Trait Dial(string name, int dial) => new(name, dials => dials[dial]);

    public static Trait Whether(string name, Func<int[], bool> holds) => new(name, dials => holds(dials) ? 1 : 0);
}

/// <summary>A family of pictures. One of them is chosen by setting each of its dials.</summary>
public abstract class Motif
{
    /// <summary>Pictures are drawn within this distance from their middle.</summary>
    public const float Radius = 100;

    protected static readonly Colour[] Colours = Array.ConvertAll(
        ["#ff5d5d", "#3d9bff", "#ffd02e", "#45c463", "#a873f5"],
        Colour.Hex
    );

    protected static readonly Contour[] Shapes =
    [
        Contour.Circle,
        Contour.Regular(3),
        Contour.Regular(4),
        Contour.Star,
        Contour.Heart,
        Contour.Moon,
    ];

    /// <summary>Their order is part of the panels' codes: add new ones at the end.</summary>
    public static IReadOnlyList<Motif> All { get; } =
    [new Sweets(), new Nest(), new Rope(), new Biscuit(), new Ladybird(), new Flower(), new Snake(), new Caterpillar()];

    /// <summary>How many settings each dial has; ten at most.</summary>
    public abstract int[] Dials { get; }

    /// <summary>All that a child might notice, the most striking first.</summary>
    public abstract Trait[] Traits { get; }

    public IEnumerable<Plate> Plates =>
        Dials
            .Aggregate(
                (IEnumerable<int[]>)
                    [
                        [],
                    ],
                (settings, range) =>
                    settings.SelectMany(_ => Enumerable.Range(0, range), (before, next) => (int[])[.. before, next])
            )
            .Select(dials => new Plate(this, dials));

    /// <param name="art">Finds the game's pictures.</param>
    public abstract void Draw(Node parent, int[] dials, Func<string, Picture> art);

    protected static void AddFace(Node parent, Func<string, Picture> art, float size, Vector2 at = default) =>
        Make.Picture(parent, art("face"), "face", new Vector2(size), at);

    /// <summary>Evenly around a circle, each with its angle clockwise from the top.</summary>
    protected static IEnumerable<(Vector2 At, float Angle)> Ring(int count, float radius) =>
        Enumerable.Range(0, count).Select(i => 360f * i / count).Select(angle => (Polar.Point(angle, radius), angle));
}
