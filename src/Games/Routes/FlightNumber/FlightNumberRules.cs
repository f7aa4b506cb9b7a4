/*
 * Solves and compares questions without a screen: each call reads a fresh board, which Solve hands
 * to a FlightPlanner and Form writes down by its numbers alone.
 */
namespace Games.FlightNumber;

public sealed class FlightNumberRules : BoardRules<int>
{
    public override string Qtype => "flightnumber";

    public override FlightNumberBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var planner = new FlightPlanner(Read(question));
        // Null means that no choice of headings lets all planes fly.
        return planner.FewestTaps is { } taps ? Solution.Of(taps, planner.Positions) : null;
    }

    /// <summary>Where the planes head at first makes no new puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        return MazeForm.Of(board.Grid.Cells.Select(cell => MazeForm.On(board.Grid, cell, $"{board.Number(cell)}")));
    }
}
