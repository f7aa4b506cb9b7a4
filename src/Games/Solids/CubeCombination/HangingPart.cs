/*
 * Hangs a cube figure on a rope above its landing place, with a column for each cube of the
 * puzzle's shadows. The constructor builds the nodes and then calls Hang, which sets the height
 * and fits the columns to it. MoveCubes lowers the part step by step through Hang, while Drop
 * hides the columns and sends the part straight to height 0.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeCombination;

/// <summary>The part on the crane's rope, and the columns of shadow that tell where it will come down.</summary>
public sealed class HangingPart
{
    public const float StartHeight = 2.5f;

    private const int Steps = 25;
    private const float RopeLength = 30,
        ShadowBottom = -0.5f,
        ShadowWidth = 0.99f;

    private static readonly Colour Shade = Colour.Hex("#2b3f8f").WithAlpha(0.2f),
        Magnet = Colour.Hex("#ff6b6b");

    private readonly Node shadowArea,
        rope;
    private readonly List<(Node Column, Cube Below)> shadowCubes;

    public HangingPart(Node parent, CubeCombinationPuzzle puzzle, Colour colour)
    {
        Node = new Node("part", parent);
        Cubes = CubeScene.Add(Node, puzzle.Part, colour).Node;
        // The rope holds a cube of the top layer, so that it runs through no other cube, and of
        // those the one nearest to the middle.
        var held = puzzle
            .Part.Cubes.Where(cube => cube.Y == puzzle.Part.Max.Y)
            .MinBy(cube => Vector3.Distance(cube.Centre, puzzle.Part.Middle));
        rope = Make.Solid(Node, Rope(), Colour.White, held.Centre + Vector3.UnitY / 2).Node;
        shadowArea = new Node("shadows", parent);
        shadowCubes = [.. puzzle.Shadows.Select(cube => (Make.Solid(shadowArea, Meshes.Cube, Shade).Node, cube))];
        Hang(StartHeight);
    }

    /// <summary>Its height is that above the landing place.</summary>
    public Node Node { get; }

    public Node Cubes { get; }

    /// <summary>A step each second, until it rests in its place.</summary>
    public async Task MoveCubes()
    {
        // Each step is 2.5 / 25 = 0.1 high: the part hangs at 2.4 after the first second and at 0
        // after the 25th.
        for (var left = Steps - 1; left >= 0; left--)
        {
            await Wait.Seconds(1);
            Hang(StartHeight * left / Steps);
        }
    }

    public async Task Drop()
    {
        shadowArea.SetActive(false);
        // Not awaited: the task ends with the landing after 0.5 seconds, while the rope is still
        // rising.
        rope.MoveBy(Vector3.UnitY * RopeLength / 2, 1).Ease(Ease.InQuad);
        await Node.MoveYTo(0, 0.5f).Ease(Ease.OutExpo);
    }

    private static Mesh Rope()
    {
        var builder = new MeshBuilder { Colour = Magnet };
        builder.Turned([new(0, 0), new(0.26f, 0), new(0.26f, 0.08f), new(0.16f, 0.2f), new(0, 0.24f)], Matrix4x4.Identity);
        builder.Outline(Make.Ink, 0.025f);
        builder.Colour = Make.Ink;
        return builder.Rod(Vector3.Zero, Vector3.UnitY * RopeLength, 0.06f).Build();
    }

    private void Hang(float height)
    {
        Node.Y = height;
        foreach (var (column, below) in shadowCubes)
        {
            // For a shadow cube with Y 0, height 2.5 gives a top of 2.1 and a column 2.6 tall
            // around 0.8; height 0 leaves a slab 0.1 tall.
            var top = below.Y + height - 0.4f;
            column.Position = new Vector3(below.X, (top + ShadowBottom) / 2, below.Z);
            column.Scale = new Vector3(ShadowWidth, top - ShadowBottom, ShadowWidth);
        }
    }
}
