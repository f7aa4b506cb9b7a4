namespace Games.Kit.Beams;

/// <summary>Where a beam begins, which way, and the cell that waits for it.</summary>
public readonly record struct Laser(int Start, Direction Heading, int Goal);

/// <summary>One way to bring all beams to their goals.</summary>
/// <param name="Taps">That set it up, in the order in which the light gets there.</param>
/// <param name="Turns">How often a beam turns on it.</param>
/// <param name="Shared">How many pieces are met twice.</param>
public sealed record BeamRoute(IReadOnlyList<int> Taps, int Turns, int Shared);

/// <param name="Positions">How many choices the search met.</param>
public sealed record BeamRoutes(IReadOnlyList<BeamRoute> All, int Positions)
{
    public IReadOnlyList<int>? FewestTaps => All.MinBy(route => route.Taps.Count)?.Taps;
}

/// <summary>Beams, a goal for each, and pieces that bend them. A move is a tap that brings the piece on a cell into its next pose.</summary>
public abstract class BeamBoard : Board<int>
{
    private int?[] poses;

    /// <param name="poses">By cell; null where no piece stands.</param>
    protected BeamBoard(CellGrid grid, IReadOnlyList<Laser> lasers, IEnumerable<int?> poses)
    {
        (Grid, Lasers) = (grid, lasers);
        this.poses = [.. poses];
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<Laser> Lasers { get; }

    /// <summary>In most games there is only this one.</summary>
    public Laser Laser => Lasers[0];

    public override bool IsSolved => Lasers.All(laser => Path(laser).End == BeamEnd.Goal);

    public override string Key => string.Concat(poses);

    /// <summary>So many taps bring a piece back to where it was.</summary>
    protected abstract int Poses { get; }

    /// <summary>The pose of the piece on a cell; null where there is none.</summary>
    public int? this[int cell] => poses[cell];

    /// <summary>As the pieces stand now. Only they and its own goal are in a beam's way.</summary>
    public BeamPath Path(Laser laser) => Trace(laser, cell => poses[cell]);

    public override IEnumerable<int> Moves() => Grid.Cells.Where(cell => poses[cell] is not null);

    public override bool Apply(int cell)
    {
        poses[cell] = (poses[cell] + 1) % Poses;
        return poses[cell] is not null;
    }

    public override BeamBoard Copy()
    {
        var copy = (BeamBoard)MemberwiseClone();
        copy.poses = [.. poses];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => Routes(limit).FewestTaps;

    /// <summary>Follows one beam after the other, and tries each pose of a piece when the first light gets there.</summary>
    /// <returns>None when the limit of positions was reached.</returns>
    public BeamRoutes Routes(int limit)
    {
        var routes = new List<BeamRoute>();
        var chosen = new OrderedDictionary<int, int>();
        var positions = 0;
        Follow(0, Laser, 0);
        return new(positions > limit ? [] : routes, positions);

        void Follow(int number, Laser rest, int turns)
        {
            var path = Trace(rest, cell => chosen.TryGetValue(cell, out var pose) ? pose : null);
            turns += path.Turns.Count;
            if (path.End == BeamEnd.Stopped && !chosen.ContainsKey(path.Last))
                TryPoses(number, rest with { Start = path.Last, Heading = path.Heading }, turns);
            else if (path.End == BeamEnd.Goal && number + 1 < Lasers.Count)
                Follow(number + 1, Lasers[number + 1], turns);
            else if (path.End == BeamEnd.Goal)
                routes.Add(new([.. chosen.SelectMany(piece => TapsTo(piece.Key, piece.Value))], turns, turns - chosen.Count));
        }

        void TryPoses(int number, Laser rest, int turns)
        {
            for (var pose = 0; pose < Poses && positions <= limit; pose++)
            {
                if (Leads(pose, rest.Heading) is not { } onward)
                    continue;
                positions++;
                chosen[rest.Start] = pose;
                Follow(number, rest with { Heading = onward }, turns + 1);
            }
            chosen.Remove(rest.Start);
        }
    }

    /// <returns>How a beam goes on from a piece in this pose; null when the piece stops it.</returns>
    protected abstract Direction? Leads(int pose, Direction heading);

    /// <param name="poseOf">Null for a piece that stops every beam.</param>
    private BeamPath Trace(Laser laser, Func<int, int?> poseOf)
    {
        Direction? Onward(int cell, Direction heading) =>
            poses[cell] is null ? heading
            : poseOf(cell) is { } pose ? Leads(pose, heading)
            : null;
        return BeamPath.Trace(Grid, laser.Start, laser.Heading, Onward, laser.Goal);
    }

    private IEnumerable<int> TapsTo(int cell, int pose) => Enumerable.Repeat(cell, (pose - poses[cell]!.Value + Poses) % Poses);
}
