using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.DanmenKaizen;

/// <summary>The view through the hatch: a counter with the cake stand, and a bear who waits at its plate.</summary>
public sealed class CakeShop
{
    public static readonly Vector3 CameraAngles = new(24, -66, 0),
        SolvedAngles = new(10, -90, 0);

    /// <summary>The piece that moves away arrives above it.</summary>
    public static readonly Vector3 PlateAt = new(0, LoweredTop, -4.125f);

    public const float PlateRadius = 1.25f;

    /// <summary>Of the stand and the plate, while the pieces are shown.</summary>
    public const float LoweredTop = -1.75f;

    private const float StandRadius = 1.85f,
        DishThickness = 0.16f;

    /// <summary>In a narrower window the shelf would stand behind the cake.</summary>
    private const float ShelfFrom = 1200;

    private static readonly Colour[] Icings =
    [
        .. new[] { "#ff9ebd", "#8fe0b0", "#c6a4ff", "#ffb070", "#dba27c" }.Select(Colour.Hex),
    ];

    private readonly Func<string, Picture> art;
    private readonly Image bear;
    private readonly Node stand;

    public CakeShop(Node window, Func<string, Picture> art)
    {
        this.art = art;
        var size = SpaceWindow.Inside(window);
        var room = Make.Picture(window, art("wall"), "wall", size).Node;
        var counterTop = size.Y * 0.04f;
        var bearSize = MathF.Min(300, size.X * 0.26f);
        Make.Picture(room, art("shelf"), "shelf", new Vector2(200, 120), new Vector2(-size.X * 0.08f, size.Y / 2 - 150))
            .Node.SetActive(size.X > ShelfFrom);
        bear = Make.Picture(room, art("bear"), "bear", new Vector2(bearSize), new Vector2(-size.X * 0.3f, counterTop - 14));
        bear.Node.Pivot = new Vector2(0.5f, 0);
        var counter = size with { Y = size.Y / 2 + counterTop };
        Make.Picture(room, art("counter"), "counter", counter, new Vector2(0, (counter.Y - size.Y) / 2));

        Space = SpaceWindow.Create(window, fieldOfView: 18);
        Space.Light = Vector3.Normalize(new Vector3(0.36f, -0.62f, 0.7f));
        Turntable = new Node("turntable", Space.Node);
        stand = Make.Solid(Turntable, Stand(), Colour.White).Node;
        Make.Solid(Space.Node, Dish(PlateRadius, "#ffc2d4").Build(), Colour.White, PlateAt);
        SolvedPosition = Frame(SolvedAngles, top: 2);
        Frame(CameraAngles, top: 2.3f);

        Foot = Make.Box(room, "foot", new Vector2(0, size.Y), new Vector2(room.ToLocal(Space.ToCanvas(Vector3.Zero)).X, 0));

        Hatch = Make.Box(window, "hatch", size);
        window.Child("rim")!.MoveLast();
    }

    public Diorama Space { get; }
    public Node Turntable { get; }
    public Node Hatch { get; }

    /// <summary>A column of the room, as high as it, behind the cake.</summary>
    public Node Foot { get; }

    /// <summary>Where the camera sees both pieces from <see cref="SolvedAngles"/>.</summary>
    public Vector3 SolvedPosition { get; }

    public static Colour IcingOf(int sortingnum) => Icings[Math.Clamp(sortingnum / 20, 0, Icings.Length - 1)];

    /// <summary>Sets the stand under a new cake.</summary>
    public void Serve(SolidMesh cake)
    {
        stand.KillTweens();
        stand.Y = Bounds.Of(cake.Positions).Min.Y - 0.01f;
        bear.Picture = art("bear");
    }

    /// <summary>The stand makes room for the pieces.</summary>
    public void LowerStand() => stand.MoveYTo(LoweredTop, 0.35f);

    public void PleaseBear()
    {
        bear.Picture = art("bear_glad");
        bear.Node.PunchScale(new Vector3(-0.08f, 0.16f, 0), 0.8f, vibrations: 4);
    }

    private static MeshBuilder Dish(float radius, string rimColour)
    {
        var builder = new MeshBuilder { Colour = Colour.Hex(rimColour) }
            .Turned(
                FlatShapes.Points(
                    0,
                    -DishThickness,
                    radius - 0.1f,
                    -DishThickness,
                    radius,
                    -0.08f,
                    radius - 0.05f,
                    -0.01f,
                    0,
                    -0.01f
                ),
                Matrix4x4.Identity,
                40
            )
            .Outline(Make.Ink, 0.03f);
        builder.Colour = Colour.White;
        return builder.Turned(FlatShapes.Points(radius - 0.25f, 0, 0, 0), Matrix4x4.Identity, 40);
    }

    /// <summary>The pearls on its rim let the child see it turn, also under a round cake.</summary>
    private static Mesh Stand()
    {
        var builder = Dish(StandRadius, "#ffd35c");
        foreach (var place in FlatShapes.Regular(16, StandRadius - 0.14f))
            builder.Ball(new Vector3(place.X, 0, place.Y), new Vector3(0.06f), 8);
        builder.Colour = Colour.Hex("#ffc247");
        return builder
            .Turned(FlatShapes.Points(0.95f, -0.75f, 0.9f, -0.62f, 0.35f, -0.5f, 0.3f, -0.15f), Matrix4x4.Identity)
            .Build();
    }

    /// <summary>The lower edge of a dish that stands on the counter.</summary>
    private static IEnumerable<Vector3> Rim(float radius, float z) =>
        FlatShapes.Regular(24, radius).Select(point => new Vector3(point.X, LoweredTop - DishThickness, point.Y + z));

    private Vector3 Frame(Vector3 angles, float top)
    {
        Space.CameraAngles = angles;
        Space.Frame(
            [
                .. Rim(StandRadius, 0),
                .. Rim(PlateRadius, PlateAt.Z),
                new Vector3(0, top, -1.2f),
                new Vector3(0, top, 1.7f),
                new Vector3(0, 1.7f, 2.5f),
                new Vector3(0, 0, PlateAt.Z - 2),
            ],
            fill: 0.97f
        );
        return Space.CameraPosition;
    }
}
