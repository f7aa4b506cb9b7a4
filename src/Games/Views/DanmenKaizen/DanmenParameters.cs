/*
 * Holds the catalogue of solids and answer pictures, together with the meshes and settings for
 * drawing an outline. The two lists are static and read by place: the controller and the rules
 * look pictures up in modelAnswers with the numbers in answer_choices. The private helpers below
 * them produce the flat shapes from which the pictures are made. The material and the line
 * settings belong to an instance, so each controller has its own.
 */
using static Games.DanmenKaizen.FlatShapes;

namespace Games.DanmenKaizen;

/// <summary>What the questions pick from, and how an outline looks. Questions name solids and pictures by their place: add at the end.</summary>
public sealed class DanmenParameters
{
    /// <summary>The solid whose automatic outline is always a round one.</summary>
    public const int RoundShape = 1;

    public float halfCircleLineYOffset { get; init; } = -0.025f;
    public float wholeCircleLineYOffset { get; init; } = -0.025f;
    public Vector3 wholeCircleLineScale { get; init; } = new(1, 1, 1.03f);
    public Vector3 halfCircleLineScale { get; init; } = Vector3.One;
    /// <summary>
    /// The controller makes this transparent at the start of each load, so a colour set on it lasts
    /// for one question at most.
    /// </summary>
    public SharedMaterial slicedSurfaceMaterial { get; } = new();

    /// <summary>
    /// Sizes are chosen so that the faces come out regular. The triangular prism's corners lie 1.35
    /// from the middle, which makes its sides 1.35 * 1.732 = 2.34, the same as its height. For the
    /// Tetrahedron, a base radius of 1.6 calls for a height of 1.6 * 1.414 = 2.26 to make all edges
    /// equal. The Dome's quarter arc is scaled to 1.4 and lowered by half of that, which centres it
    /// on height 0. Changing one number of such a pair changes the shape.
    /// </summary>
    public static IReadOnlyList<SolidTemplate> solidTemplates { get; } =
    [
        SolidTemplate.Standing("Cube", Profiles.Square, 2),
        SolidTemplate.Round("Dome", [.. Arc(0, 0.25f, 10).Select(point => point * 1.4f - new Vector2(0, 0.7f))]),
        SolidTemplate.Round("Cylinder", Points(1, -1.2f, 1, 1.2f)),
        SolidTemplate.Round("Cone", Points(1.25f, -1.25f, 0, 1.25f)),
        SolidTemplate.Round("Ball", Arc(-0.25f, 0.25f, 20).Stretched(1.25f, 1.25f)),
        SolidTemplate.Standing("Pyramid", Profiles.Square.Stretched(1.15f, 1.15f), 2.3f, top: 0),
        SolidTemplate.Standing("Triangular prism", Regular(3, 1.35f), 2.34f),
        SolidTemplate.Standing("Brick", Profiles.Square.Stretched(1.4f, 0.7f), 1.4f),
        SolidTemplate.Standing("Tetrahedron", Regular(3, 1.6f), 1.6f * MathF.Sqrt(2), top: 0),
        SolidTemplate.Standing("Hexagonal prism", Regular(6, 1.2f), 2.4f),
        SolidTemplate.Standing("Pentagonal prism", Regular(5, 1.2f), 2.2f),
        SolidTemplate.Round("Pudding", Points(1.3f, -0.975f, 0.65f, 0.975f)),
        SolidTemplate.Standing("Stump", Profiles.Square.Stretched(1.2f, 1.2f), 1.8f, top: 0.5f),
        SolidTemplate.Spindle("Octahedron", Profiles.Square, 2 * MathF.Sqrt(2)),
        SolidTemplate.Lying("House", Profiles.House, 2),
        SolidTemplate.Lying("Step", Profiles.Step, 2),
        SolidTemplate.Lying("Podium", Profiles.Podium, 2),
        SolidTemplate.Lying("Trough", Profiles.Trough, 2),
        SolidTemplate.Standing("Cross", Profiles.Cross, 2.2f),
        SolidTemplate.Standing("Star", Star(1.35f), 2),
    ];

