namespace Games.WaterMaze;

/// <summary>The kitten's body. High water brings the rafts, closes the ladders, and keeps it from stepping off an edge.</summary>
public sealed class WaterMazeWalker : WalkerBody
{
    private readonly Terrain low,
        high;

    public WaterMazeWalker(WaterMazeStage stage)
        : base(
            stage.Terrain(stage.Bridges),
            stage.StartPoint(),
            cell => stage[cell] is WaterMazeStage.Crystal or WaterMazeStage.Goal
        )
    {
        low = Terrain;
        high = stage.Terrain(stage.Pieces, laddersAreShut: true);
    }

    public bool IsUpwater
    {
        get => Terrain == high;
        set => (Terrain, DropsFromEdges) = (value ? high : low, !value);
    }
}
