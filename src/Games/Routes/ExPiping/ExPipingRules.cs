using Games.Piping;

namespace Games.ExPiping;

public sealed class ExPipingRules : BoardRules<int>
{
    public override string Qtype => "expiping";

    public override ExPipingBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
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
            if (
                (board.Neighbour(journey.StartPanelId, Direction.Left) ?? board.Neighbour(journey.GoalPanelId, Direction.Right))
                is not null
            )
                yield return "does not lead from the left edge to the right one";
        }
        if (board.Ids.Any(id => board[id] == Angle.cross))
            yield return "has a \"+\", which looks like a \"++\" but may refuse a track that looks whole";
    }

    /// <summary>How the loose pieces lie at first makes no new puzzle, nor does it which train is which.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string Piece(int id) =>
            board.IsLocked(id) ? board[id].OpenSides()
            : board[id].IsCurve() ? "c"
            : "b";
        IEnumerable<(int X, int Y, string What)> Ends(Journey journey, int train) =>
            [
                MazeForm.On(board.Grid, journey.StartPanelId - 1, $"{train}") with
                {
                    X = -1,
                },
                MazeForm.On(board.Grid, journey.GoalPanelId - 1, $"{train}") with
                {
                    X = 2 * board.Grid.Columns - 1,
                },
            ];
        string With(IEnumerable<Journey> journeys) =>
            MazeForm.Of(
                board.Ids.Select(id => MazeForm.On(board.Grid, id - 1, Piece(id))).Concat(journeys.SelectMany(Ends)),
                "URDL"
            );
        return new[] { With(board.Journeys), With(board.Journeys.Reverse()) }.Min(StringComparer.Ordinal)!;
    }
}
