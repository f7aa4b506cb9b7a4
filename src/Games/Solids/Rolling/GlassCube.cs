/*
 * Builds a see-through cube with outlined edges and a picture stuck on its front. Create hangs the
 * three pieces under one node, so that they move together, and keeps hold of the glass and the
 * stamp. Tint later changes the glass alone; the two meshes are static and shared by all cubes.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Rolling;

/// <summary>A cube with a stamp on its front. It is of glass, so that a child sees the stamp on whichever side it is, and the floor behind.</summary>
public sealed class GlassCube : Component
{
    private const float EdgeWidth = 0.045f,
        EdgeHalf = 0.46f,
        StampWidth = 0.9f,
        ClearAlpha = 0.17f,
        TintedAlpha = 0.5f;

    private static readonly Colour Clear = Colour.Hex("#e6f8ff");
    private static readonly Mesh Body = new MeshBuilder()
        .RoundedBox(new Vector3(-RollingArt.CubeHalf), new Vector3(RollingArt.CubeHalf), new Vector3(0.04f))
        .Build();
    private static readonly Mesh Edges = BuildEdges();

    private MeshView glass = null!;

    public MeshView Stamp { get; private set; } = null!;

    public static GlassCube Create(Node parent, Picture stamp)
    {
        var node = new Node("cube", parent);
        Make.Solid(node, Edges, Colour.White);
        var glass = Make.Solid(node, Body, Clear.WithAlpha(ClearAlpha));
        glass.SeeThrough = true;
        return node.Add(new GlassCube { glass = glass, Stamp = RollingArt.Sticker(node, stamp, Face.Front, StampWidth) });
    }

    /// <param name="colour">Null makes the glass clear again.</param>
    public void Tint(Colour? colour) => glass.Colour = colour?.WithAlpha(TintedAlpha) ?? Clear.WithAlpha(ClearAlpha);

    private static Mesh BuildEdges()
    {
        var builder = new MeshBuilder();
        // The bits of i pick the signs of x, y and z: 5 is binary 101 and gives (0.46, -0.46,
        // 0.46).
        var corners = Enumerable
            .Range(0, 8)
            .Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 * EdgeHalf - new Vector3(EdgeHalf))
            .ToList();
        foreach (var (i, corner) in corners.Index())
        {
            builder.Ball(corner, new Vector3(EdgeWidth * 0.85f), 10);
            // A rod starts only at the end whose bit is 0, so each of the 12 edges is built once,
            // not from both ends.
            foreach (var bit in (int[])[1, 2, 4])
                if ((i & bit) == 0)
                    builder.Rod(corner, corners[i | bit], EdgeWidth);
        }
        return builder.Outline(Make.Ink, 0.016f).Build();
    }
}
