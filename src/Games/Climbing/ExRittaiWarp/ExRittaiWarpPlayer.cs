using Games.Rittai;

namespace Games.ExRittaiWarp;

/// <summary>One maze as it is seen and walked in. Its object is the origin of the body's and the pads' places.</summary>
public sealed record BuiltMaze(MazePosition Position, Node Parent, WalkerBody Body, Dictionary<int, WarpPad> Warps);

/// <summary>The walker who changes from maze to maze, and takes the view along.</summary>
public sealed class ExRittaiWarpPlayer(ExRittaiWarpController gameController, IReadOnlyList<BuiltMaze> mazes)
    : RittaiPlayer(gameController, mazes[0].Body, mazes[0].Warps)
{
    private const float AwaySeconds = 0.2f,
        SmokeAfter = 0.1f;

    public MazePosition CurrentPlayerStage { get; private set; }

    public override WalkerBody Body => mazes[(int)CurrentPlayerStage].Body;

    public override bool IsSettled => base.IsSettled && !gameController.IsStageChanging;

    protected override IReadOnlyDictionary<int, WarpPad> Warps => mazes[(int)CurrentPlayerStage].Warps;

    /// <summary>Once the view is at rest. A pad may have been pressed while it slid away.</summary>
    private bool IsInView => gameController.CurrentCamera == CurrentPlayerStage;

    public override void PointerEnter(Direction way)
    {
        if (!gameController.IsStageChanging && !IsInView)
            gameController.OnSwitchStage(CurrentPlayerStage, ExRittaiWarpController.ByHand);
        base.PointerEnter(way);
    }

    protected override async Task TravelTo(WarpPad partner)
    {
        var maze = mazes.First(maze => maze.Parent == partner.Node.Parent);
        if (maze.Position != CurrentPlayerStage)
            gameController.OnSwitchStage(maze.Position, ratio: 1);
        Node.KillTweens();
        Node.Scale = Vector3.Zero;
        await Wait.Seconds(AwaySeconds);
        CurrentPlayerStage = maze.Position;
        Node.SetParent(maze.Parent, keepPlace: false);
    }

    protected override async Task Arrive() => await Wait.Seconds(SmokeAfter);

    protected override void OnFrame()
    {
        if (!gameController.IsStageChanging && IsInView)
            base.OnFrame();
    }
}
