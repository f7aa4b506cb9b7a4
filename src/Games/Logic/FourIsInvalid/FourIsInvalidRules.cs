/*
 * Judges a question without showing it: FillSearch solves it, Check looks for a line of four
 * already there, and Shortcuts names ways in which it is too easy.
 */
namespace Games.FourIsInvalid;

public sealed class FourIsInvalidRules : BoardRules<MarkMove>
{
    /// <summary>From this difficulty number on, a child has to think a mark ahead somewhere.</summary>
    private const int ThinkingAheadFrom = 50;

    public override string Qtype => "fourisinvalid";

    public override FourIsInvalidBoard Read(JsonMap question) => FourIsInvalidBoard.Read(question);

    /// <summary>
    /// Asking for two solutions keeps the search going past the first, so Positions also counts the
    /// work of looking for a second.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        new FillSearch(Read(question), 2, limit) is { Way: { } way } search ? Solution.Of(way, search.Positions) : null;

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        return Forms.OfCells(board.Grid.Cells.Select(cell => (board.Grid.Column(cell), board.Grid.Row(cell), $"{board[cell]}")));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // Each mark is tried on its own cell, which finds any four that runs through it.
        if (board.Grid.Cells.Any(cell => board[cell].Shape() is { } mark && board.MakesFour(new MarkMove(mark, cell))))
            yield return "has four in a line from the start";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var search = new FillSearch(Read(question), 1);
        if (search.Way is { Count: > 1 } way && way.All(move => move.Mark == way[0].Mark))
            yield return "falls to one mark";
        // Without a trial, no hole on the way ever left both marks open. Number 49 is exempt, 50
        // is not.
        if (number >= ThinkingAheadFrom && search.Trials == 0)
            yield return "falls to forced marks alone";
    }
}
