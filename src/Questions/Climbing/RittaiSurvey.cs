using Games.Kit;
using Games.Rittai;

namespace Brelvox.Questions.Climbing;

/// <summary>The plainest way to somewhere, and what comes up on it.</summary>
/// <param name="Twists">Its warps where the stage has pads, else its ladders.</param>
/// <param name="Bridges">Steps over or under a bridge.</param>
/// <param name="Pairs">The numbers of the pads that it takes.</param>
public readonly record struct RittaiWay(int Twists, int Steps, int Climbs, int Bridges, CellSet Pairs);

/// <summary>Everywhere that a walker can get on a stage, each place by the fewest twists and then the fewest steps.</summary>
public sealed class RittaiSurvey
{
    private readonly RittaiWay?[] ways;

    public RittaiSurvey(RittaiStage stage)
    {
        ways = new RittaiWay?[stage.Grid.Count * 2];
        var open = new PriorityQueue<(Footing At, RittaiWay Way), int>([((stage.Start, default), 0)]);
        while (open.TryDequeue(out var here, out _))
        {
            if (ways[Number(here.At)] is not null)
                continue;
            ways[Number(here.At)] = here.Way;
            Reached++;
            for (var side = 0; side < Ways.All.Count; side++)
            {
                if (stage.Step(here.At, Ways.All[side]) is not { } step || ways[Number(stage.Landing(step))] is not null)
                    continue;
                var further = Further(stage, here.Way, here.At, step);
                open.Enqueue((stage.Landing(step), further), further.Twists * ways.Length + further.Steps);
            }
        }
    }

    /// <summary>The number of places.</summary>
    public int Reached { get; }

    /// <returns>Null when nobody gets on top of this cell.</returns>
    public RittaiWay? ToTop(int cell) => ways[Number(new Footing(cell, true))];

    private static int Number(Footing footing) => footing.Cell * 2 + (footing.IsUp ? 1 : 0);

    private static RittaiWay Further(RittaiStage stage, RittaiWay way, Footing from, Footing step)
    {
        var warps = stage.Partner(step.Cell) is not null;
        var climbs = step.IsUp != from.IsUp;
        return new(
            way.Twists + ((stage.Warps.Count > 0 ? warps : climbs) ? 1 : 0),
            way.Steps + 1,
            way.Climbs + (climbs ? 1 : 0),
            way.Bridges + (stage.HasBridge(step.Cell) && !stage.HasBridge(from.Cell) ? 1 : 0),
            warps ? way.Pairs.With(stage.WarpNum(step.Cell)) : way.Pairs
        );
    }
}
