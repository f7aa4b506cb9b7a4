namespace Games.WaterMaze;

/// <summary>The kitten's body. High water brings the rafts, closes the ladders, and keeps it from stepping off an edge.</summary>
public sealed class WaterMazeWalker : WalkerBody
{
    private readonly Terrain low,
        high;

    public WaterMazeWalker(WaterMazeStage stage)
        : base(
            stage.Terrain(isUpwater: false),
            StartOf(stage),
            cell => stage[cell] is WaterMazeStage.Crystal or WaterMazeStage.Goal
        )
    {
        low = Terrain;
        high = stage.Terrain(isUpwater: true);
    }

    public bool IsUpwater
    {
        get => Terrain == high;
        set => (Terrain, DropsFromEdges) = (value ? high : low, !value);
    }

    private static Vector3 StartOf(WaterMazeStage stage)
    {
        var start = stage.Start.Cell;
        var hasTwoCells = start == stage.Grid.Count - 2 && !stage.IsBlock(start - 1);
        return stage.At(start) - (hasTwoCells ? Vector3.UnitX / 2 : default);
    }
}
