using Games.Piping;

namespace Games.ExPiping;

/// <summary>Lays every route of the first train, and beside each every route of the second, to find the pair that needs the fewest taps.</summary>
public sealed class TwoTrackPlanner
{
    private readonly ExPipingBoard board;
    private readonly int limit;
    private readonly List<Passage>[] routes;
    private readonly List<int> taps = [];

    /// <summary>By id: a route lies on it, so it can't be turned any more.</summary>
    private readonly bool[] taken;

    /// <param name="limit">Of the positions; beyond it there is no result.</param>
    public TwoTrackPlanner(ExPipingBoard board, int limit)
    {
        (this.board, this.limit) = (board, limit);
        routes = [.. board.Journeys.Select(_ => new List<Passage>())];
        taken = new bool[board.Grid.Count + 1];
        Depart(0);
        if (Positions > limit)
            Taps = null;
    }

    public int Positions { get; private set; }

    /// <summary>Null when the routes can't be laid.</summary>
    public IReadOnlyList<int>? Taps { get; private set; }

    /// <summary>The panels of the routes that <see cref="Taps"/> lay.</summary>
    public IReadOnlyList<int> Panels { get; private set; } = [];

    private void Depart(int train)
    {
        if (train < routes.Length)
            Follow(train, board.Journeys[train].StartPanelId, Direction.Right);
        else if (Taps is null || taps.Count < Taps.Count)
            (Taps, Panels) = ([.. taps], [.. routes.SelectMany(route => route).Select(passage => passage.Id)]);
    }

    private void Follow(int train, int id, Direction heading)
    {
        var angle = board[id];
        if (taken[id] || taps.Count > Taps?.Count || !board.MayEnter(routes[train], id, heading) || ++Positions > limit)
            return;
        var lies = board.Lies(id);
        taken[id] = !angle.IsCross();
        for (var lie = 0; lie < lies; lie++, angle = angle.Turned())
        {
            if (angle.Leads(heading) is { } onward)
                Pass(train, new Passage(id, heading, onward));
            taps.Add(id);
        }
        taps.RemoveRange(taps.Count - lies, lies);
        taken[id] = false;
    }

    private void Pass(int train, Passage passage)
    {
        routes[train].Add(passage);
        if (passage.Id == board.Journeys[train].GoalPanelId && passage.Out == Direction.Right)
            Depart(train + 1);
        else if (board.Neighbour(passage.Id, passage.Out) is { } next)
            Follow(train, next, passage.Out);
        routes[train].RemoveAt(routes[train].Count - 1);
    }
}
