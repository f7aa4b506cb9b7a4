/*
 * Judges a question without showing it, always on a board freshly made by Read. It finds a
 * solution, a sure miss, the odds of guessing, a form for comparing questions, and faults in the
 * level. The odds and the last check walk through all poses that Poses collects.
 */
using Games.Kit.Solids;
using Games.RotateProjection;
using static Games.ExRotateProjection.ExRotateProjectionBoard;

namespace Games.ExRotateProjection;

public sealed class ExRotateProjectionRules : BoardRules<Move>
{
    public override string Qtype => "exrotateprojection";

    public override ExRotateProjectionBoard Read(JsonMap question) => new(new LevelData(question));

    /// <summary>Every figure has the same 24 poses, so it is the cubes that make one harder than another.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        // A way of 4 moves with 6 cubes is rated 4 * 2 + 6 = 14. No way within the limit gives
        // null.
        var board = Read(question);
        return board.Solve(limit) is { } way
            ? new Solution([.. way.Select(move => $"{move}")], way.Count * 2 + board.Figure.Cubes.Count)
            : null;
    }

    /// <summary>
    /// Deciding at once is a miss unless the start already fits.
    /// </summary>
    public override IReadOnlyList<string>? Miss(JsonMap question) => Read(question).Fits ? null : [nameof(Move.Decide)];

    /// <summary>
    /// Whole-number division: 5 fitting poses of 24 give 4, and 24 of 24 would give 1, which is
    /// raised to 2.
    /// </summary>
    public override int? PossibleAnswers(JsonMap question) =>
        Math.Max(2, CubeTurn.All.Count / Poses(Read(question)).Count(pose => pose.Fits));

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        return CubeForms.Standing([.. AboutMiddle(board.Figure, "start"), .. AboutMiddle(board.Level.Home, "home")]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var home = board.Level.Home;
        if (board.Fits)
            yield return "fits before it is turned";
        if (!home.IsConnected())
            yield return "has a figure that falls apart";
        if (Walls.Any(wall => Outline(home, wall).HasIsland))
            yield return "has a piece of wall that floats in a hole";
        if (Poses(board).Any(pose => pose.Fits != Walls.All(wall => Outline(pose.Figure, wall).FitsIn(Outline(home, wall)))))
            yield return "has a pose that looks right and misses a hole by its place";
    }

    /// <summary>
    /// Doubled coordinates keep the middle whole: cubes at 0 and 1 become -1 and 1. A shifted
    /// figure gives the same result.
    /// </summary>
    private static IEnumerable<(Cube, string)> AboutMiddle(CubeFigure figure, string what) =>
        figure.Cubes.Select(cube => (cube + cube - figure.Min - figure.Max, what));

    private static List<TurningBoard> Poses(TurningBoard start)
    {
        List<TurningBoard> poses = [start];
        // The list grows while it is walked, so the loop ends once both turns lead only to known
        // poses.
        for (var i = 0; i < poses.Count; i++)
            foreach (var turn in (Move[])[Move.XPlus, Move.YPlus])
            {
                // Turns a copy, since the pose in the list is still needed for the other turn.
                var next = (TurningBoard)poses[i].Copy();
                next.Apply(turn);
                if (poses.All(known => known.Pose != next.Pose))
                    poses.Add(next);
            }
        return poses;
    }
}
