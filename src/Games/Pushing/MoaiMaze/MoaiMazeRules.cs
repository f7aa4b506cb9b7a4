/*
 * Tests whether a maze really depends on its statues, by comparing shortest walks through the
 * walls with the given solution.
 */
namespace Games.MoaiMaze;

public class MoaiMazeRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on, the statues force a longer way than the walls alone would.</summary>
    private const int DetoursFrom = 15;

    public override string Qtype => "moaimaze";

    public override MoaiMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"));

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var board = Read(question);
        if (!NeedsPush(board))
            yield return "needs no push";
        // This walk ignores the statues, so equal lengths mean that they cost no detour.
        if (number >= DetoursFrom && board.Walls.Steps(board.Player, cell => cell == board.GoalPos) == solution.Moves.Count)
            yield return "is solved by pushing straight ahead";
    }

    /// <summary>
    /// Treats each statue's cell as closed; if no walk to the goal is left, a statue has to be
    /// moved.
    /// </summary>
    protected static bool NeedsPush(MoaiMazeBoard board) =>
        board.Walls.Steps(board.Player, cell => cell == board.GoalPos, cell => board.SearchMoai(cell) is not null) is null;
}
