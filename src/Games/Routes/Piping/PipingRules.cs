namespace Games.Piping;

public sealed class PipingRules : GameRules
{
    public override string Qtype => "piping";

    /// <summary>Three taps on one curve are no harder than one, so the effort counts panels: those of the route, and twice over those to be turned.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new PipingBoard(question);
        if (board.Solve(limit) is not { } taps)
            return null;
        foreach (var id in taps)
            board.Apply(id);
        return new([.. taps.Select(id => $"{id}")], board.Route()!.Count + 2 * taps.Distinct().Count());
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new PipingBoard(question);
        if (board.Route() is not null)
            yield return "has a whole track at the start";
        if (board.Neighbour(board.Journey.StartPanelId, Direction.Left) is not null)
            yield return "does not start at the left edge";
        if (board.Neighbour(board.Journey.GoalPanelId, Direction.Right) is not null)
            yield return "does not end at the right edge";
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new PipingBoard(question));

    /// <summary>Which end the train starts from makes no new puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var board = new PipingBoard(question);
        return MazeForm.Of(board.Parts().Concat(board.Ends(board.Journey, "end")), "URDL");
    }
}
