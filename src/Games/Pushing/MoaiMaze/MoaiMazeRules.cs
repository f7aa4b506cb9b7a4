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
        if (StepsToGoal(board, cell => board.SearchMoai(cell) is null) is not null)
            yield return "needs no push";
        if (number >= DetoursFrom && StepsToGoal(board, _ => true) == solution.Moves.Count)
            yield return "is solved by pushing straight ahead";
    }

    private static int? StepsToGoal(MoaiMazeBoard board, Func<int, bool> isFree)
    {
        HashSet<int> seen = [board.Player];
        List<int> front = [board.Player];
        for (var steps = 0; front.Count > 0; steps++)
        {
            if (front.Contains(board.GoalPos))
                return steps;
            var next = front.SelectMany(cell => Ways.All.Select(way => board.Walls.Through(cell, way))).OfType<int>();
            front = [.. next.Where(isFree).Where(seen.Add)];
        }
        return null;
    }
}
