/*
 * Builds the meshes of a stage below its node, so that they turn with it. All rods and joints go
 * into one outlined mesh, while the box around them is made of a mesh of edges and a mesh of
 * walls, both unlit and centred on the cube.
 */
using Brelvox.Engine.Space;

namespace Games.LadybugMaze;

/// <summary>The look of a stage: rods in three colours in a box of glass. A rod is one unit long.</summary>
public static class RodCube
{
    private const float EdgeWidth = 0.018f;

    /// <summary>With fewer, rods and joints meet in jagged lines.</summary>
    private const int Sides = 20;

    private static readonly Colour[] lineMaterial = [Colour.Hex("#ff9a3d"), Colour.Hex("#45c655"), Colour.Hex("#4aa3ff")];
    private static readonly Colour Joint = Colour.Hex("#fff3d6"),
        Edge = Colour.Hex("#4f9fb2").WithAlpha(0.5f);
    private static readonly Colour[] Glass = [Colour.Hex("#e3f4fb"), Colour.Hex("#f4fcff"), Colour.Hex("#d5edf7")];

    public static void Build(Node stageParent, RodStage stage)
    {
        var width = 0.085f + 0.012f * stage.Masu;
        var rods = new MeshBuilder();
        foreach (var rod in stage.Rods)
        {
            // Directions count from 1, so direction 2 takes the colour at index 1.
            rods.Colour = lineMaterial[rod.Direction - 1];
            rods.Rod(rod.From.Centre, rod.To.Centre, width, Sides);
        }
        rods.Colour = Joint;
        // Rods that meet share a point, and Distinct leaves one ball there.
        foreach (var point in stage.Rods.SelectMany(rod => new[] { rod.From, rod.To }).Distinct())
            rods.Ball(point.Centre, new Vector3(width * 0.8f), Sides);
        // The editor can tap every rod away, which leaves nothing to build.
        if (stage.Rods.Count > 0)
            Make.Solid(stageParent, rods.Outline(Make.Ink, width / 6).Build(), Colour.White);

        // The box stands off the lattice by one rod width on each side: for 2 cells the width is
        // 0.109 and the side 2.218.
        var side = stage.Masu + width * 2;
        var edges = new MeshBuilder();
        // The middle of a cube of one cell is (-0.5, 0.5, -0.5). Moving its edges by the opposite
        // centres them on zero, so that scaling by side grows them evenly.
        var toMiddle = -(stage with { Masu = 1 }).Center;
        foreach (var edge in Rod.All(1))
            edges.Rod((edge.From.Centre + toMiddle) * side, (edge.To.Centre + toMiddle) * side, EdgeWidth * MathF.Sqrt(side));
        Make.Solid(stageParent, edges.Build(), Edge, stage.Center).Lit = false;
        // Turned inside out, the box shows only its far walls, and so veils no rod.
        Make.Solid(stageParent, FarWalls(side / 2), Colour.White, stage.Center).Lit = false;
    }

    private static Mesh FarWalls(float half)
    {
        var walls = new MeshBuilder();
        Vector3[] axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
        for (var i = 0; i < axes.Length; i++)
        {
            walls.Colour = Glass[i];
            foreach (var side in (float[])[half, -half])
            {
                // b takes its sign from side, which reverses the order of the corners for the
                // opposite wall, so both walls of a pair face inwards.
                var (middle, a, b) = (axes[i] * side, axes[(i + 1) % 3] * half, axes[(i + 2) % 3] * side);
                walls.Face(middle - a - b, middle - a + b, middle + a + b, middle + a - b);
            }
        }
        return walls.Build();
    }
}
