using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Rolling;

/// <summary>The pieces that the games with a rolling cube are built from. A cell is one unit wide, and the cube rolls at height 0.</summary>
public static class RollingArt
{
    /// <summary>From the cube's floor down to what the tiles lie on.</summary>
    public const float TileDepth = 0.17f;

    public const float OutlineWidth = 0.02f;

    /// <summary>Half the edge of a cube's body: with its outline it fills a cell.</summary>
    public const float CubeHalf = 0.5f - OutlineWidth;

    private const string Folder = "Games/Solids/Rolling";
    private const float TileHalf = 0.455f,
        TileTop = -0.015f,
        PaintHeight = -0.008f;

    private static readonly Mesh TileMesh = new MeshBuilder()
        .RoundedBox(
            new Vector3(-TileHalf, OutlineWidth - TileDepth, -TileHalf),
            new Vector3(TileHalf, TileTop, TileHalf),
            new Vector3(0.11f, 0.04f, 0.11f)
        )
        .Outline(Make.Ink, OutlineWidth)
        .Build();

    /// <summary>A cube comes down on its next side.</summary>
    public static SoundClip? Thud => field ??= SoundClip.FromFile(Path.Combine(Content.Root, Folder, "sounds/thud.txt"));

    public static Picture Get(string name) => Pictures.Get($"{Folder}/art/{name}");

    public static MeshView Tile(Node parent, Vector3 at, Colour colour) => Make.Solid(parent, TileMesh, colour, at);

    /// <summary>A picture that lies on the tiles, its top away from the viewer.</summary>
    public static MeshView Paint(Node parent, Picture picture, float width, Vector3 at = default)
    {
        var paint = Make.Sprite(parent, picture, width, at with { Y = at.Y + PaintHeight });
        paint.Node.Rotation = RollingCube.Facing(Face.Top).ToQuaternion();
        return paint;
    }

    /// <summary>A picture on one side of a cube. It can be seen from inside too, mirrored as through glass.</summary>
    public static MeshView Sticker(Node cube, Picture picture, Face face, float width)
    {
        var sticker = Make.Sprite(cube, picture, width, RollingCube.WayOf(face).Centre * (CubeHalf + 0.004f));
        sticker.Node.Rotation = RollingCube.Facing(face).ToQuaternion();
        sticker.DoubleSided = true;
        return sticker;
    }
}
