/*
 * Judges a question by walking its RoadMaze without a screen. Solve feeds the points of the maze's
 * own way, one after another, into the same kind of move a finger would ask for, and accepts the
 * question only if the walker ends at the goal. Form and Check look at the road points alone.
 */
using Games.Kit.Paths;

namespace Games.YubiTabi;

/// <summary>The two moves are the halves of the way: a small hand lets go in between.</summary>
public sealed class YubiTabiRules : GameRules
{
    public const string FirstHalf = "set off",
        SecondHalf = "arrive";

    public override string Qtype => "yubitabi";

    public override GameKind Kind => GameKind.Junior;

    /// <summary>
    /// Casting drops the fractions, so points at 12.2 and 12.9 count as the same cell.
    /// </summary>
    public override string Form(JsonMap question) =>
        Forms.OfCells(
            RoadMaze.Of(question).Roads.SelectMany(road => road).Select(point => ((int)point.X, (int)point.Y, "")),
            Symmetry.Mirror
        );

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var maze = RoadMaze.Of(question);
        var walker = maze.Way.Aggregate(maze.Start, (at, finger) => maze.GetNextMovePos(at, finger).Target);
        return maze.CheckGoal(walker) ? new([FirstHalf, SecondHalf], maze.Roads.Sum(Polyline.Length)) : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var maze = RoadMaze.Of(question);
        // Shrunk by half a road's width, because the points mark the middle of a road and its
        // edges must stay on the meadow too.
        var meadow = Area.At(Vector2.Zero, RoadMaze.Size).Grow(-maze.Width / 2);
        if (!maze.Roads.SelectMany(road => road).All(meadow.Contains))
            yield return "has a road that leaves the meadow";
        if (maze.Roads.Skip(1).SelectMany(road => road).Any(maze.CheckGoal))
            yield return "has a side road that touches the goal";
    }
}
