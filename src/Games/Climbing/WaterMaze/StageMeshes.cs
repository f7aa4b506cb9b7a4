/*
 * Turns a WaterMazeStage into the separate meshes of ground, blocks, water, gates and fittings,
 * all placed through StageSpace, where x is the column and z the negative row. Most go through
 * Each, which runs one drawing step per chosen cell on a shared builder. The builder's Colour
 * applies to what is added after it, so it is set before each group of shapes. What is drawn here
 * only resembles the obstacles in StageSpace; a change to one does not move the other.
 */
using Brelvox.Engine.Space;

namespace Games.WaterMaze;

/// <summary>The meshes of a stage. The camera looks straight from the front and from above, so tops and near sides are all that tiles need.</summary>
public static class StageMeshes
{
    /// <summary>
    /// Water stands at 0.9 - 0.12 = 0.78, a little below the tops of the blocks.
    /// </summary>
    public const float WaterLevel = StageSpace.BlockHeight - 0.12f,
        RimWidth = 0.3f,
        BaseDepth = 0.45f;

    private const float Height = StageSpace.BlockHeight;

    private static readonly Colour Hedge = Colour.Hex("#3fae5a"),
        Rock = Colour.Hex("#cfd6e6"),
        Rung = Colour.Hex("#ffd34d"),
        Gate = Colour.Hex("#ff6b6b");

    /// <summary>A level face of a cell's length.</summary>
    public static void Ground(this MeshBuilder mesh, Vector3 at, float halfDepth = 0.5f) =>
        mesh.Face(
            at + new Vector3(-0.5f, 0, -halfDepth),
            at + new Vector3(-0.5f, 0, halfDepth),
            at + new Vector3(0.5f, 0, halfDepth),
            at + new Vector3(0.5f, 0, -halfDepth)
        );

    /// <summary>The ground, darker under the bridges.</summary>
    public static Mesh Floor(WaterMazeStage stage)
    {
        // Every piece that is not a raft counts as a bridge and darkens the cells it spans.
        var shaded = stage.Pieces.Where(piece => !piece.IsRaft).SelectMany(piece => piece.Cells).ToHashSet();
        var mesh = new MeshBuilder();
        foreach (var cell in stage.Grid.Cells.Where(cell => !stage.IsBlock(cell)))
        {
            // The bridge test comes first, so shaded cells lose the faint chequer of the others.
            mesh.Colour = MazeColours.Shade(
                Colour.White,
                shaded.Contains(cell) ? 0.22f
                    : stage.Grid.IsEven(cell) ? 0
                    : 0.015f
            );
            mesh.Ground(stage.At(cell));
        }
        return mesh.Build();
    }

    public static Mesh BlockTops(WaterMazeStage stage) =>
        Each(stage.Grid.Cells.Where(stage.IsBlock), (mesh, cell) => mesh.Ground(stage.TopOf(cell)));

    /// <summary>
    /// Each block gets its near face, even where another block stands right in front of it.
    /// </summary>
    public static Mesh BlockSides(WaterMazeStage stage) =>
        Each(stage.Grid.Cells.Where(stage.IsBlock), (mesh, cell) => NearSide(mesh, stage.At(cell), Height));

    /// <summary>At its full height; the near row shows it from the side, as through glass.</summary>
    public static Mesh Water(WaterMazeStage stage) =>
        Each(
            stage.Grid.Cells.Where(cell => !stage.IsBlock(cell)),
            (mesh, cell) =>
            {
                mesh.Ground(stage.At(cell) with { Y = WaterLevel });
                // Only the row nearest the camera has no cell below it; further back, the side
                // would be hidden by water or a block.
                if (stage.Grid.Next(cell, Direction.Down) is null)
                    NearSide(mesh, stage.At(cell), WaterLevel);
            }
        );

    /// <summary>The bars that close the ladders at high water.</summary>
    public static Mesh Gates(WaterMazeStage stage) =>
        Each(
            stage.All(WaterMazeStage.Ladder),
            (mesh, cell) =>
            {
                var side = stage.LadderSide(cell);
                // On the edge between ladder and block, 0.2 above the block's top. The bar is 0.84
                // long, so it stays within its cell; the obstacle that really stops a walker there
                // is the high-tide barrier in StageSpace.
                var middle = stage.TopOf(cell) + side.InSpace() * 0.5f + new Vector3(0, 0.2f, 0);
                mesh.Colour = Gate;
                mesh.Rod(middle - side.Across() * 0.42f, middle + side.Across() * 0.42f, 0.13f).Outline(Make.Ink, 0.02f);
            }
        );

