/*
 * Models the toy camera as one mesh, with a see-through beam as its child so that both move and
 * turn together. Create sets the builder's colour before each group of shapes, and AddTripod or
 * AddPropeller adds the support to the same builder, so the order of the steps decides the
 * colours.
 */
using Brelvox.Engine.Space;

namespace Games.SixSight;

/// <summary>A camera with eyes like a frog's. It looks along its own z, and a beam shows where.</summary>
public static class ToyCamera
{
    private const float LensEnd = 0.9f;

    private static readonly Colour Body = Colour.Hex("#ff7d7d"),
        Metal = Colour.Hex("#f2f5ff"),
        Glass = Colour.Hex("#5cc8ff"),
        Trim = Colour.Hex("#ffd75e");

    /// <summary>Lays what was turned about y along z.</summary>
    private static readonly Matrix4x4 Forwards = Matrix4x4.CreateRotationX(MathF.PI / 2);

    /// <param name="reach">Where its beam ends.</param>
    /// <param name="height">Of its tripod; without one it hangs on a propeller.</param>
    public static Node Create(Node space, float reach, float? height)
    {
        var builder = new MeshBuilder { Colour = Body };
        builder.RoundedBox(new Vector3(-0.72f, -0.46f, -0.34f), new Vector3(0.72f, 0.46f, 0.3f), new Vector3(0.2f));
        builder.Colour = Metal;
        // Pairs of radius and distance: a tube of 0.38 from 0.25, just inside the body's front at
        // 0.3, to 0.82, then a bevel to 0.32 at 0.9 and a flat end.
        builder.Turned([new(0.38f, 0.25f), new(0.38f, LensEnd - 0.08f), new(0.32f, LensEnd), new(0, LensEnd)], Forwards, 18);
        foreach (var side in (int[])[-1, 1])
            builder.Ball(new Vector3(side * 0.36f, 0.58f, 0.04f), new Vector3(0.24f), 14);
        if (height is { } legs)
            AddTripod(builder, legs);
        else
            AddPropeller(builder);
        // Called while the glass, the back panel and the pupils are not yet in the mesh.
        builder.Outline(Make.Ink, 0.04f);
        builder.Colour = Glass;
        builder.Ball(new Vector3(0, 0, LensEnd), new Vector3(0.26f, 0.26f, 0.12f), 14);
        builder.RoundedBox(
            new Vector3(-0.46f, -0.26f, -0.37f),
            new Vector3(0.46f, 0.26f, -0.3f),
            new Vector3(0.08f, 0.08f, 0.03f)
        );
        builder.Colour = Make.Ink;
        foreach (var side in (int[])[-1, 1])
            builder.Ball(new Vector3(side * 0.36f, 0.64f, 0.17f), new Vector3(0.16f), 10);

        var camera = Make.Solid(space, builder.Build(), Colour.White).Node;
        // Widens from 0.26 at the lens to 0.9 at reach, which counts from the camera's origin and
        // so must lie beyond LensEnd.
        var cone = new MeshBuilder().Turned([new(0.26f, LensEnd), new(0.9f, reach)], Forwards).Build();
        var beam = Make.Solid(camera, cone, Colour.Hex("#fffbd0").WithAlpha(0.45f));
        (beam.Lit, beam.SeeThrough) = (false, true);
        return camera;
    }

    /// <summary>
    /// The height counts from the camera's origin, not from the joint: at 2, the legs run from -0.6
    /// down to -2.
    /// </summary>
    private static void AddTripod(MeshBuilder builder, float height)
    {
        var joint = new Vector3(0, -0.6f, 0);
        builder.Colour = Trim;
        builder.Ball(joint, new Vector3(0.2f), 12);
        foreach (var foot in (Vector2[])[new(-0.55f, 0.35f), new(0.55f, 0.35f), new(0, -0.6f)])
            builder.Rod(joint, new Vector3(foot.X, -height, foot.Y), 0.12f);
    }

    /// <summary>
    /// Sits behind the body on z, so it is on top when the camera looks straight down.
    /// </summary>
    private static void AddPropeller(MeshBuilder builder)
    {
        var hub = new Vector3(0, 0, -0.72f);
        builder.Rod(Vector3.Zero, hub, 0.14f);
        builder.Colour = Trim;
        foreach (var side in (int[])[-1, 1])
            builder.Ball(hub + Vector3.UnitX * side * 0.5f, new Vector3(0.48f, 0.17f, 0.06f), 14);
    }
}
