namespace Games.KeyMaze;

public sealed class KeyMazeRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on, the way that looks shortest would need a key twice.</summary>
    private const int TemptingFrom = 10;

    public override string Qtype => "keymaze";

    public override KeyMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Walls.Steps(board.PlayerPos, board.IsGoal, isShut: board.IsGate) is not null)
            yield return "needs no key";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var board = Read(question);
        var shortcuts = base.Shortcuts(question, solution, number);
        return number >= TemptingFrom && board.Walls.Steps(board.PlayerPos, board.IsGoal) == solution.Moves.Count
            ? shortcuts.Append("falls to the shortest way, whatever the gates")
            : shortcuts;
    }

    /// <summary>Shapes are dealt to the numbers by chance, so all gates are written alike.</summary>
    public override string Form(JsonMap question) =>
        MazeForm.OfRows(question.Texts("maze").Select(row => string.Concat(row.Select(mark => char.IsDigit(mark) ? '1' : mark))));
}
