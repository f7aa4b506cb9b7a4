/*
 * Models the island's props in code from a few soft shapes. Build and the other static makers each
 * start a new Prop, whose one MeshBuilder gathers the parts into a single mesh. The kind's method
 * calls Drum, Ball, Box and Dots, which set the builder's colour, add the shape and then outline
 * it in a darker or lighter shade of that colour. The meshes do more than show: Cover uses them to
 * decide which owls are hidden, so reshaping a prop can change how existing dioramas play.
 */
using Brelvox.Engine.Space;

namespace Games.HideAndSeek;

/// <summary>
/// Recipes name these in "kind" and Enum.TryParse reads them with regard to case, so renaming one
/// breaks its recipes. It also takes numbers, for which the order counts.
/// </summary>
public enum PropKind
{
    AppleTree,
    Fir,
    Mushroom,
    Cottage,
    Windmill,
    Pumpkin,
    Cake,
    Present,
    Teapot,
    Tent,
    Snowman,
    Lighthouse,
    Tower,
    Rocket,
}

/// <summary>Builds the things that owls hide behind. Each stands on the origin, about two units wide and at least as high.</summary>
public sealed class Prop
{
    public const float Radius = 1.15f;

    private const float OutlineWidth = 0.03f;

    private const string Cream = "#fff6e0",
        Wood = "#b9783f",
        Leaf = "#5fc455",
        Gold = "#ffd53d",
        Red = "#ff6b6b",
        Glass = "#a8e6ff",
        Coal = "#3a4270";

    /// <summary>
    /// Recipes store an index into this list, so a new order recolours existing dioramas.
    /// </summary>
    private static readonly string[] Paints = [Red, "#5fb0ff", "#ffa53d", "#c08ff5", "#ff8fc0"];

    /// <summary>
    /// Keeps its current colour between calls, and everything added ends up in the same mesh.
    /// </summary>
    private readonly MeshBuilder builder = new();

    public static int PaintCount => Paints.Length;

    public static Mesh Build(PropKind kind, int paint)
    {
        var prop = new Prop();
        // Only picks the method; it runs below, once the paint is known. A kind without a line of
        // its own comes out as a rocket.
        Action<string> build = kind switch
        {
            PropKind.AppleTree => prop.AppleTree,
            PropKind.Fir => prop.Fir,
            PropKind.Mushroom => prop.Mushroom,
            PropKind.Cottage => prop.Cottage,
            PropKind.Windmill => prop.Windmill,
            PropKind.Pumpkin => prop.Pumpkin,
            PropKind.Cake => prop.Cake,
            PropKind.Present => prop.Present,
            PropKind.Teapot => prop.Teapot,
            PropKind.Tent => prop.Tent,
            PropKind.Snowman => prop.Snowman,
            PropKind.Lighthouse => prop.Lighthouse,
            PropKind.Tower => prop.Tower,
            _ => prop.Rocket,
        };
        // The index wraps: paint 7 gives 7 % 5 = 2, the third colour. It must not be negative, as
        // the remainder would be too.
        build(Paints[paint % Paints.Length]);
        return prop.builder.Build();
    }

    /// <summary>What an owl sits on that doesn't sit on the ground.</summary>
    public static Mesh Stump(float height)
    {
        var prop = new Prop();
        // The wood stops 0.03 short so that the pale disc shows above it. The disc ends exactly at
        // height, where the owl's feet are.
        prop.Drum(Wood, 0, height - 0.03f, 0.46f, 0.38f);
        prop.Drum("#f3d9a8", height - 0.1f, height, 0.34f, 0.34f);
        return prop.builder.Build();
    }

    /// <summary>Little flowers or sweets on the ground.</summary>
    public static Mesh Sprinkles(string colour, IEnumerable<Vector3> places)
    {
        var prop = new Prop();
        foreach (var at in places)
        {
            foreach (var petal in Ring(5, 0.11f, 0.03f))
                prop.Paint(colour).Ball(at + petal, new Vector3(0.08f, 0.05f, 0.08f), 6);
            prop.Paint("#ffb02e").Ball(at + new Vector3(0, 0.06f, 0), new Vector3(0.06f), 6);
        }
        return prop.builder.Build();
    }

