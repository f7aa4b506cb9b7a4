/*
 * Solves and checks questions of this type and gives each a form by which equal puzzles can be
 * known. Solving is left to TwoTrackPlanner, which lays both routes; the rest is read from the
 * board.
 */
using Games.Piping;

namespace Games.ExPiping;

public sealed class ExPipingRules : BoardRules<int>
{
    public override string Qtype => "expiping";

    public override ExPipingBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        // Uses the planner directly, because the number of positions is wanted along with the
        // taps. Past the limit the taps are null, and so is the result.
        var planner = new TwoTrackPlanner(Read(question), limit);
        return planner.Taps is { } taps ? Solution.Of(taps, planner.Positions) : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        foreach (var journey in board.Journeys)
        {
            if (board.Route(journey) is not null)
                yield return "has a whole track at the start";
            // A start with a panel to its left, or a goal with one to its right, is not at the
            // edge.
            if (
                (board.Neighbour(journey.StartPanelId, Direction.Left) ?? board.Neighbour(journey.GoalPanelId, Direction.Right))
                is not null
            )
                yield return "does not lead from the left edge to the right one";
        }
        if (board.Ids.Any(id => board[id] == Angle.cross))
            yield return "has a \"+\", which looks like a \"++\" but may refuse a track that looks whole";
    }

    /// <summary>Which train is which makes no new puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string With(IEnumerable<Journey> journeys) =>
            MazeForm.Of(board.Parts().Concat(journeys.SelectMany((journey, train) => board.Ends(journey, $"{train}"))), "URDL");
        // Written with the trains in both orders, and the smaller text wins, so swapping the
        // trains gives the same form.
        return new[] { With(board.Journeys), With(board.Journeys.Reverse()) }.Min(StringComparer.Ordinal)!;
    }
}
