using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A low stand whose top is at height 0. A figure stands on its middle, over a chequered floor that helps to tell front from back.</summary>
public sealed class Plinth
{
    /// <summary>Every figure is scaled to fit a cube with edges this long.</summary>
    public const float Room = 3;

    public const float HalfWidth = Room / 2 + 0.3f;

    private const float LargestCube = 1.25f,
        FloorLift = 0.01f;

    private static readonly Colour LightCell = Colour.Hex("#fffaf0"),
        DarkCell = Colour.Hex("#ecd3ac"),
        RimShade = new(0.85f, 0.72f, 0.62f);

    private readonly MeshView floor;

    public Plinth(Node space, Colour colour, float height)
    {
        var stand = new MeshBuilder { Colour = colour }
            .RoundedBox(
                new Vector3(-HalfWidth, -height, -HalfWidth),
                new Vector3(HalfWidth, 0, HalfWidth),
                new Vector3(0.25f, 0.1f, 0.25f)
            )
            .Outline(colour * RimShade, 0.06f);
        Node = Make.Solid(space, stand.Build(), Colour.White).Node;
        floor = Make.Solid(Node, Meshes.Square, Colour.Clear, Vector3.UnitY * FloorLift);
        floor.Lit = false;
        Figure = Make.Cubes(space, Meshes.Cube, Colour.Clear);
    }

    /// <summary>The stand without the figure.</summary>
    public Node Node { get; }

    /// <summary>Its origin is its middle, and its zoom the size of a cube.</summary>
    public MeshView Figure { get; }

    /// <param name="figure">Its layer 0 lies on the floor. Null leaves the stand empty.</param>
    public void Show(CubeFigure? figure, Colour colour)
    {
        Figure.Colour = figure is null ? Colour.Clear : colour;
        floor.Colour = figure is null ? Colour.Clear : Colour.White;
        if (figure is null)
            return;
        var ground = Math.Min(0, figure.Min.Y);
        var size = MathF.Min(LargestCube, Room / Math.Max(figure.Max.Y - ground + 1, Math.Max(figure.Size.X, figure.Size.Z)));
        Figure.Mesh = CubeMesh.Build(figure);
        Figure.Node.Position = new Vector3(0, (figure.Middle.Y - ground + 0.5f) * size, 0);
        Figure.Node.Rotation = Quaternion.Identity;
        Figure.Node.Zoom = floor.Node.Zoom = size;
        floor.Mesh = Chequers(figure.Size.X, figure.Size.Z);
    }

    internal static Mesh Chequers(int columns, int rows)
    {
        var builder = new MeshBuilder();
        for (var x = 0; x < columns; x++)
        {
            for (var z = 0; z < rows; z++)
            {
                var corner = new Vector3(x - columns / 2f, 0, z - rows / 2f);
                builder.Colour = (x + z) % 2 == 0 ? DarkCell : LightCell;
                builder.Face(corner, corner + Vector3.UnitZ, corner + new Vector3(1, 0, 1), corner + Vector3.UnitX);
            }
        }
        return builder.Build();
    }
}
