/*
 * Solves, checks and draws a question, and each method parses the JSON into a board of its own, so
 * calls share no state.
 */
namespace Games.SquarePuzzle;

public class SquarePuzzleRules : GameRules
{
    public override string Qtype => "squarepuzzle";

    /// <summary>
    /// Takes the first way the search lists; an empty list gives null.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        new PlotSearch(new SquarePuzzleBoard(question), limit) is { Ways: [var way, ..] } search
            ? Solution.Of(way, search.Positions)
            : null;

    /// <summary>What a "?" turns into at the end must be the size of the child's own rectangle.</summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new SquarePuzzleBoard(question);
        // With exactly one way, the largest number among each plot's cells must equal its area: a
        // plot of 6 cells whose largest number is 4 is reported.
        var ways = new PlotSearch(board).Ways;
        if (ways.Count > 1)
            yield return "has more than one solution";
        else if (ways is [var way] && !way.All(plot => plot.Cells(board.Grid).Max(board.NumberOf) == plot.Area))
            yield return "hides a wrong number";
    }

    public override string Form(JsonMap question)
    {
        var board = new SquarePuzzleBoard(question);
        var grid = board.Grid;
        return Forms.OfCells(
            grid.Cells.Select(cell => (grid.Column(cell), grid.Row(cell), board.IsHidden(cell) ? "?" : $"{board.NumberOf(cell)}"))
        );
    }
}
