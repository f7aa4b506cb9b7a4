/*
 * Reads, solves and judges a question without showing it. Each method that needs a board reads its
 * own from the question. Solve relies on the board's solver, while Check and Shortcuts compare its
 * figures with those of Tunnels.
 */
namespace Games.MoguraRescue;

public sealed class MoguraRescueRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, moles must share a tunnel that is the shortest for none of them.</summary>
    private const int SharingFrom = 30;

    public override string Qtype => "mogurarescue";

    public override MoguraRescueBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        // One move per dug cell; the second figure adds 1.5 per mole, so 6 digs for 2 moles give
        // 9.
        return board.Solve() is { } digs
            ? new([.. digs.Select(cell => $"{cell}")], digs.Count + 1.5 * board.Moles.Count())
            : null;
    }

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("board"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Row(board.ExitIndex) > 0)
            yield return "has its exit deep in the ground";
        // Where no way exists the count is null, the comparison is false and nothing is reported.
        if (Tunnels.Fewest(board)?.Count < board.MaxDigCount)
            yield return "has a hole to spare";
    }

    /// <summary>
    /// A null count from NearestFirst also fails the comparison and leads on to the base shortcuts.
    /// </summary>
    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        number >= SharingFrom && Tunnels.NearestFirst(Read(question))?.Count <= solution.Moves.Count
            ? ["falls to digging to the nearest mole each time"]
            : base.Shortcuts(question, solution, number);
}