    /// <summary>
    /// Each row is one picture: its kind, then the outlines it has. A new outline inside a row
    /// leaves the numbering alone, whereas a row put in the middle shifts those after it and makes
    /// stored questions point at other pictures. Kinds may repeat: "square" stands at 6 and 8,
    /// "pentagon" at 10 and 17, "hexagon" at 11 and 18. DanmenKaizenRules.Check counts such a pair
    /// as one kind, so a question that offers both is turned down.
    /// </summary>
    public static IReadOnlyList<ModelAnswer> modelAnswers { get; } =
        ModelAnswer.Numbered(
            ("circle", [Regular(48)]),
            ("oval", [Regular(48).Stretched(1.41f), Regular(48).Stretched(1.27f)]),
            ("half circle", [Arc(0, 0.5f, 24), Arc(-0.07f, 0.57f, 30), Arc(0.07f, 0.43f, 20)]),
            (
                "arch",
                [Arc(0, 0.5f, 24).Stretched(1, 1.41f), Arc(0, 0.5f, 24).Stretched(1, 2.24f), Bow(2.24f), Bow(1.6f), Bow(1.2f)]
            ),
            ("barrel", [Barrel(0.1f, 2.24f), Barrel(0.15f, 2)]),
            ("triangle", [Regular(3), Triangle(1), Triangle(1.41f), Triangle(2), Triangle(2.45f), Triangle(3)]),
            ("square", [Profiles.Square]),
            ("rectangle", [.. new[] { 1.41f, 1.7f, 2, 2.4f, 2.83f }.Select(wide => Profiles.Square.Stretched(wide))]),
            // A square that stands on its tip looks like a diamond to a child.
            ("square", [Kite(1.22f, 1.22f), Kite(1.41f, 1.41f), Kite(1.73f, 1.73f), Kite(0.8f, 1.6f), Kite(0.6f, 1.8f)]),
            (
                "trapezoid",
                [
                    Trapezoid(0.5f, 1.5f),
                    Trapezoid(0.5f, 0.87f),
                    Trapezoid(0.5f, 1.15f),
                    Trapezoid(0.5f, 2),
                    Trapezoid(0.3f, 1.45f),
                ]
            ),
            (
                "pentagon",
                [
                    Regular(5),
                    Regular(5).Stretched(1, 1.41f),
                    Profiles.House,
                    Profiles.House.Stretched(1.41f),
                    Profiles.House.Stretched(1, 1.41f),
                ]
            ),
            ("hexagon", [Regular(6), Regular(6).Stretched(1.41f), Regular(6).Stretched(1, 1.41f)]),
            ("step", AlsoSlanted(Profiles.Step)),
            ("podium", AlsoSlanted(Profiles.Podium)),
            ("trough", AlsoSlanted(Profiles.Trough)),
            ("cross", [Profiles.Cross, Profiles.Cross.Stretched(1.41f)]),
            ("star", AlsoSlanted(Star(1))),
            ("pentagon", SlantedPentagons),
            ("hexagon", SlantedHexagons)
        );

    /// <summary>
    /// Built once and shared by all games, as is the smaller guide mesh below.
    /// </summary>
    public static Mesh dotTemplate { get; } = Berry(Colour.Hex("#e8304a"), 0.12f);

    public static Mesh cutGuideTemplate { get; } = Berry(Colour.Hex("#2fd35a"), 0.09f);

    /// <summary>What the commonest slanted cuts through boxes, prisms and pyramids leave, each on its longest side.</summary>
    private static Vector2[][] SlantedPentagons =>
        [
            Points(0, 0, 2.24f, 0, 1.79f, 2.19f, 1.03f, 2.19f, -0.15f, 0.74f),
            Points(0, 0, 2.24f, 0, 1.79f, 2.19f, 0.29f, 2.19f, -0.3f, 1.47f),
            Points(0, 0, 1.98f, 0, 0.99f, 1.71f, 0.33f, 1.71f, -0.33f, 0.57f),
            Points(0, 0, 1.98f, 0, 0.99f, 1.71f, -0.33f, 1.71f, -0.66f, 1.14f),
            Points(0, 0, 2.15f, 0, 1.87f, 1.79f, 0.72f, 2.33f, -0.13f, 0.86f),
            Points(0, 0, 2.08f, 0, 2.08f, 0.93f, 1.04f, 1.77f, 0, 0.93f),
            Points(0, 0, 2.08f, 0, 2.08f, 1.47f, 1.04f, 2.31f, 0, 1.47f),
            Points(0, 0, 1.72f, 0, 2.34f, 1.35f, 1, 2.18f, -0.45f, 1.35f),
            Points(0, 0, 1.57f, 0, 1.25f, 1.53f, 0.34f, 1.53f, -0.18f, 0.89f),
        ];