    /// <summary>
    /// Starts in front, at -z, and goes on towards +x. The shift is in steps, not degrees: 0.5 in a
    /// ring of five turns it by 36 degrees, which sets one ring's dots between those of another.
    /// </summary>
    private static IEnumerable<Vector3> Ring(int count, float radius, float height, float shift = 0) =>
        Enumerable
            .Range(0, count)
            .Select(i => MathF.SinCos((i + shift) * MathF.Tau / count))
            .Select(way => new Vector3(way.Sin * radius, height, -way.Cos * radius));

    private void AppleTree(string paint)
    {
        Drum(Wood, 0, 1, 0.42f, 0.3f);
        Ball(Leaf, new(0, 1.7f, 0), new(1.1f, 1.1f, 1.1f));
        Dots("#7fd966", Ring(5, 0.62f, 0.42f), 0.5f);
        // Both rings lie on the crown, a ball of radius 1.1 about height 1.7: at 1.55 and 1.08
        // out, the distance is about 1.09. So the fruit sits half sunk. Move the crown and these
        // must follow.
        Dots(paint, Ring(6, 1.08f, 1.55f).Concat(Ring(5, 0.88f, 2.35f, 0.5f)), 0.15f);
    }

    private void Fir(string paint)
    {
        Drum(Wood, 0, 0.4f, 0.3f, 0.3f);
        // Each tier starts a little below the top of the one before, 1.15 against 1.3, so no gap
        // shows between them.
        Drum("#3fae6b", 0.2f, 1.3f, 1.15f, 0.65f);
        Drum("#4fc078", 1.15f, 2.1f, 0.95f, 0.45f);
        Drum("#63d088", 1.95f, 2.9f, 0.7f, 0.08f);
        Dots(paint, Ring(6, 0.98f, 0.65f).Concat(Ring(5, 0.76f, 1.6f, 0.5f)), 0.12f);
        Ball(Gold, new(0, 2.95f, 0), new(0.18f));
    }

    private void Mushroom(string paint)
    {
        Drum(Cream, 0, 1.5f, 0.85f, 0.68f);
        Ball(paint, new(0, 1.8f, 0), new(1.15f, 0.72f, 1.15f));
        Dots("#ffffff", Ring(6, 0.93f, 1.95f).Concat(Ring(3, 0.45f, 2.33f, 0.3f)), 0.2f);
        Openings(0.76f, 0.7f);
    }

    private void Cottage(string paint)
    {
        Box(Cream, new(0, 0.75f, 0), new(0.85f, 0.75f, 0.85f));
        Box("#d98a6b", new(0.5f, 2.1f, 0.2f), new(0.17f, 0.45f, 0.17f));
        // A round roof on a square house: the corners are 0.85 * 1.41, about 1.2, from the middle,
        // so 1.25 just covers them.
        Drum(paint, 1.4f, 2.6f, 1.25f, 0.1f);
        Openings(0.84f, 0.8f);
    }

    private void Windmill(string paint)
    {
        var hub = new Vector3(0, 1.95f, -0.98f);
        Drum(Cream, 0, 2, 1, 0.68f);
        Ball(paint, new(0, 2.05f, 0), new(0.8f, 0.7f, 0.8f));
        Openings(0.88f, 0.7f);
        Box("#ffe9b8", hub, new(0.95f, 0.15f, 0.05f));
        // Slightly thicker than the other sail, so that their faces don't fall in one plane where
        // they cross and flicker.
        Box("#ffe9b8", hub, new(0.15f, 0.95f, 0.06f));
        Ball(Wood, hub, new(0.2f));
    }

    private void Pumpkin(string paint)
    {
        // Eight overlapping balls make the ribs; they reach 0.55 + 0.6 = 1.15 from the middle.
        foreach (var rib in Ring(8, 0.55f, 0.98f))
            Ball("#ffa53d", rib, new(0.6f, 1, 0.6f));
        Drum("#4f9a45", 1.7f, 2.3f, 0.22f, 0.13f);
        Ball(Leaf, new(0.4f, 2.02f, 0), new(0.38f, 0.08f, 0.25f));
        Ball(paint, new(-0.45f, 2, -0.3f), new(0.14f));
    }

