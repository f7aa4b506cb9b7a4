using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.ShadowPicture;

/// <summary>Shows a stack in a box of its own, without perspective: as a shadow, or in the light.</summary>
public sealed class StackView
{
    private const float Distance = 30;

    private readonly Diorama space;
    private readonly MeshView view;
    private readonly Picture? faces;

    public StackView(Node parent, Vector2 size, Vector2 at = default)
    {
        space = Make.Space(parent, size, at, Vector3.Zero, fieldOfView: 0);
        space.CameraPosition = new Vector3(0, 0, -Distance);
        view = Make.Cubes(space.Node, Meshes.Cube, Colour.White);
        faces = view.Texture;
        Clear();
    }

    public Node Figure => view.Node;

    /// <summary>The height of view that a stack needs in this box when it is turned so.</summary>
    public float HeightFor(CubeStack stack, Vector3 angles)
    {
        var size = SeenBox(stack, angles).Size;
        return MathF.Max(size.Y, size.X * space.Node.Size.Y / space.Node.Size.X);
    }

    public void Clear() => view.Mesh = null;

    /// <summary>In its colours, turned, and in the middle of the box.</summary>
    public void ShowLit(CubeStack stack, Colour colour, Vector3 angles, float viewHeight)
    {
        Build(stack, height => CubeColours.AtHeight(colour, height), viewHeight);
        Figure.Angles = angles;
        Figure.Position = new Vector3(-SeenBox(stack, angles).Centre, 0);
        LightUp();
    }

    /// <summary>Nothing but its outline, which stays in the box however it is turned.</summary>
    public void ShowShadow(CubeStack stack, Colour colour, float viewHeight)
    {
        Build(stack, _ => colour, viewHeight);
        view.Colour = new Colour(0.2f, 0.17f, 0.36f);
        view.Texture = null;
        view.Lit = false;
    }

    public void LightUp()
    {
        view.Colour = Colour.White;
        view.Texture = faces;
        view.Lit = true;
    }

    private static Area SeenBox(CubeStack stack, Vector3 angles)
    {
        var turn = Turns.FromAngles(angles);
        return Area.Around(
            from place in stack.Places.DefaultIfEmpty()
            from corner in Meshes.Cube.Positions
            select Vector3.Transform(place + corner, turn).AsVector2()
        );
    }

    private void Build(CubeStack stack, Func<float, Colour> colourAtHeight, float viewHeight)
    {
        var builder = new MeshBuilder();
        var top = stack.Places.Select(place => MathF.Abs(place.Y)).Append(0.5f).Max();
        foreach (var place in stack.Places)
        {
            builder.Colour = colourAtHeight((place.Y + top) / (2 * top));
            builder.Box(place - new Vector3(0.5f), place + new Vector3(0.5f));
        }
        view.Mesh = builder.Build();
        space.ViewHeight = viewHeight;
    }
}
