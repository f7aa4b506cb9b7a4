/*
 * Judges gardener questions without a screen: Solve finds the taps, Form sums a question up as
 * text, and Shortcuts names the lazy ways of play that would win it. Each method reads a fresh
 * board from the question, so no call depends on an earlier one.
 */
using Games.Logic;

namespace Games.Gardener;

public sealed class GardenerRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, a child has to think a bed ahead somewhere.</summary>
    private const int ThinkingAheadFrom = 50;

    public override string Qtype => "gardener";

    public override GardenerBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        var search = board.Search(2, limit);
        return board.Taps(search) is { } taps ? Solution.Of(taps, search.Positions) : null;
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        // Where only rows are checked, a quarter turn would make a different puzzle, so mirroring
        // alone is allowed for.
        var symmetry = board.CheckRowOnly ? Symmetry.Mirror : Symmetry.All;
        var beds = AreaForm.Of(board.Grid, board.GetValue, cell => board.IsInactive(cell) ? "stone" : "bed", symmetry);
        return $"{board.TargetCount} {board.Lines.Count} {beds}";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var board = Read(question);
        // If nine moves are on offer and the solution has nine taps, nothing has to be left out
        // and the child need not think.
        if (solution.Moves.Count == board.Moves().Count())
            yield return "falls to tapping every bed";
        if (number >= ThinkingAheadFrom && board.Search(1).Trials == 0)
            yield return "falls to forced beds alone";
    }
}
