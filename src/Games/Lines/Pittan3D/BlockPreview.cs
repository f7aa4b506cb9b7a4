using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Pittan3D;

/// <summary>The model on its turntable. At rest it is seen exactly as it is drawn on the slanted paper; the edges to be drawn are the dark ones.</summary>
public sealed class BlockPreview : Component
{
    private const float DegreesPerSecond = 25,
        EdgeWidth = 0.075f,
        PlateHeight = 0.14f,
        PlateRim = 0.2f,
        Air = 1.06f;
    private const int Studs = 12;

    /// <summary>Down the long diagonal of a cube, so that its three faces look alike.</summary>
    private static readonly Vector3 CameraAngles = new(35.264f, -45, 0);

    private static readonly Colour PlateColour = Colour.Hex("#fff1cf"),
        StudColour = Colour.Hex("#ffc23e");
    private static readonly Cube[] Axes = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)];

    private Diorama space = null!;
    private Node? preview3DBlock;
    private MeshView surface = null!;
    private bool isRotating;

    public Node PreviewPlatform { get; private set; } = null!;

    /// <summary>Of the block that is shown.</summary>
    public Pittan3DPreviewCameraController Orbit { get; private set; } = null!;

    /// <summary>A block that is there already stays, and only takes the colour.</summary>
    public void SpawnPreview(string name, Colour colour, bool rotates)
    {
        isRotating = rotates;
        PreviewPlatform.Rotation = Quaternion.Identity;
        if (preview3DBlock?.Name != name || !surface.Node.ActiveSelf)
            Build(name);
        surface.Colour = Colour.Lerp(colour, Colour.White, 0.3f);
    }

    /// <summary>For the level editor: shows the block's faces as one welded mesh, until the next <see cref="SpawnPreview"/>.</summary>
    public void ShowMerged()
    {
        if (!surface.Node.ActiveSelf)
            return;
        PreviewPlatform.Rotation = Quaternion.Identity;
        var tool = preview3DBlock!.Add(new Pittan3DTestMerge { mfs = [surface], previewMaterial = surface.Colour });
        var mesh = tool.Combine();
        tool.Merged!.Mesh = Pittan3DTestMerge.AutoWeld(mesh, tool.threshold, tool.bucketstep);
    }

    protected override void OnCreated()
    {
        space = Make.Space(Node, Node.Size, Vector2.Zero, CameraAngles, fieldOfView: 0);
        PreviewPlatform = new Node("platform", space.Node);
    }

    protected override void OnFixedStep()
    {
        if (isRotating)
            PreviewPlatform.Angles += new Vector3(0, DegreesPerSecond * GameTime.FixedStep, 0);
    }

    private void Build(string name)
    {
        PreviewPlatform.DestroyChildren();
        preview3DBlock = new Node(name, PreviewPlatform);
        var block = Blocks.Get(name);
        var radius = block.Cubes.Max(cube =>
            ((Vector3.Abs(cube.Centre - block.Middle) + new Vector3(0.5f)) with { Y = 0 }).Length()
        );
        var middle = new Vector3(0, block.Size.Y / 2f, 0);
        surface = Make.Solid(preview3DBlock, CubeMesh.Build(block), Colour.White, middle);
        surface.Texture = GameArt.Get(this, "surface_tint");
        Make.Solid(preview3DBlock, Edges(block), Make.Ink, middle).Lit = false;
        Make.Solid(preview3DBlock, Plate(radius + PlateRim), Colour.White);
        Frame(radius, block.Size.Y);
    }

    /// <summary>A rod wherever the surface bends: of the four places around an edge one or three hold a cube, or two opposite ones.</summary>
    private static Mesh Edges(CubeFigure block)
    {
        var builder = new MeshBuilder();
        for (var axis = 0; axis < Axes.Length; axis++)
        {
            var (along, one, other) = (Axes[axis], Axes[(axis + 1) % 3], Axes[(axis + 2) % 3]);
            foreach (
                var first in block
                    .Cubes.SelectMany(cube => new[] { cube, cube - one, cube - other, cube - one - other })
                    .Distinct()
            )
            {
                var (a, b, c, d) = (
                    block.Has(first),
                    block.Has(first + one),
                    block.Has(first + one + other),
                    block.Has(first + other)
                );
                if (a == b && c == d || a == d && b == c)
                    continue;
                var middle = first.Centre + (one + other).Centre / 2 - block.Middle;
                var (from, to) = (middle - along.Centre / 2, middle + along.Centre / 2);
                builder
                    .Rod(from, to, EdgeWidth)
                    .Ball(from, new Vector3(EdgeWidth / 2), 6)
                    .Ball(to, new Vector3(EdgeWidth / 2), 6);
            }
        }
        return builder.Build();
    }

    /// <summary>Its studs show that it is the table that turns.</summary>
    private static Mesh Plate(float radius)
    {
        const float Top = -EdgeWidth / 2;
        var builder = new MeshBuilder { Colour = PlateColour };
        builder.Turned([new(radius, Top), new(0, Top)], Matrix4x4.Identity, 48);
        builder.Colour = StudColour;
        builder.Turned([new(radius, Top - PlateHeight), new(radius, Top)], Matrix4x4.Identity, 48);
        for (var stud = 0; stud < Studs; stud++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * stud / Studs);
            builder.Ball(
                new Vector3(cos, 0, sin) * (radius - PlateRim * 0.6f) + Top * Vector3.UnitY,
                new Vector3(0.06f, 0.02f, 0.06f),
                8
            );
        }
        return builder.Build();
    }

    /// <summary>So that plate and block stay in view all the way round.</summary>
    private void Frame(float radius, float height)
    {
        const float Distance = 20,
            LeastView = 2.5f;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(CameraAngles.X));
        var top = height * cos + radius * sin;
        var bottom = -(radius + PlateRim) * sin - PlateHeight;
        space.ViewHeight =
            MathF.Max(MathF.Max(LeastView, top - bottom), (radius + PlateRim) * 2 * Node.Size.Y / Node.Size.X) * Air;
        space.CameraPosition = Vector3.Transform(new Vector3(0, (top + bottom) / 2, -Distance), Turns.FromAngles(CameraAngles));
        space.CameraAngles = CameraAngles;
        Orbit = new Pittan3DPreviewCameraController(space, lookAtTarget: new Vector3(0, (top + bottom) / 2 / cos, 0));
    }
}
