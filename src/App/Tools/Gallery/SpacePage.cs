using Brelvox.Engine.Space;

namespace Brelvox.Tools;

/// <summary>The same things through two cameras, and a snapshot. The flag on the cubes must point right, and the pink cube lie farthest away.</summary>
public sealed class SpacePage : GalleryPage
{
    private static readonly Vector2 Window = new(620, 640);
    private static readonly Colour Grass = Colour.Hex("#8fe39a");

    public override string Title => "Space";

    public override void Build(Node page)
    {
        var panel = Make.Picture(page, "panels/panel_cream", new Vector2(1380, 760), new Vector2(0, 130)).Node;
        var turning = Show(panel, new Vector2(-335, 10), fieldOfView: 30);
        turning.SpinTo(new Vector3(0, 360, 0), 12).Ease(Ease.Linear).Loop();
        var still = Show(panel, new Vector2(335, 10), fieldOfView: 0).Parent!;
        Caption(page, "perspective", new Vector2(-335, -275));
        Caption(page, "orthographic", new Vector2(335, -275));

        var snapshot = new Snapshot(Window);
        snapshot.Take(still);
        Make.Picture(page, snapshot, "snapshot", Window / 3, new Vector2(0, -390));
        Caption(page, "snapshot", new Vector2(0, -505));
    }

    private static Node Show(Node panel, Vector2 at, float fieldOfView)
    {
        var window = Make.Box(panel, "window", Window, at);
        var camera = window.Add<Diorama>(camera => (camera.FieldOfView, camera.CameraAngles) = (fieldOfView, new Vector3(30, -25, 0)));
        camera.Frame(new Vector3(-3, -0.3f, -3), new Vector3(3, 3, 3), fill: 1.1f);
        var things = new Node("things", window);
        var ground = new MeshBuilder().Turned([new(0, -0.3f), new(3, -0.3f), new(3, -0.3f), new(3, 0), new(3, 0), new(0, 0)], Matrix4x4.Identity, 48);
        Put(things, ground.Build(), Vector3.Zero, Grass);
        foreach (var (place, colour) in ((Vector3, string)[])[(new(0, 0.5f, 0), "#ffd75e"), (new(0, 1.5f, 0), "#ffd75e"), (new(1, 0.5f, 0), "#6cc4ff"), (new(0, 0.5f, 1), "#ff8fb1")])
        {
            var cube = Put(things, Meshes.Cube, place, Colour.Hex(colour));
            cube.Texture = Make.Art("panels/cube_face_tint");
            cube.Node.Add<HardShadow>(shadow => (shadow.Light, shadow.Colour) = (new Vector3(0.5f, -1, 0.3f), Colour.Hex("#5fb87c")));
        }
        Put(things, Meshes.Ball, new Vector3(-1.6f, 0.5f, -0.8f), Colour.Hex("#ff9f43"));
        Put(things, Meshes.Cube, new Vector3(1, 0.5f, -1.4f), Colour.Hex("#6cc4ff80"));
        Put(things, new MeshBuilder().Line(0.1f, new(-2, 0, 1), new(-2, 2, 1), new(-1, 2.6f, 1), new(0, 2, 0)).Build(), Vector3.Zero, Make.Ink);
        var flag = Put(things, Meshes.Square, new Vector3(0.2f, 2.5f, 0), Colour.White);
        (flag.Texture, flag.FacesCamera, flag.SeeThrough, flag.Lit) = (Make.Art("icons/flag"), true, true, false);
        return things;
    }

    private static MeshView Put(Node parent, Mesh mesh, Vector3 place, Colour colour) =>
        new Node("thing", parent) { Position = place }.Add<MeshView>(view => (view.Mesh, view.Colour) = (mesh, colour));
}
