/*
 * Makes meshes from profiles in two ways. Smooth turns a profile about the upright axis for the
 * round parts; Loft scales a ground outline by each radius of the profile and joins the rings with
 * triangles for the flat-sided ones. The public methods only choose the profile or outline, mostly
 * through Points, Arc and Way. No state is kept, and each call builds a new mesh.
 */
using Brelvox.Engine.Space;

namespace Games.StereoscopicScan;

/// <summary>The closed parts that models are built from. A profile is radius and height in turn, from the bottom outwards and up.</summary>
public static class ScanParts
{
    private const int RoundSides = 40,
        ArcSteps = 16;

    /// <summary>Round, with a sharp edge at each point of the profile.</summary>
    public static Mesh Round(params float[] profile) => Smooth(Points(profile).SelectMany(point => (Vector2[])[point, point]));

    public static Mesh Cylinder(float radius, float bottom, float top) => Round(0, bottom, radius, bottom, radius, top, 0, top);

    public static Mesh Cone(float radius, float bottom, float top) => Round(0, bottom, radius, bottom, 0, top);

    /// <summary>
    /// The height is that of the ball's middle, so it reaches from height - radius to height +
    /// radius.
    /// </summary>
    public static Mesh Ball(float radius, float height) => Smooth(Arc(new Vector2(0, height), radius, -90, 90));

    /// <summary>
    /// The arc starts at the rim point that stands before it, and this doubled point keeps the rim
    /// sharp.
    /// </summary>
    public static Mesh Dome(float radius, float bottom) =>
        Smooth([new(0, bottom), new(radius, bottom), .. Arc(new Vector2(0, bottom), radius, 0, 90)]);

    /// <summary>
    /// The two arcs end and start at the same radius, and the step between them is the straight
    /// wall. It reaches from -radius to length + radius.
    /// </summary>
    public static Mesh Capsule(float radius, float length) =>
        Smooth([.. Arc(Vector2.Zero, radius, -90, 0), .. Arc(new Vector2(0, length), radius, 0, 90)]);

    /// <summary>
    /// The thickness is the tube's own radius, so the outer reach is radius + thickness. The arc
    /// goes full circle and ends where it began.
    /// </summary>
    public static Mesh Doughnut(float radius, float thickness) => Smooth(Arc(new Vector2(radius, 0), thickness, -90, 270));

    /// <summary>With flat sides, one of which faces the viewer. The profile's radius is measured to their middles.</summary>
    public static Mesh Edged(int sides, params float[] profile) =>
        Loft(
            [.. Enumerable.Range(0, sides).Select(i => Way((i + 0.5f) * 360 / sides - 90) / MathF.Cos(MathF.PI / sides))],
            profile
        );

    /// <summary>
    /// With four sides and radius 1 the corners lie at 1.414 and the sides' middles at 1.
    /// </summary>
    public static Mesh Prism(int sides, float radius, float bottom, float top) =>
        Edged(sides, 0, bottom, radius, bottom, radius, top, 0, top);

    public static Mesh Pyramid(int sides, float radius, float bottom, float top) =>
        Edged(sides, 0, bottom, radius, bottom, 0, top);

    /// <summary>
    /// Tips and notches alternate every 36 degrees: at radius 2 the tips reach 2 and the notches 1.
    /// </summary>
    public static Mesh Star(float radius, float height) =>
        Loft(
            [.. Enumerable.Range(0, 10).Select(i => Way(90 + i * 36) * (i % 2 == 0 ? 1 : 0.5f))],
            [0, 0, radius, 0, radius, height, 0, height]
        );

    /// <summary>
    /// Each quarter turn gives the two outer corners of an arm and the inner corner after it. At
    /// radius 3 the arms are 2 wide.
    /// </summary>
    public static Mesh Cross(float radius, float height) =>
        Loft(
            [
                .. from turn in (float[])[0, 90, 180, 270]
                from corner in Points([3, -1, 3, 1, 1, 1])
                select Way(turn) * corner.X / 3 + Way(turn + 90) * corner.Y / 3,
            ],
            [0, 0, radius, 0, radius, height, 0, height]
        );

    public static Mesh Box(float left, float right, float bottom, float top, float front, float back) =>
        new MeshBuilder().Box(new Vector3(left, bottom, front), new Vector3(right, top, back)).Build();

    private static Mesh Smooth(IEnumerable<Vector2> profile)
    {
        // A point that stands twice makes a sharp edge; at an end it would have no direction.
        List<Vector2> points = [.. profile];
        // Round doubles the end points too, so a cylinder's eight points become six here: one at
        // each end and two at each rim. At least two points are needed.
        if (points[0] == points[1])
            points.RemoveAt(0);
        if (points[^1] == points[^2])
            points.RemoveAt(points.Count - 1);
        return new MeshBuilder().Turned([.. points], Matrix4x4.Identity, RoundSides).Build();
    }

    /// <param name="ground">The shape from above at radius 1, counter-clockwise.</param>
    private static Mesh Loft(Vector2[] ground, float[] profile)
    {
        var builder = new MeshBuilder();
        var rings = Points(profile);
        // The remainder leads the last side back to corner 0.
        Vector3 At(Vector2 ring, int corner) =>
            new(ground[corner % ground.Length].X * ring.X, ring.Y, ground[corner % ground.Length].Y * ring.X);
        foreach (var (lower, upper) in rings.Zip(rings.Skip(1)))
        {
            for (var corner = 0; corner < ground.Length; corner++)
            {
                // A ring of radius 0 is a single point, and the triangle with two corners on it
                // would have no area. A prism so gets one triangle per side at bottom and top, and
                // two on the wall.
                if (upper.X > 0)
                    builder.Face(At(lower, corner), At(upper, corner), At(upper, corner + 1));
                if (lower.X > 0)
                    builder.Face(At(lower, corner), At(upper, corner + 1), At(lower, corner + 1));
            }
        }
        return builder.Build();
    }

    /// <summary>
    /// Both ends are included, so there are 17 points; over 180 degrees they lie 11.25 apart.
    /// </summary>
    private static IEnumerable<Vector2> Arc(Vector2 middle, float radius, float from, float to) =>
        Enumerable.Range(0, ArcSteps + 1).Select(step => middle + Way(float.Lerp(from, to, (float)step / ArcSteps)) * radius);

    /// <summary>
    /// CosPi and SinPi are exact at quarter turns, so arcs end right on the axis and doubled points
    /// compare equal.
    /// </summary>
    private static Vector2 Way(float degrees) => new(float.CosPi(degrees / 180), float.SinPi(degrees / 180));

    /// <summary>
    /// An odd count of numbers leaves a last chunk of one, and reading its height throws.
    /// </summary>
    private static List<Vector2> Points(float[] numbers) => [.. numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];
}
