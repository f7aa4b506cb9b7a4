/*
 * Lets the solver walk through several mazes by swapping the stage whenever a warp leads into
 * another one.
 */
using Games.Rittai;

namespace Games.ExRittaiWarp;

/// <summary>The mazes as the solver sees them.</summary>
public sealed class ExRittaiWarpBoard(ExRittaiWarpStage first) : RittaiBoard(first)
{
    public ExRittaiWarpStage Maze => (ExRittaiWarpStage)Stage;

    /// <summary>
    /// Equal footings in two mazes must not share a key.
    /// </summary>
    public override string Key => $"{Maze.Position} {base.Key}";

    protected override (RittaiStage Stage, Footing Footing) Landing(Footing step) =>
        Maze.Twin(step.Cell) is var (maze, pad) ? (maze, new Footing(pad, maze.IsBlock(pad))) : (Maze, step);
}