    private void Cake(string paint)
    {
        Drum("#ffd9a0", 0, 1, 1.1f, 1.1f);
        Drum(paint, 1, 1.85f, 0.85f, 0.85f);
        Dots("#ffffff", Ring(12, 0.98f, 1.02f), 0.18f);
        Dots(Red, Ring(6, 0.6f, 1.98f), 0.17f);
        Drum(Glass, 1.85f, 2.5f, 0.1f, 0.1f);
        Ball(Gold, new(0, 2.68f, 0), new(0.12f, 0.2f, 0.12f));
    }

    private void Present(string paint)
    {
        Box(paint, new(0, 0.8f, 0), new(0.82f, 0.8f, 0.82f));
        Box(paint, new(0, 1.7f, 0), new(0.9f, 0.2f, 0.9f));
        // The ribbons reach 0.94 to the sides and 1.94 up, 0.04 beyond the lid's 0.9 and 1.9. Any
        // less and they would sink into the paper.
        Box(Gold, new(0, 0.97f, 0), new(0.16f, 0.97f, 0.94f));
        Box(Gold, new(0, 0.97f, 0), new(0.94f, 0.97f, 0.16f));
        Dots(Gold, Ring(4, 0.3f, 2.14f, 0.5f), 0.25f);
    }

    private void Teapot(string paint)
    {
        Drum(Cream, 0, 0.25f, 0.85f, 0.75f);
        Ball(paint, new(0, 1.05f, 0), new(1, 0.98f, 1));
        Ball(Cream, new(0, 1.9f, 0), new(0.58f, 0.25f, 0.58f));
        Ball(Gold, new(0, 2.24f, 0), new(0.16f));
        Dots("#ffffff", Ring(8, 0.87f, 1.15f, 0.5f), 0.2f);
        Paint(paint).Line(0.3f, new(0.85f, 0.9f, 0), new(1.15f, 1.2f, 0), new(1.25f, 1.7f, 0));
        // The handle takes the colour that Paint set for the spout. Lines bypass the shape
        // helpers, so the outline has to be asked for afterwards.
        builder.Line(0.18f, new(-0.8f, 1.6f, 0), new(-1.25f, 1.55f, 0), new(-1.3f, 1, 0), new(-0.9f, 0.7f, 0));
        Outline(paint);
    }

    private void Tent(string paint)
    {
        Drum(Cream, 0, 1.3f, 1.02f, 0.95f);
        Drum(paint, 1.25f, 2.5f, 1.15f, 0.08f);
        Dots(Gold, Ring(12, 1.1f, 1.25f), 0.14f);
        foreach (var flap in Ring(4, 0.8f, 0.48f))
            Ball(paint, flap, new(0.34f, 0.62f, 0.34f));
        Flag(2.45f);
    }

    private void Snowman(string paint)
    {
        // Reaches 0.1 below the ground, so that the snowman rests on a flat patch and not on a
        // point.
        Ball("#f2f8ff", new(0, 0.8f, 0), new(1.05f, 0.9f, 1.05f));
        Ball("#f2f8ff", new(0, 2, 0), new(0.72f, 0.66f, 0.72f));
        Ball(paint, new(0, 1.52f, 0), new(0.8f, 0.2f, 0.8f));
        Drum(paint, 2.5f, 3, 0.45f, 0.32f);
        Dots(Coal, [new(-0.25f, 2.18f, -0.63f), new(0.25f, 2.18f, -0.63f), new(0, 1.1f, -0.98f), new(0, 0.7f, -1.03f)], 0.08f);
        Ball("#ff8f2e", new(0, 1.98f, -0.8f), new(0.1f, 0.1f, 0.3f));
    }

    private void Lighthouse(string paint)
    {
        // A band's top radius is the next one's foot radius, so the wall runs on smoothly: band 1
        // goes from 0.92 to 0.84, and band 2 starts at 0.84.
        for (var band = 0; band < 4; band++)
            Drum(band % 2 == 0 ? Cream : paint, band * 0.52f, (band + 1) * 0.52f, 1 - band * 0.08f, 0.92f - band * 0.08f);
        Drum(Coal, 2.05f, 2.18f, 0.85f, 0.85f);
        Drum("#fff08a", 2.18f, 2.65f, 0.45f, 0.45f);
        Drum(paint, 2.62f, 3.05f, 0.62f, 0.08f);
        Openings(0.88f, 0.8f);
    }

