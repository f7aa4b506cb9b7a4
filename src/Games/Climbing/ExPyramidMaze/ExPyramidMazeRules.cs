/*
 * Ties this game's board and solver to the shared maze rules. After the base's shortcuts it adds
 * one of its own, when the plain board, which knows no hammer, can solve the same question.
 */
using Games.PyramidMaze;

namespace Games.ExPyramidMaze;

public sealed class ExPyramidMazeRules : PyramidMazeRules
{
    public override string Qtype => "expyramidmaze";

    public override ExPyramidMazeBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) => ExPyramidMazeSolver.Solve(Read(question), limit);

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (new PyramidMazeBoard(question).Solve() is not null)
            yield return "needs no hammer";
    }
}
