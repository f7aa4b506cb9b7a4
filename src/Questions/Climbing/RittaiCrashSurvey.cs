using Games.Kit;
using Games.RittaiCrash;

namespace Brelvox.Questions.Climbing;

/// <summary>What it takes to get onto a block.</summary>
/// <param name="Steps">Of the shortest way.</param>
/// <param name="Breaks">The fewest of any way.</param>
/// <param name="Crossed">The groups of bricks on which the shortest way walks while they stand.</param>
/// <param name="Bridges">Its steps on bridges.</param>
public readonly record struct Ascent(int Steps, int Breaks, CellSet Crossed, int Bridges);

/// <summary>Every block of a fort that the rhino can get onto, whichever walls it breaks.</summary>
public sealed class RittaiCrashSurvey
{
    private readonly Ascent?[] ascents;

    public RittaiCrashSurvey(RittaiCrashMaze maze)
    {
        ascents = new Ascent?[maze.Grid.Count];
        var seen = new HashSet<Standing> { maze.Beginning };
        var open = new Queue<(Standing At, Ascent Way)>([(maze.Beginning, default)]);
        while (open.TryDequeue(out var here))
        {
            Visit(here.At, here.Way);
            for (var side = 0; side < Ways.All.Count; side++)
            {
                if (maze.Step(here.At, Ways.All[side]) is { } next && seen.Add(next))
                    open.Enqueue((next, Further(maze, here.Way, next)));
            }
        }
    }

    /// <summary>The groups that can be pushed over at all.</summary>
    public CellSet Breakable { get; private set; }

    public Ascent? Onto(int cell) => ascents[cell];

    private static Ascent Further(RittaiCrashMaze maze, Ascent way, Standing to)
    {
        var tile = maze[to.PlayerPos];
        var isUp = to.PlayerCurrentFloor == RittaiCrashTileScript.Upper;
        return new(
            way.Steps + 1,
            to.Broken.Count,
            isUp && tile.BrickGroup is { } group ? way.Crossed.With(group) : way.Crossed,
            way.Bridges + (isUp && tile.HasBridge ? 1 : 0)
        );
    }

    private void Visit(Standing at, Ascent way)
    {
        Breakable = new CellSet(Breakable.Bits | at.Broken.Bits);
        if (at.PlayerCurrentFloor != RittaiCrashTileScript.Upper)
            return;
        var shortest = ascents[at.PlayerPos] ?? way;
        ascents[at.PlayerPos] = shortest with { Breaks = Math.Min(shortest.Breaks, way.Breaks) };
    }
}