    private void Tower(string paint)
    {
        Drum("#e6dcf0", 0, 1.7f, 0.92f, 0.85f);
        Drum("#f5eefc", 1.55f, 1.9f, 1.02f, 1.02f);
        Dots("#f5eefc", Ring(10, 0.88f, 1.96f), 0.16f);
        Drum(paint, 1.9f, 2.75f, 0.7f, 0.08f);
        Openings(0.86f, 0.95f);
        Flag(2.65f);
    }

    private void Rocket(string paint)
    {
        Ball(Cream, new(0, 1.25f, 0), new(0.88f, 1.3f, 0.88f));
        Drum(paint, 2.1f, 2.95f, 0.7f, 0.08f);
        // Half a step of shift puts the fins on the diagonals, clear of the portholes, which face
        // front, back and sides.
        foreach (var fin in Ring(4, 0.8f, 0.5f, 0.5f))
            Ball(paint, fin, new(0.32f, 0.6f, 0.32f));
        Dots(Glass, Ring(4, 0.66f, 1.5f), 0.34f);
    }

    /// <summary>A door in front, and a window on each other side.</summary>
    private void Openings(float wall, float height)
    {
        // The wall is the distance from the middle to the surface. On a tapering drum it has to
        // suit the height of door and windows, or they sink in or float.
        Box(Wood, new(0, 0.45f, -wall), new(0.27f, 0.45f, 0.14f));
        // The ring's first place is the front, where the door is.
        foreach (var window in Ring(4, wall - 0.04f, height).Skip(1))
            Box("#ffe98a", window, new(0.2f));
    }

    private void Flag(float foot)
    {
        // Callers pass a foot slightly below the roof's tip, such as 2.45 under 2.5, so that the
        // pole grows out of it.
        Drum(Wood, foot, foot + 0.5f, 0.06f, 0.06f);
        Box(Gold, new(0.24f, foot + 0.36f, 0), new(0.2f, 0.12f, 0.04f));
    }

    private void Dots(string colour, IEnumerable<Vector3> places, float radius)
    {
        // Large dots get a finer ball, as their corners would show; the outline comes once, after
        // them all.
        foreach (var at in places)
            Paint(colour).Ball(at, new Vector3(radius), radius > 0.3f ? 14 : 8);
        Outline(colour);
    }

    private void Ball(string colour, Vector3 middle, Vector3 radii)
    {
        Paint(colour).Ball(middle, radii, 20);
        Outline(colour);
    }

    private void Box(string colour, Vector3 middle, Vector3 half)
    {
        // Rounding can't exceed the smallest half side, or opposite corners would overlap. The
        // flag, 0.04 deep, gets 0.04 and not 0.12.
        var rounding = MathF.Min(0.12f, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        Paint(colour).RoundedBox(middle - half, middle + half, new Vector3(rounding));
        Outline(colour);
    }

    /// <summary>A cylinder or a cone with soft edges.</summary>
    private void Drum(string colour, float foot, float top, float footRadius, float topRadius)
    {
        // Bevels both edges. A drum must be at least 0.08 high and its radii no less than 0.04, or
        // the outline folds back on itself.
        const float Soft = 0.04f;
        ReadOnlySpan<Vector2> outline =
        [
            new(0, foot),
            new(footRadius - Soft, foot),
            new(footRadius, foot + Soft / 2),
            new(footRadius, foot + Soft),
            new(topRadius, top - Soft),
            new(topRadius - Soft / 2, top),
            new(topRadius - Soft, top),
            new(0, top),
        ];
        // The profile begins and ends on the axis, so turning it closes the bottom and the top.
        Paint(colour).Turned(outline, Matrix4x4.Identity, 28);
        Outline(colour);
    }

    private MeshBuilder Paint(string colour)
    {
        // The colour holds for whatever is added until the next call.
        builder.Colour = Colour.Hex(colour);
        return builder;
    }

    private void Outline(string colour) => builder.Outline(MazeColours.Shade(Colour.Hex(colour), 0.7f), OutlineWidth);
}
