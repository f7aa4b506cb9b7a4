/*
 * Judges levels in which turns count as moves. Solve uses the button search, which tries turns as
 * well as pads, whereas Shortcuts asks the board's own search, and a solution found there proves
 * that turning is unnecessary.
 */
using Games.ThroughMaze;

namespace Games.ExThroughMaze;

public sealed class ExThroughMazeRules : ThroughMazeRules
{
    public override string Qtype => "exthroughmaze";

    protected override bool HasFinger => false;

    public override ExThroughMazeBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) => ButtonSearch.Solve(Read(question), limit);

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // The board's own search knows only the pads.
        if (Read(question).Solve() is not null)
            yield return "needs no turn";
    }
}
