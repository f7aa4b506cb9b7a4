using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>Shows a figure in a canvas box of its own, always wholly in view however it is turned.</summary>
public sealed class FigureView : Component
{
    private MeshView view = null!;

    /// <summary>Turned by the child or by the game; the figure's middle is its origin.</summary>
    public Node Figure => view.Node;

    public Diorama Diorama { get; private set; } = null!;

    public Colour Colour
    {
        get => view.Colour;
        set => view.Colour = value;
    }

    /// <param name="angles">Where the camera looks from: (30, -35, 0) sees top, front and right side.</param>
    public static FigureView Create(Node parent, Vector2 size, Vector2 at, Vector3 angles)
    {
        var diorama = Make.Space(parent, size, at, angles);
        return diorama.Node.Add(new FigureView { Diorama = diorama, view = Make.Cubes(diorama.Node, Meshes.Cube, Colour.Clear) });
    }

    /// <summary>Unturned and as large as it can be. Figures that are compared must be framed alike afterwards: see <see cref="Frame"/>.</summary>
    public void Show(CubeFigure figure, Colour colour)
    {
        view.Mesh = CubeMesh.Build(figure);
        Colour = colour;
        Figure.Rotation = Quaternion.Identity;
        Figure.Zoom = 1;
        Frame(figure.Radius);
    }

    /// <summary>Puts the camera where a ball of this radius about the origin fits the box.</summary>
    public void Frame(float radius)
    {
        var narrow = MathF.Min(1, Node.Size.X / MathF.Max(Node.Size.Y, 1));
        var distance = radius / MathF.Sin(Diorama.FieldOfView * narrow / 2 * MathF.PI / 180);
        Diorama.CameraPosition = Vector3.Transform(new Vector3(0, 0, -distance), Turns.FromAngles(Diorama.CameraAngles));
        Diorama.Near = MathF.Max(0.1f, distance - radius * 2);
        Diorama.Far = distance + radius * 2;
    }
}
