namespace Games.WaterMaze;

/// <summary>A pad held for so many cells, written "Right3".</summary>
public readonly record struct Leg(Direction Way, int Cells)
{
    public static Leg Parse(string text)
    {
        var way = Ways.All.First(way => text.StartsWith(way.ToString(), StringComparison.Ordinal));
        return new Leg(way, int.Parse(text[way.ToString().Length..]));
    }

    public override string ToString() => $"{Way}{Cells}";
}

/// <summary>The maze as the solver sees it: from the middle of one cell to that of another. The child's walker moves freely, see <see cref="WalkerBody"/>.</summary>
public sealed class WaterMazeBoard(WaterMazeStage stage) : Board<Leg>
{
    public Spot Spot { get; private set; } = stage.Start;

    public override bool IsSolved => stage[Spot.Cell] == WaterMazeStage.Goal;

    public override string Key => $"{Spot.Cell} {Spot.IsUp} {Spot.IsUpwater}";

    public override IEnumerable<Leg> Moves() => Ways.All.SelectMany(way => Run(way).Select((_, i) => new Leg(way, i + 1)));

    public override bool Apply(Leg move)
    {
        var run = Run(move.Way);
        if (move.Cells < 1 || move.Cells > run.Count) return false;
        Spot = run[move.Cells - 1];
        return true;
    }

    public override WaterMazeBoard Copy() => (WaterMazeBoard)MemberwiseClone();

    /// <summary>Where one held pad leads. It ends before a second crystal, which would not answer while the water still moves.</summary>
    private List<Spot> Run(Direction way)
    {
        var run = new List<Spot>();
        var crystals = 0;
        for (var at = Spot; stage[at.Cell] != WaterMazeStage.Goal && stage.Step(at, way) is { } next; at = next)
        {
            if (next.IsUpwater != at.IsUpwater && ++crystals > 1) break;
            run.Add(next);
        }
        return run;
    }
}
