/*
 * Builds the drone, its rider and one rotor blade from balls, rods and a line, all in code. The
 * three meshes are made once, when the class is initialised, and then shared; SeeAboveDrone hangs
 * them on separate nodes, so that the drone can tilt, the rider turn and the blades spin
 * independently. A builder's Colour applies to the shapes added after it is set, so the order of
 * calls decides how each part looks.
 */
using Brelvox.Engine.Space;

namespace Games.SeeAbove;

/// <summary>The meshes of the drone and its rider. They look along z, and the drone is about two units wide.</summary>
public static class DroneModel
{
    private const float OutlineWidth = 0.028f;
    private const int Sides = 12;

    private static readonly Colour Fur = Colour.Hex("#d9975a"),
        Skin = Colour.Hex("#ffe0b8"),
        Cap = Colour.Hex("#ff6b7d"),
        Hull = Colour.Hex("#7fd0ff");

    /// <summary>
    /// Must stay above Drone: static initialisers run in textual order, and BuildDrone loops over
    /// this list. SeeAboveDrone places the blades by it too, so arms and blades move together.
    /// </summary>
    public static IReadOnlyList<Vector3> Rotors { get; } =
    [new(-0.8f, 0.2f, -0.55f), new(0.8f, 0.2f, -0.55f), new(-0.8f, 0.2f, 0.55f), new(0.8f, 0.2f, 0.55f)];

    /// <summary>
    /// Centred on the origin, so that it spins about its own middle when its node turns about y.
    /// </summary>
    public static Mesh Blade { get; } =
        new MeshBuilder().Ball(default, new Vector3(0.36f, 0.025f, 0.08f), Sides).Outline(Make.Ink, OutlineWidth).Build();

    public static Mesh Drone { get; } = BuildDrone();

    public static Mesh Monkey { get; } = BuildMonkey();

    private static Mesh BuildDrone()
    {
        var builder = new MeshBuilder { Colour = Hull }.Ball(default, new Vector3(0.56f, 0.2f, 0.56f));
        foreach (var rotor in Rotors)
        {
            builder.Colour = Colour.White;
            // Arm and hub keep the rotor's x and z but sit lower, at 0.03 and 0.07, leaving the
            // blade free above them at 0.2.
            builder.Rod(default, rotor with { Y = 0.03f }, 0.1f);
            builder.Colour = Colour.Hex("#ffd24a");
            builder.Ball(rotor with { Y = 0.07f }, new Vector3(0.11f), Sides);
        }
        return builder.Outline(Make.Ink, OutlineWidth).Build();
    }

    private static Mesh BuildMonkey()
    {
        var builder = new MeshBuilder { Colour = Fur }
            .Ball(new Vector3(0, 0.36f, 0), new Vector3(0.25f, 0.27f, 0.23f), Sides)
            .Ball(new Vector3(0, 0.82f, 0.02f), new Vector3(0.33f, 0.3f, 0.3f))
            .Line(
                0.07f,
                new(0, 0.22f, -0.2f),
                new(0.1f, 0.24f, -0.42f),
                new(0.24f, 0.34f, -0.5f),
                new(0.3f, 0.48f, -0.48f),
                new(0.22f, 0.56f, -0.44f)
            );
        builder.Colour = Cap;
        builder
            .Ball(new Vector3(0, 1, 0.02f), new Vector3(0.28f, 0.18f, 0.27f))
            .Ball(new Vector3(0, 1, 0.3f), new Vector3(0.2f, 0.035f, 0.18f), Sides);
        builder.Colour = Skin;
        builder.Ball(new Vector3(0, 0.76f, 0.16f), new Vector3(0.25f, 0.2f, 0.2f), Sides);
        // Mirrors ear and arm across x: the ears land at -0.39 and 0.39.
        foreach (var side in (int[])[-1, 1])
        {
            builder.Colour = Skin;
            builder.Ball(new Vector3(side * 0.39f, 0.82f, 0), new Vector3(0.13f, 0.13f, 0.06f), Sides);
            builder.Colour = Fur;
            builder.Rod(new Vector3(side * 0.2f, 0.46f, 0), new Vector3(side * 0.36f, 0.26f, 0.18f), 0.11f);
        }
        // Comes before the eyes, which are already ink and are added without an outline.
        builder.Outline(Make.Brown, OutlineWidth);
        builder.Colour = Make.Ink;
        foreach (var side in (int[])[-1, 1])
            builder.Ball(new Vector3(side * 0.11f, 0.84f, 0.32f), new Vector3(0.035f, 0.05f, 0.03f), Sides);
        return builder.Build();
    }
}
