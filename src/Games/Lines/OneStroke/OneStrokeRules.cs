/*
 * Adapts the general path rules to a stroke that counts as a single move. Solve joins the cells of
 * the base's solution into one string, and Shortcuts undoes this before it hands the solution back
 * to the base.
 */
using Games.Kit.Paths;

namespace Games.OneStroke;

/// <summary>The finger must not be lifted, so the whole stroke is one move: "0,0 1,0 1,1".</summary>
public sealed class OneStrokeRules : PathRules
{
    public override string Qtype => "onestroke";

    public override OneStrokeBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        base.Solve(question, limit) is { } cells ? cells with { Moves = [string.Join(' ', cells.Moves)] } : null;

    /// <summary>
    /// Needs a solution in the joined form that Solve returns: "0,0 1,0 1,1" is split into three
    /// moves again.
    /// </summary>
    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        base.Shortcuts(question, solution with { Moves = solution.Moves[0].Split(' ') }, number);

    public override string Form(JsonMap question) => Read(question).Form;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.ActiveCells.Count(board.IsStart) > 1)
            yield return "has several batteries";
    }
}
