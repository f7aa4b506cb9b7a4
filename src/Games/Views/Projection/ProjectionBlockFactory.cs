using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Projection;

/// <summary>The stack. Its place is that of its grid's origin, so it slides along z alone.</summary>
public sealed class ProjectionBlockFactory
{
    private static readonly ColourBands<Colour> cubeColors = new(
        (0, Colour.Hex("#7b9ad0")),
        (40, Colour.Hex("#7ace84")),
        (60, Colour.Hex("#fcd947")),
        (80, Colour.Hex("#ff6060"))
    );

    private readonly MeshView cubes;
    private LevelData level;

    public ProjectionBlockFactory(Node space)
    {
        Node = new Node("blocks", space);
        cubes = Make.Cubes(Node, Meshes.Cube, Colour.Clear);
        Marker = SpaceMarker.Over(cubes.Node);
    }

    public Node Node { get; }

    /// <summary>Stays over the stack on the canvas.</summary>
    public Node Marker { get; }

    public void CreateBoxes(LevelData shown)
    {
        level = shown;
        Paint([]);
        cubes.Colour = Colour.White;
        cubes.Node.Position = level.Stack.Middle;
        cubes.Node.Scale = Vector3.One;
        Node.Position = new Vector3(0, 0, -level.HolePosition.X);
    }

    /// <summary>Against the wall: the cubes that a tile stops change colour.</summary>
    public void Bump(IReadOnlyCollection<Cube> blocked)
    {
        Paint(blocked);
        cubes.Node.PunchScale(new Vector3(0.06f, 0.06f, -0.14f), 0.4f, 6);
    }

    private void Paint(IReadOnlyCollection<Cube> bumped)
    {
        var colour = cubeColors[level.sortingnum];
        cubes.Mesh = CubeMesh.Build(
            level.Stack,
            cube =>
                bumped.Contains(cube)
                    ? CubeColours.Bumped(colour)
                    : Colour.Lerp(colour, Colour.White, 0.13f * (cube.Y - level.HolePosition.Y))
        );
    }
}
