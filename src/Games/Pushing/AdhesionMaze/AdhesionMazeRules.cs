namespace Games.AdhesionMaze;

public sealed class AdhesionMazeRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on it matters which block sticks first, and on which side.</summary>
    private const int OrderMattersFrom = 30;

    public override string Qtype => "adhesionmaze";

    public override AdhesionMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // Nothing sticks before the first move, so the player could slide onto it.
        if (Ways.All.Any(way => board.Walls.Through(board.Cells[0], way) is { } next && board.Cells.Contains(next)))
            yield return "has a block beside the start";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (number >= OrderMattersFrom && FallsToNearestBlocks(Read(question)))
            yield return "is solved by fetching the nearest block again and again";
    }

    private static bool FallsToNearestBlocks(AdhesionMazeBoard board)
    {
        while (!board.IsSolved && board.WantingOneMore().Solve() is { } way)
            foreach (var move in way)
                board.Apply(move);
        return board.IsSolved;
    }
}
