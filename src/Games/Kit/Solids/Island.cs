using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>An oval island with a layer of turf on a cliff. The middle of its top is the origin.</summary>
/// <param name="Radii">Along x and z.</param>
public readonly record struct Island(Vector2 Radii)
{
    public const float Height = 0.55f;

    private const int Sides = 96;

    /// <summary>A long, flat curve shows every step of a thin dark line, so the rim is broad and in the deep tone of what it surrounds.</summary>
    private const float RimWidening = 2;

    private static readonly Colour RimShade = new(0.82f, 0.92f, 0.88f);

    public Mesh Build(Colour ground, Colour cliff, float outlineWidth)
    {
        var radius = Radii.X;
        var oval = Matrix4x4.CreateScale(1, 1, Radii.Y / radius);
        var builder = new MeshBuilder { Colour = cliff };
        builder.Turned(
            [new(0, -Height), new(radius - 0.2f, -Height), new(radius - 0.09f, 0.08f - Height), new(radius - 0.04f, -0.1f)],
            oval,
            Sides
        );
        builder.Outline(cliff * RimShade, outlineWidth * RimWidening);
        builder.Colour = ground;
        builder.Turned(
            [
                new(radius - 0.1f, -0.16f),
                new(radius - 0.02f, -0.14f),
                new(radius, -0.08f),
                new(radius - 0.03f, -0.02f),
                new(radius - 0.1f, 0),
                new(0, 0),
            ],
            oval,
            Sides
        );
        return builder.Outline(ground * RimShade, outlineWidth * RimWidening).Build();
    }

    /// <summary>Points all round it, for a camera to keep in view.</summary>
    /// <param name="inset">From its edge.</param>
    public IEnumerable<Vector3> Rim(Vector3 middle, float inset = 0)
    {
        var radii = Radii - new Vector2(inset);
        return Enumerable
            .Range(0, Sides)
            .Select(i => MathF.SinCos(i * MathF.Tau / Sides))
            .Select(way => middle + new Vector3(way.Cos * radii.X, 0, way.Sin * radii.Y));
    }
}
