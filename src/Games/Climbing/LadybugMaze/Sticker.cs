using Brelvox.Engine.Space;

namespace Games.LadybugMaze;

/// <summary>A flat picture at a point in space. It faces the camera and floats a little before its point, so that neither its rod nor the glass cuts it.</summary>
public class Sticker : Component
{
    private Diorama camera = null!;
    private float lift;

    protected MeshView Sprite { get; private set; } = null!;

    public void Show(Picture picture, float width)
    {
        camera = Node.GetAbove<Diorama>()!;
        lift = width * 0.8f;
        Sprite = Make.Sprite(camera.Node, picture, width, facesCamera: true);
    }

    protected override void OnLateFrame() =>
        Sprite.Node.Position = Node.WorldPosition + Vector3.Normalize(camera.CameraPosition - Node.WorldPosition) * lift;
}
