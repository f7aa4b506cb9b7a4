using Brelvox.Engine.Space;

namespace Brelvox.UI;

public static partial class Make
{
    /// <summary>A window into space. Call <see cref="Diorama.Frame(Vector3, Vector3, float)"/> once it is known what stands in it.</summary>
    /// <param name="angles">Where the camera looks from: (30, -35, 0) sees top, front and right side.</param>
    /// <param name="fieldOfView">0 for an orthographic camera.</param>
    public static Diorama Space(Node parent, Vector2 size, Vector2 at, Vector3 angles, float fieldOfView = 22) =>
        Box(parent, "space", size, at).Add(new Diorama { CameraAngles = angles, FieldOfView = fieldOfView });

    public static MeshView Solid(Node parent, Mesh mesh, Colour colour, Vector3 at = default) =>
        new Node("solid", parent) { Position = at }.Add(new MeshView { Mesh = mesh, Colour = colour });

    /// <summary>A mesh of square faces, each with the rim that lets a child count cubes.</summary>
    public static MeshView Cubes(Node parent, Mesh mesh, Colour colour, Vector3 at = default)
    {
        var view = Solid(parent, mesh, colour, at);
        view.Texture = Art("panels/cube_face_tint");
        return view;
    }

    /// <summary>A flat picture in space that solid things can hide. It stands upright; turned by 90 about x it lies on the ground.</summary>
    public static MeshView Sprite(Node parent, Picture picture, float width, Vector3 at = default, bool facesCamera = false)
    {
        var node = new Node(picture.Name, parent)
        {
            Position = at,
            Scale = new Vector3(width, width * picture.Size.Y / picture.Size.X, width),
        };
        return node.Add(
            new MeshView
            {
                Mesh = Meshes.Square,
                Texture = picture,
                Lit = false,
                SeeThrough = true,
                FacesCamera = facesCamera,
            }
        );
    }
}
