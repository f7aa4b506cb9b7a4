using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>Shows a figure in a canvas box of its own, always wholly in view however it is turned.</summary>
public sealed class FigureView : Component
{
    private const float FieldOfView = 22;

    private MeshView view = null!;

    /// <summary>Turned by the child or by the game; the figure's middle is its origin.</summary>
    public Node Figure { get; private set; } = null!;

    public Diorama Diorama { get; private set; } = null!;

    public Colour Colour { get => view.Colour; set => view.Colour = value; }

    /// <param name="angles">Where the camera looks from: (30, -35, 0) sees top, front and right side.</param>
    public static FigureView Create(Node parent, Vector2 size, Vector2 at, Vector3 angles)
    {
        var node = Make.Box(parent, "figure view", size, at);
        var shown = node.Add<FigureView>();
        shown.Diorama.CameraAngles = angles;
        return shown;
    }

    public void Show(CubeFigure figure, Colour colour)
    {
        view.Mesh = CubeMesh.Build(figure);
        Colour = colour;
        var size = (figure.Max - figure.Min).Centre + Vector3.One;
        Frame(size.Length() / 2);
    }

    /// <summary>Puts the camera where a ball of this radius about the origin fits the box.</summary>
    public void Frame(float radius)
    {
        var narrow = MathF.Min(1, Node.Size.X / MathF.Max(Node.Size.Y, 1));
        var distance = radius * 1.04f / MathF.Sin(FieldOfView * narrow / 2 * MathF.PI / 180);
        Diorama.CameraPosition = Vector3.Transform(new Vector3(0, 0, -distance), Turns.FromAngles(Diorama.CameraAngles));
        (Diorama.Near, Diorama.Far) = (MathF.Max(0.1f, distance - radius * 2), distance + radius * 2);
    }

    protected override void OnCreated()
    {
        Diorama = Node.Add<Diorama>(stage => stage.FieldOfView = FieldOfView);
        Figure = new Node("figure", Node);
        view = Figure.Add<MeshView>();
    }
}

/// <summary>The finger turns a figure, as if it lay on a ball.</summary>
public sealed class DragTurn : Component, IDragWhole
{
    public Node Target { get; set; } = null!;

    /// <summary>For each canvas unit of the finger's way.</summary>
    public float DegreesPerUnit { get; set; } = 0.3f;
    public bool Horizontal { get; set; } = true;
    public bool Vertical { get; set; } = true;

    /// <summary>From the camera's view to the target's space: turns follow what the child sees.</summary>
    public Func<Quaternion> ViewTurn { get; set; } = () => Quaternion.Identity;

    public void OnDragWhole(PointerEvent e)
    {
        var view = ViewTurn();
        var across = Horizontal ? Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitY, view), -e.Delta.X * DegreesPerUnit * MathF.PI / 180) : Quaternion.Identity;
        var down = Vertical ? Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitX, view), e.Delta.Y * DegreesPerUnit * MathF.PI / 180) : Quaternion.Identity;
        Target.Rotation = Quaternion.Normalize(across * down * Target.Rotation);
    }
}