    /// <summary>
    /// Six x, y pairs a row, counter-clockwise from the origin, with the first side along the X
    /// axis. In the first row sides of about 2.08 and 0.75 take turns.
    /// </summary>
    private static Vector2[][] SlantedHexagons =>
        [
            Points(0, 0, 2.08f, 0, 2.45f, 0.65f, 1.41f, 2.45f, 0.66f, 2.45f, -0.38f, 0.65f),
            Points(0, 0, 1.45f, 0, 2.07f, 1.05f, 1.24f, 2.1f, -0.21f, 2.1f, -0.83f, 1.05f),
            Points(0, 0, 2.12f, 0, 2.47f, 1.06f, 2.12f, 2.12f, 0, 2.12f, -0.35f, 1.06f),
            Points(0, 0, 2.35f, 0, 2.97f, 0.77f, 2.82f, 1.53f, 0.47f, 1.53f, -0.16f, 0.77f),
            Points(0, 0, 2.03f, 0, 2.26f, 1.45f, 1.42f, 2.13f, -0.61f, 2.13f, -0.84f, 0.67f),
            Points(0, 0, 1.7f, 0, 2.47f, 0.7f, 1.97f, 2.2f, 0.73f, 2.2f, -0.48f, 1.1f),
        ];

    private static Mesh Berry(Colour colour, float radius) =>
        new Brelvox.Engine.Space.MeshBuilder { Colour = colour }
            .Ball(Vector3.Zero, new Vector3(radius), 12)
            .Outline(Colour.White, 0.03f)
            .Build();

    /// <summary>
    /// The base is always 2 wide, so height alone sets the form: 1 gives a right angle at the tip,
    /// and larger values a sharper one.
    /// </summary>
    private static Vector2[] Triangle(float height) => Points(-1, 0, 1, 0, 0, height);

    /// <summary>
    /// Also 2 wide. Equal arguments give a rhombus, while Kite(0.8f, 1.6f) has its lower tip twice
    /// as far from the widest line as the upper one.
    /// </summary>
    private static Vector2[] Kite(float above, float below) => Points(0, -below, 1, 0, 0, above, -1, 0);

    /// <summary>
    /// The argument is half the upper side, against a base of 2. Trapezoid(0.5f, 0.87f) has a top
    /// of 1 and slanting sides of about 1, which is half a regular hexagon.
    /// </summary>
    private static Vector2[] Trapezoid(float top, float height) => Points(-1, 0, 1, 0, top, height, -top, height);

    /// <summary>
    /// A parabola in 33 points from x = 1 to x = -1 in steps of 1/16, reaching its height at x = 0.
    /// Both ends lie at y = 0, so the edge that closes the shape is the flat base.
    /// </summary>
    private static Vector2[] Bow(float height) =>
        [.. Enumerable.Range(0, 33).Select(i => 1 - i / 16f).Select(x => new Vector2(x, height * (1 - x * x)))];

    /// <summary>
    /// Two arcs face each other, and the edges between their ends form the straight top and bottom.
    /// With 0.1 turns and a height of 2.24 each arc spans 36 degrees to either side, so the
    /// straight edges lie at about 1.32 above and below the middle. The second arc starts half a
    /// turn on, which keeps the corners in one direction.
    /// </summary>
    private static Vector2[] Barrel(float turns, float height) =>
        [.. Arc(-turns, turns, 10).Stretched(1, height), .. Arc(0.5f - turns, 0.5f + turns, 10).Stretched(1, height)];

    /// <summary>
    /// Gives the plain profile, then one made wider and one made taller, so a single picture covers
    /// a cut tilted along either direction.
    /// </summary>
    private static Vector2[][] AlsoSlanted(Vector2[] profile) => [profile, profile.Stretched(1.41f), profile.Stretched(1, 1.41f)];
}
