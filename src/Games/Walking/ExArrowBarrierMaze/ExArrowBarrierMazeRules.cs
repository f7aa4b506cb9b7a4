namespace Games.ExArrowBarrierMaze;

public sealed class ExArrowBarrierMazeRules : BoardRules<Direction>
{
    /// <summary>Below this difficulty number an arrow may simply show the way.</summary>
    private const int DetoursFrom = 15;

    public override string Qtype => "exarrowbarriermaze";

    public override ExArrowBarrierMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Read(question).Grid.Rows is < 3 or > 10)
            yield return "has not 3 to 10 rows";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var board = Read(question);
        var isPlain =
            number >= DetoursFrom && board.Walls.Steps(board.CurrentTile, cell => cell == board.GoalTile) == solution.Moves.Count;
        var shortcuts = base.Shortcuts(question, solution, number);
        return isPlain ? shortcuts.Append("is no longer for its arrows") : shortcuts;
    }

    /// <summary>In a mirror the rotation tiles would turn the other way.</summary>
    public override string Form(JsonMap question)
    {
        var rows = question.Texts("maze");
        var symmetry = rows.Exists(row => row.Contains('x')) ? Symmetry.Turns : Symmetry.All;
        return MazeForm.OfRows(rows, pointers: ExArrowBarrierMazeBoard.Pointers, symmetry: symmetry);
    }
}
