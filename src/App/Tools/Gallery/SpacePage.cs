/*
 * Builds one small scene twice, in perspective and orthographic, and takes a picture of the
 * second. Show makes a camera window, fills it and returns the node that holds the things, which
 * is a child of the camera's node. Build spins that node in the first window, so the things turn
 * and the camera stands still; for the second it climbs to the parent, which the snapshot needs.
 */
using Brelvox.Engine.Space;

namespace Brelvox.Tools;

/// <summary>The same things through two cameras, and a snapshot. The flag on the cubes must point right, and the pink cube lie farthest away.</summary>
public sealed class SpacePage : GalleryPage
{
    private static readonly Vector2 Window = new(620, 640);
    private static readonly (Vector3 Place, string Colour)[] Cubes =
    [
        (new(0, 0.5f, 0), "#ffd75e"),
        (new(0, 1.5f, 0), "#ffd75e"),
        (new(1, 0.5f, 0), "#6cc4ff"),
        (new(0, 0.5f, 1), "#ff8fb1"),
    ];

    public override string Title => "Space";

    public override void Build(Node page)
    {
        var panel = Make.Picture(page, "panels/panel_cream", new Vector2(1380, 760), new Vector2(0, 130)).Node;
        var turning = Show(panel, new Vector2(-335, 10), fieldOfView: 30);
        // A full turn at constant speed ends where it began, so the loop shows no jump.
        turning.SpinTo(new Vector3(0, 360, 0), 12).Ease(Ease.Linear).Loop();
        var still = Show(panel, new Vector2(335, 10), fieldOfView: 0).Parent!;
        Caption(page, "perspective", new Vector2(-335, -275));
        Caption(page, "orthographic", new Vector2(335, -275));

        // Has the size of the camera window, so drawing it at a third of that keeps the
        // proportions.
        var snapshot = new Snapshot(Window);
        snapshot.Take(still);
        Make.Picture(page, snapshot, "snapshot", Window / 3, new Vector2(0, -390));
        Caption(page, "snapshot", new Vector2(0, -505));
    }

    /// <summary>
    /// A fieldOfView of 0 selects the orthographic camera, any angle such as 30 the perspective
    /// one.
    /// </summary>
    private static Node Show(Node panel, Vector2 at, float fieldOfView)
    {
        var camera = Make.Space(panel, Window, at, new Vector3(30, -25, 0), fieldOfView);
        // The height runs from -0.3, the underside of the ground, to 3, just above the flag at 2.5
        // and the line's peak at 2.6.
        camera.Frame(new Vector3(-2.4f, -0.3f, -2.4f), new Vector3(2.4f, 3, 2.4f), fill: 1);
        var things = new Node("things", camera.Node);
        // The outline of a disc, turned about the upright axis in 48 steps: out along the
        // underside to radius 3, up the rim, and back in at height 0, on which the cubes stand.
        // The rim's two corners are listed twice, so that the rim shares no points with the flat
        // faces.
        var ground = new MeshBuilder().Turned(
            [new(0, -0.3f), new(3, -0.3f), new(3, -0.3f), new(3, 0), new(3, 0), new(0, 0)],
            Matrix4x4.Identity,
            48
        );
        Make.Solid(things, ground.Build(), Colour.Hex("#8fe39a"));
        foreach (var (place, colour) in Cubes)
        {
            var cube = Make.Cubes(things, Meshes.Cube, Colour.Hex(colour), place);
            cube.Node.Add(new HardShadow { Light = new Vector3(0.5f, -1, 0.3f), Colour = Colour.Hex("#5fb87c") });
        }
        Make.Solid(things, Meshes.Ball, Colour.Hex("#ff9f43"), new Vector3(-1.6f, 0.5f, -0.8f));
        // The last two digits are the alpha, 80 in hexadecimal, so this cube is about half
        // transparent and shows what lies behind it.
        Make.Solid(things, Meshes.Cube, Colour.Hex("#6cc4ff80"), new Vector3(1, 0.5f, -1.4f));
        Make.Solid(
            things,
            new MeshBuilder().Line(0.1f, new(-2, 0, 1), new(-2, 2, 1), new(-1, 2.6f, 1), new(0, 2, 0)).Build(),
            Make.Ink
        );
        Make.Sprite(things, Make.Art("icons/flag"), 1, new Vector3(0.2f, 2.5f, 0), facesCamera: true);
        return things;
    }
}
