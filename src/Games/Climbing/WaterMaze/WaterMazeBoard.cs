namespace Games.WaterMaze;

/// <summary>The maze as the solver sees it: from the middle of one cell to that of another. The child's walker moves freely, see <see cref="WalkerBody"/>.</summary>
/// <remarks>A leg of 0 cells leads from a crystal to the edge of its block, or back.</remarks>
public sealed class WaterMazeBoard(WaterMazeStage stage) : Board<Leg>
{
    /// <summary>The edge of a crystal's block at which the walker stands.</summary>
    private Direction? aside;

    public Spot Spot { get; private set; } = stage.Start;

    public override bool IsSolved => stage[Spot.Cell] == WaterMazeStage.Goal;

    public override string Key => $"{Spot.Cell} {Spot.IsUp} {Spot.IsUpwater} {aside}";

    public override IEnumerable<Leg> Moves() =>
        Ways.All.SelectMany(way => Enumerable.Range(0, Run(way).Count + 1).Select(cells => new Leg(way, cells)));

    public override bool Apply(Leg move)
    {
        if (move.Cells == 0)
            return StepAsideOrBack(move.Way);
        if (aside is not null)
            return false;
        var run = Run(move.Way);
        if (move.Cells < 1 || move.Cells > run.Count)
            return false;
        Spot = run[move.Cells - 1];
        return true;
    }

    public override WaterMazeBoard Copy() => (WaterMazeBoard)MemberwiseClone();

    private bool StepAsideOrBack(Direction way)
    {
        if (aside == way.Opposite())
        {
            aside = null;
            Spot = Spot with { IsUpwater = !Spot.IsUpwater };
            return true;
        }
        if (aside is not null || !stage.CanStepAside(Spot, way))
            return false;
        aside = way;
        return true;
    }

    /// <summary>Where one held pad leads. It ends before a second crystal, which would not answer while the water still moves.</summary>
    private List<Spot> Run(Direction way)
    {
        var run = new List<Spot>();
        var crystals = 0;
        for (var at = Spot; stage[at.Cell] != WaterMazeStage.Goal && stage.Step(at, way) is { } next; at = next)
        {
            if (next.IsUpwater != at.IsUpwater && ++crystals > 1)
                break;
            run.Add(next);
        }
        return run;
    }
}
