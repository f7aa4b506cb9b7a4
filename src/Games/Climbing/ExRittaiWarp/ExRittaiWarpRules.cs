/*
 * Reads a question's mazes for the solver and names what is wrong with them. Read hands over the
 * first maze alone; the others are reached through the twins that ReadAll has paired.
 */
using Games.Rittai;

namespace Games.ExRittaiWarp;

public sealed class ExRittaiWarpRules : BoardRules<Leg>
{
    public override string Qtype => "exrittaiwarp";

    public override ExRittaiWarpBoard Read(JsonMap question) => new(ExRittaiWarpStage.ReadAll(question)[0]);

    public override IEnumerable<string> Check(JsonMap question)
    {
        // ReadAll throws on mazes of different sizes, so measuring the first one below is enough.
        // As an iterator, this method throws only once its result is enumerated.
        var mazes = ExRittaiWarpStage.ReadAll(question);
        if (mazes[0].Grid.Rows is not (6 or 8 or 10))
            yield return "has mazes that are not 6, 8 or 10 cells wide";
        // Counted over the mazes together: pads 1, 1, 2 fail because 2 stands alone, and a third
        // pad numbered 1 fails too.
        if (mazes.SelectMany(maze => maze.Warps.Select(maze.WarpNum)).CountBy(number => number).Any(pads => pads.Value != 2))
            yield return "has a number that is not on two pads";
        if (mazes.Exists(maze => maze.Warps.Any(pad => RittaiRules.IsShutIn(maze, pad))))
            yield return "has a pad without a way off";
        if (mazes.Exists(maze => maze.All(BlockStage.Ladder).Any(ladder => RittaiRules.HasOpenEdge(maze, ladder))))
            yield return "has an edge to drop from";
        if (mazes.Exists(maze => maze.Warps.Count == 0))
            yield return "has a maze without a pad";
    }

    /// <summary>What is built in each maze, in whatever order they stand and whatever numbers the pads have.</summary>
    public override string Form(JsonMap question) =>
        string.Join(" / ", ExRittaiWarpStage.ReadAll(question).Select(RittaiRules.FormOf).Order(StringComparer.Ordinal));
}
