/*
 * Checks archery questions through the board that Read makes of them. Solve searches for a full
 * placement, Check tries again with one piece fewer, and Shortcuts tests whether a greedy player
 * would get through. Form boils the question down to its stock and cells for comparison.
 */
namespace Games.Archery;

public abstract class ArcheryRules : BoardRules<Placing>
{
    /// <summary>From this difficulty number on, the shot that looks best must be a wrong turn somewhere.</summary>
    private const int PlanningFrom = 50;

    public abstract override ArcheryBoard Read(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        Read(question).Explore(limit) is ({ } way, var positions) ? Solution.Of(way, positions) : null;

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var grid = board.Grid;
        var cells = board.Spots.Select((spot, cell) => (grid.Column(cell), grid.Row(cell), $"{(int)spot.Ground}{spot.Hp}"));
        // Where arrows never run out, Arrows is null and leaves an empty place before the number
        // of bombs.
        return $"{board.Arrows} {board.Bombs} {Forms.OfCells(cells)}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A question with 4 arrows and 1 bomb is tried with 3 and 1; any solution means an arrow
        // too many. Null is not greater than 0, so boards with endless arrows skip this.
        if (board.Arrows > 0 && new ArcheryBoard(board.Spots, board.Arrows - 1, board.Bombs).Solve() is not null)
            yield return "has an arrow to spare";
        if (board.Bombs > 0 && new ArcheryBoard(board.Spots, board.Arrows, board.Bombs - 1).Solve() is not null)
            yield return "has a bomb to spare";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // The score is what HitsMissing still counts after a placement. A question numbered 49 is
        // let off, one numbered 50 is tested.
        if (number >= PlanningFrom && Greed.Solves<ArcheryBoard, Placing>(Read(question), board => board.HitsMissing()))
            yield return "falls to always taking the best shot";
    }
}
