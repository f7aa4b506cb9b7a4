using Games.Kit;
using Games.WaterMaze;

namespace Brelvox.Questions.Climbing;

/// <summary>The least that it takes to get somewhere: first the changes between ground and rafts, then the steps.</summary>
public readonly record struct Toil(int Changes, int Steps) : IComparable<Toil>
{
    public int CompareTo(Toil other) => (Changes, Steps).CompareTo((other.Changes, other.Steps));
}

/// <summary>Everywhere that a walker can get on a stage. A crystal that merely stands in the way counts for nothing: the water must have been of use.</summary>
public sealed class WaterMazeSurvey
{
    /// <summary>On the ground, or up at low or high water; each with the ground or a raft as what was trodden last.</summary>
    private const int StatesOfACell = 6,
        FirstStateUp = 2;

    private readonly Toil?[] toils;
    private readonly List<int>?[] comesFrom;

    public WaterMazeSurvey(WaterMazeStage stage)
    {
        toils = new Toil?[stage.Grid.Count * StatesOfACell];
        comesFrom = new List<int>?[toils.Length];
        var open = new PriorityQueue<Spot, Toil>([(stage.Start, default)]);
        while (open.TryDequeue(out var spot, out var toil))
        {
            if (toils[Number(spot, toil)] is not null)
                continue;
            toils[Number(spot, toil)] = toil;
            for (var way = 0; way < Ways.All.Count; way++)
            {
                if (stage.Step(spot, Ways.All[way]) is not { } next)
                    continue;
                var changes = toil.Changes % 2 == 0 ? next.IsUp && stage.HasRaft(next.Cell) : !next.IsUp;
                var more = new Toil(toil.Changes + (changes ? 1 : 0), toil.Steps + 1);
                (comesFrom[Number(next, more)] ??= []).Add(Number(spot, toil));
                if (toils[Number(next, more)] is null)
                    open.Enqueue(next, more);
            }
        }
    }

    /// <returns>Null when nobody gets on top of this cell.</returns>
    public Toil? ToTop(int cell) => Top(cell).Min(state => toils[state]);

    /// <summary>The number of states that a walker can get into and from which this goal is out of reach.</summary>
    public int Traps(int goal)
    {
        var isSafe = new bool[toils.Length];
        var open = new Stack<int>(Top(goal));
        while (open.TryPop(out var state))
        {
            if (isSafe[state])
                continue;
            isSafe[state] = true;
            comesFrom[state]?.ForEach(open.Push);
        }
        return toils.Where((toil, state) => toil is not null && !isSafe[state]).Count();
    }

    private static IEnumerable<int> Top(int cell) =>
        Enumerable.Range(cell * StatesOfACell + FirstStateUp, StatesOfACell - FirstStateUp);

    private static int Number(Spot spot, Toil toil) =>
        spot.Cell * StatesOfACell + (spot.IsUp ? FirstStateUp : 0) + (spot.IsUpwater ? 2 : 0) + toil.Changes % 2;
}
