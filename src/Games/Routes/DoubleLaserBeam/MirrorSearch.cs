using Games.LaserBeam;

namespace Games.DoubleLaserBeam;

/// <summary>One way to bring all beams home.</summary>
/// <param name="Taps">In reading order.</param>
/// <param name="Shared">How many mirrors are met on both faces.</param>
public sealed record MirrorSetting(IReadOnlyList<int> Taps, int Turns, int Shared);

/// <summary>Follows one beam after the other, and tries both poses of a mirror when the first light gets there.</summary>
public sealed class MirrorSearch
{
    private readonly DoubleLaserBeamBoard board;
    private readonly int limit;
    private readonly int mostTurns;
    private readonly int?[] chosen;
    private readonly List<MirrorSetting> settings = [];

    /// <param name="limit">Of the positions; beyond it nothing is found.</param>
    public MirrorSearch(DoubleLaserBeamBoard board, int limit)
    {
        (this.board, this.limit) = (board, limit);
        chosen = new int?[board.Grid.Count];
        mostTurns = 2 * board.Moves().Count() * board.Lasers.Count;
        Shoot(0, 0);
        if (Positions > limit)
            settings.Clear();
    }

    public int Positions { get; private set; }

    public IReadOnlyList<MirrorSetting> Settings => settings;

    public IReadOnlyList<int>? FewestTaps => settings.MinBy(setting => setting.Taps.Count)?.Taps;

    private void Shoot(int laser, int turns)
    {
        if (laser < board.Lasers.Count)
        {
            Follow(laser, board.Lasers[laser].Beamer, board.Lasers[laser].Heading, turns);
            return;
        }
        var met = board.Moves().Where(cell => chosen[cell] is not null).ToList();
        settings.Add(new(met.FindAll(cell => chosen[cell] != board[cell]), turns, turns - met.Count));
    }

    private void Follow(int laser, int from, Direction heading, int turns)
    {
        var goal = board.Lasers[laser].Goal;
        var at = board.Grid.Next(from, heading);
        while (at is { } passed && passed != goal && board[passed] is null)
            at = board.Grid.Next(passed, heading);
        if (at is not { } cell || turns > mostTurns || Positions > limit)
            return;
        if (cell == goal)
        {
            Shoot(laser + 1, turns);
            return;
        }
        var before = chosen[cell];
        for (var pose = before ?? 0; pose <= (before ?? 1); pose++)
        {
            Positions += before is null ? 1 : 0;
            chosen[cell] = pose;
            Follow(laser, cell, LaserBeamBoard.Reflect(pose == 0, heading), turns + 1);
        }
        chosen[cell] = before;
    }
}
