using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A round plate in a space of its own, which turns with what stands on it. Its top is at height 0.</summary>
public sealed class Turntable
{
    /// <summary>Degrees by which the camera looks down, and from aside.</summary>
    public const float Tilt = 33,
        Yaw = -28;

    private const float Thickness = 0.28f,
        Brim = 0.4f,
        Fill = 0.84f;

    private const int Studs = 16,
        Sides = 64;

    private readonly MeshView plate;
    private readonly Colour top,
        rim;

    public Turntable(Node parent, Vector2 size, Vector2 at, Colour top, Colour rim)
    {
        (this.top, this.rim) = (top, rim);
        Space = Make.Space(parent, size, at, new Vector3(Tilt, Yaw, 0));
        Root = new Node("turntable", Space.Node);
        plate = Make.Solid(Root, Meshes.Cube, Colour.Clear);
        Floor = new Node("floor", Root);
    }

    public Diorama Space { get; }

    /// <summary>This is what turns.</summary>
    public Node Root { get; }

    /// <summary>Below it things stand at their <see cref="Cube.Centre"/>.</summary>
    public Node Floor { get; }

    /// <summary>A ball on the brim shows where the front is, for plates that are compared.</summary>
    public Colour? FrontMark { get; init; }

    /// <summary>Arrows at the foot of the box that takes the drags tell a child that it may turn things.</summary>
    public static void AddSign(Node surface)
    {
        var arrows = Pictures.Get("Games/Kit/Solids/art/swipe");
        Make.Picture(surface, arrows, "swipe", arrows.Size, new Vector2(0, (arrows.Size.Y - surface.Size.Y) / 2));
    }

    /// <summary>Whether a child who turns a stack can tell how high each of its columns is, also the empty ones.</summary>
    public static bool Reveals(CubeFigure stack)
    {
        const int Views = 8;
        var views = Enumerable.Range(0, Views).Select(view => Sight.ToViewer(new Vector3(Tilt, view * 360f / Views, 0))).ToList();
        var lowestGaps =
            from x in Enumerable.Range(stack.Min.X, stack.Size.X)
            from z in Enumerable.Range(stack.Min.Z, stack.Size.Z)
            select new Cube(x, stack.Cubes.Count(cube => cube.X == x && cube.Z == z), z);
        return lowestGaps.All(gap => views.Exists(view => stack.Shows(gap, view)));
    }

    /// <summary>Sizes the plate for these places, puts their middle on its axis, and keeps them in view however it is turned.</summary>
    /// <param name="headroom">What is kept in view above the highest of them.</param>
    /// <param name="leastRadius">Keeps the cubes of a small figure from growing huge.</param>
    public void Fit(CubeFigure places, float headroom = 0, float leastRadius = 1.9f)
    {
        var middle = places.Middle with { Y = 0 };
        var reach = places.Cubes.Max(cube =>
            (Vector3.Abs(cube.Centre - middle) with { Y = 0 } + new Vector3(0.5f, 0, 0.5f)).Length()
        );
        var radius = MathF.Max(leastRadius, reach + Brim);
        Floor.Position = new Vector3(0, 0.5f, 0) - middle;
        plate.Mesh = Plate(radius);
        plate.Colour = Colour.White;
        Space.Frame([.. Ring(radius, -Thickness, Sides), .. Ring(reach, places.Max.Y + 1 + headroom, Sides)], Fill);
    }

    private static IEnumerable<Vector3> Ring(float radius, float height, int count) =>
        Enumerable
            .Range(0, count)
            .Select(i => MathF.SinCos(i * MathF.Tau / count))
            .Select(way => new Vector3(way.Cos * radius, height, way.Sin * radius));

    private Mesh Plate(float radius)
    {
        var inner = radius - Brim * 0.8f;
        var builder = new MeshBuilder { Colour = rim };
        builder.Turned(
            [new(0, -Thickness), new(radius - 0.12f, -Thickness), new(radius, -0.12f), new(radius - 0.05f, 0), new(inner, 0)],
            Matrix4x4.Identity,
            Sides
        );
        builder.Outline(rim * rim * Colour.Lerp(Make.Ink, Colour.White, 0.5f), 0.04f);
        builder.Colour = top;
        builder.Turned([new(inner, 0), new(0, 0)], Matrix4x4.Identity, Sides);
        var studs = (radius + inner) / 2;
        foreach (var stud in Ring(studs, 0, Studs))
            builder.Ball(stud, new Vector3(0.08f, 0.03f, 0.08f), 8);
        if (FrontMark is { } mark)
        {
            builder.Colour = mark;
            builder.Ball(new Vector3(0, 0.12f, -studs), new Vector3(0.22f));
        }
        return builder.Build();
    }
}