    /// <summary>Basin, ladders, stones, and a hedge wherever a block has a barrier.</summary>
    public static Mesh Fittings(WaterMazeStage stage, Colour basin)
    {
        var mesh = new MeshBuilder { Colour = basin };
        AddBasin(mesh, stage);
        mesh.Colour = Rung;
        foreach (var cell in stage.All(WaterMazeStage.Ladder))
            AddLadder(mesh, stage.At(cell), stage.LadderSide(cell));
        mesh.Colour = Rock;
        // The ball's centre is just 0.08 above the block, so its lower part sinks in. It is
        // smaller than the cell, though the stone's obstacle takes the whole block.
        foreach (var cell in stage.All(WaterMazeStage.Stone))
            mesh.Ball(stage.TopOf(cell) + new Vector3(0, 0.08f, 0), new Vector3(0.38f, 0.26f, 0.34f), 14);
        // Called while the mesh holds basin, ladders and stones, before the hedges are added.
        mesh.Outline(Make.Ink, 0.025f);
        mesh.Colour = Hedge;
        foreach (var cell in stage.Grid.Cells)
        {
            foreach (var side in Ways.All.Where(side => stage.HasBarrier(cell, side)))
            {
                // A hedge is one cell long, 0.1 thick and 0.13 high, reaching from 0.41 to 0.51
                // from the cell's middle, a hair over the edge.
                var inner = stage.TopOf(cell) + side.InSpace() * 0.41f - side.Across() / 2;
                var outer = stage.TopOf(cell) + side.InSpace() * 0.51f + side.Across() / 2 + new Vector3(0, 0.13f, 0);
                // For sides that point along a negative axis, outer has the smaller coordinate: to
                // the left, x runs from -0.41 to -0.51. Min and Max put the corners in order.
                mesh.Box(Vector3.Min(inner, outer), Vector3.Max(inner, outer));
            }
        }
        return mesh.Build();
    }

    /// <summary>The box around everything.</summary>
    public static (Vector3 Min, Vector3 Max) Bounds(WaterMazeStage stage) =>
        (
            new Vector3(-0.5f - RimWidth, -BaseDepth, 0.45f - stage.Grid.Rows),
            new Vector3(stage.Grid.Columns - 0.5f + RimWidth, Height, 0.5f + RimWidth)
        );

    /// <summary>
    /// Sets no colour itself, so a step that needs one must set it, as Gates does.
    /// </summary>
    private static Mesh Each(IEnumerable<int> cells, Action<MeshBuilder, int> add)
    {
        var mesh = new MeshBuilder();
        foreach (var cell in cells)
            add(mesh, cell);
        return mesh.Build();
    }

    /// <summary>
    /// The face stands on the cell's edge towards the camera, at z - 0.5, and rises from the height
    /// of the given point.
    /// </summary>
    private static void NearSide(MeshBuilder mesh, Vector3 at, float height) =>
        mesh.Face(
            at + new Vector3(-0.5f, 0, -0.5f),
            at + new Vector3(-0.5f, height, -0.5f),
            at + new Vector3(0.5f, height, -0.5f),
            at + new Vector3(0.5f, 0, -0.5f)
        );

    private static void AddBasin(MeshBuilder mesh, WaterMazeStage stage)
    {
        var (min, max) = Bounds(stage);
        var round = new Vector3(0.1f);
        // The front rim stays 0.02 below the ground, so that the near row and the side of its
        // water remain in view; the other three rise to the blocks' height. With 5 rows it runs
        // from z = -4.55 to -4.25, under the near row, whose edge is at -4.5.
        mesh.RoundedBox(min, max with { Y = -0.02f, Z = min.Z + RimWidth }, round);
        mesh.RoundedBox(min, max with { X = min.X + RimWidth }, round);
        mesh.RoundedBox(min with { X = max.X - RimWidth }, max, round);
        mesh.RoundedBox(min with { Z = max.Z - RimWidth }, max, round);
    }

    private static void AddLadder(MeshBuilder mesh, Vector3 at, Direction side)
    {
        const int Rungs = 3;
        // The ladder leans: its foot is 0.2 from the cell's middle on the side away from the
        // block, its head at the block's edge and 0.1 above the top.
        var foot = at - side.InSpace() * 0.2f;
        var head = at + side.InSpace() * 0.5f + new Vector3(0, Height + 0.1f, 0);
        var across = side.Across() * 0.25f;
        mesh.Rod(foot - across, head - across, 0.11f, 6).Rod(foot + across, head + across, 0.11f, 6);
        for (var rung = 0; rung < Rungs; rung++)
        {
            // The half keeps rungs off both ends: they sit at 1/6, 1/2 and 5/6 of the way up.
            var middle = Vector3.Lerp(foot, head, (rung + 0.5f) / Rungs);
            mesh.Rod(middle - across, middle + across, 0.08f, 6);
        }
    }
}
