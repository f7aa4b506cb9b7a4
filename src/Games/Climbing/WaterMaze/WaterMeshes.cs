using static Games.Kit.StageMeshes;

namespace Games.WaterMaze;

/// <summary>What the water garden has beyond the <see cref="StageMeshes"/>.</summary>
public static class WaterMeshes
{
    private const float WaterLevel = StageSpace.BlockHeight - 0.12f;

    private static readonly Colour Rock = Colour.Hex("#cfd6e6"),
        Gate = Colour.Hex("#ff6b6b");

    /// <summary>At its full height; the near row shows it from the side, as through glass.</summary>
    public static Mesh Water(WaterMazeStage stage) =>
        Each(
            stage.Grid.Cells.Where(cell => !stage.IsBlock(cell)),
            (mesh, cell) =>
            {
                mesh.Ground(stage.At(cell) with { Y = WaterLevel });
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
                var middle = stage.TopOf(cell) + side.InSpace() * 0.5f + new Vector3(0, 0.2f, 0);
                mesh.Colour = Gate;
                mesh.Rod(middle - side.Across() * 0.42f, middle + side.Across() * 0.42f, 0.13f).Outline(Make.Ink, 0.02f);
            }
        );

    public static Mesh Stones(WaterMazeStage stage) =>
        Each(
            stage.All(WaterMazeStage.Stone),
            (mesh, cell) =>
            {
                mesh.Colour = Rock;
                mesh.Ball(stage.TopOf(cell) + new Vector3(0, 0.08f, 0), new Vector3(0.38f, 0.26f, 0.34f), 14)
                    .Outline(Make.Ink, 0.025f);
            }
        );
}
