namespace Games.Kit.Beams;

/// <summary>One way to the goal: the taps that set it up, in the order of the beam, and how often the beam turns on it.</summary>
public sealed record BeamRoute(IReadOnlyList<int> Taps, int Turns);

/// <param name="Positions">How many choices the search met.</param>
public sealed record BeamRoutes(IReadOnlyList<BeamRoute> All, int Positions)
{
    public IReadOnlyList<int>? FewestTaps => All.MinBy(route => route.Taps.Count)?.Taps;
}

/// <summary>A beam, a goal, and pieces that bend the beam. A move is a tap that brings the piece on a cell into its next pose.</summary>
public abstract class BeamBoard : Board<int>
{
    private int?[] poses;

    /// <param name="poses">By cell; null where no piece stands.</param>
    protected BeamBoard(CellGrid grid, int start, Direction heading, int goal, IEnumerable<int?> poses)
    {
        (Grid, Start, Heading, Goal) = (grid, start, heading, goal);
        this.poses = [.. poses];
    }

    public CellGrid Grid { get; }
    public int Start { get; }
    public Direction Heading { get; }
    public int Goal { get; }

    public override bool IsSolved => Path().End == BeamEnd.Goal;

    public override string Key => string.Concat(poses);

    /// <summary>So many taps bring a piece back to where it was.</summary>
    protected abstract int Poses { get; }

    /// <summary>The pose of the piece on a cell; null where there is none.</summary>
    public int? this[int cell] => poses[cell];

    /// <summary>As the pieces stand now. The start lets the beam pass.</summary>
    public BeamPath Path() =>
        BeamPath.Trace(Grid, Start, Heading, (cell, heading) => poses[cell] is { } pose ? Leads(pose, heading) : heading, Goal);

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

    /// <summary>Follows the beam and tries each pose of a piece when it first gets there.</summary>
    /// <returns>None when the limit of positions was reached.</returns>
    public BeamRoutes Routes(int limit)
    {
        var routes = new List<BeamRoute>();
        var taps = new List<int>();
        var chosen = new int?[Grid.Count];
        var mostTurns = 2 * Moves().Count();
        var positions = 0;
        Follow(Start, Heading, 0);
        return new(positions > limit ? [] : routes, positions);

        void Follow(int from, Direction heading, int turns)
        {
            var at = Grid.Next(from, heading);
            while (at is { } passed && passed != Goal && poses[passed] is null)
                at = Grid.Next(passed, heading);
            if (at is not { } cell || turns > mostTurns || positions > limit)
                return;
            if (cell == Goal)
                routes.Add(new([.. taps], turns));
            else if (chosen[cell] is not { } pose)
                TryPoses(cell, heading, turns);
            else if (Leads(pose, heading) is { } onward)
                Follow(cell, onward, turns + 1);
        }

        void TryPoses(int cell, Direction heading, int turns)
        {
            for (var tapped = 0; tapped < Poses; tapped++)
            {
                var pose = (poses[cell]!.Value + tapped) % Poses;
                chosen[cell] = pose;
                if (Leads(pose, heading) is { } onward)
                {
                    positions++;
                    Follow(cell, onward, turns + 1);
                }
                taps.Add(cell);
            }
            taps.RemoveRange(taps.Count - Poses, Poses);
            chosen[cell] = null;
        }
    }

    /// <returns>How a beam goes on from a piece in this pose; null when the piece stops it.</returns>
    protected abstract Direction? Leads(int pose, Direction heading);
}
