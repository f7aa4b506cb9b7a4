/*
 * Checks a 3D scene shown in a window on the canvas: framing, touch, drawing order and the
 * direction of mesh faces. The constructor makes a window of 600 by 300 with a Diorama as camera,
 * and Thing puts solid nodes under it. Touch tests go from a place in space through ToCanvas to
 * the pointer, so both must agree on the camera.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;

namespace Brelvox.Tests.Space;

public class SpaceTests
{
    private readonly World world = new();
    private readonly Diorama camera;

    public SpaceTests() =>
        camera = new Node("window") { Size = new Vector2(600, 300), Anchored = new Vector2(100, -50) }.Add<Diorama>();

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_framed_scene_is_wholly_in_view_and_as_large_as_it_can_be(float fieldOfView)
    {
        Vector3[] points = [new(-1, 0, 0), new(4, 0, 2), new(0, 5, -3), new(1, -1, 6)];
        camera.FieldOfView = fieldOfView;
        camera.CameraAngles = new Vector3(30, -35, 0);
        // Framing works from the angles and the field of view, so both are set before it.
        camera.Frame(points, fill: 0.9f);

        var seen = points.Select(point => camera.ToCanvas(point) - camera.Node.CanvasCentre).ToList();
        // A fill of 0.9 leaves 600 / 2 * 0.9 = 270 to each side and 135 up and down. These points
        // are limited by height, so they must touch 135 exactly while the width only has to stay
        // within.
        Assert.All(seen, point => Assert.InRange(point.X, -270.1f, 270.1f));
        Assert.Equal(135, seen.Max(point => point.Y), 0.1);
        Assert.Equal(-135, seen.Min(point => point.Y), 0.1);
    }

    [Fact]
    public void A_finger_meets_the_nearest_thing_first_and_nothing_beside_it()
    {
        var far = Thing(new Vector3(0, 0, 3));
        var near = Thing(Vector3.Zero);
        // This one stands 3 to the side and must be missing from the result.
        Thing(new Vector3(3, 0, 0));
        Assert.Equal([near, far], world.Pointer.AllAt(camera.ToCanvas(Vector3.Zero)));
    }

    [Fact]
    public void What_is_see_through_is_drawn_after_what_is_solid_and_from_the_back()
    {
        foreach (var (z, alpha) in ((float, float)[])[(1, 0.5f), (2, 1), (3, 0.5f)])
            Thing(new Vector3(0, 0, z)).Add(new MeshView { Mesh = Meshes.Cube, Alpha = alpha });
        var list = new DrawList();
        world.Paint(list, 1);
        // Made in the order 1, 2, 3, they must come out as 2, the solid one, then 3 and 1, so that
        // each see-through cube is laid over what is behind it.
        Assert.Equal([2f, 3f, 1f], list.Commands.ToArray().Select(command => command.World.Translation.Z));
    }

    /// <summary>A face that runs the other way round would be seen from inside only.</summary>
    [Fact]
    public void All_faces_of_built_shapes_look_outwards()
    {
        var rod = new MeshBuilder().Rod(new Vector3(-1, -2, 1), new Vector3(1, 2, -1), 0.3f).Build();
        foreach (var mesh in (Mesh[])[Meshes.Cube, Meshes.Ball, rod])
        {
            Assert.All(
                mesh.Indices.Chunk(3),
                corners =>
                {
                    var (a, b, c) = (mesh.Positions[corners[0]], mesh.Positions[corners[1]], mesh.Positions[corners[2]]);
                    // The shapes are centred on the origin, the rod by its opposite ends, so a
                    // face looks outwards if its normal points the same way as its middle; a + b +
                    // c is three times that middle. The small allowance is for rounding.
                    Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a + b + c) > -1e-6f);
                }
            );
        }
    }

    private Node Thing(Vector3 place) =>
        new Node("thing", camera.Node) { Position = place }
            .Add<SolidShape>()
            .Node;
}
