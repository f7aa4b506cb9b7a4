namespace Games.Rittai;

/// <summary>The maze as the solver sees it: from the middle of one cell to that of another. The child's walker moves freely.</summary>
public class RittaiBoard(RittaiStage first) : Board<Leg>
{
    public RittaiStage Stage { get; private set; } = first;

    public Footing Footing { get; private set; } = first.Start;

    public override bool IsSolved => Stage[Footing.Cell] == BlockStage.Goal;

    public override string Key => $"{Footing.Cell} {Footing.IsUp}";

    public override IEnumerable<Leg> Moves() =>
        Ways.All.SelectMany(way => Run(way).Select((_, before) => new Leg(way, before + 1)));

    public override bool Apply(Leg move)
    {
        var run = Run(move.Way);
        if (move.Cells < 1 || move.Cells > run.Count)
            return false;
        (Stage, Footing) = Landing(run[move.Cells - 1]);
        return true;
    }

    public override RittaiBoard Copy() => (RittaiBoard)MemberwiseClone();

    /// <summary>Where a walker who steps here comes to stand.</summary>
    protected virtual (RittaiStage Stage, Footing Footing) Landing(Footing step) => (Stage, Stage.Landing(step));

    /// <summary>Where one held pad leads: as far as an obstacle, a warp pad or the goal.</summary>
    private List<Footing> Run(Direction way)
    {
        var run = new List<Footing>();
        for (var at = Footing; Stage.Step(at, way) is { } next; at = next)
        {
            run.Add(next);
            if (Stage[next.Cell] == BlockStage.Goal || Stage.IsLivePad(next.Cell))
                break;
        }
        return run;
    }
}
