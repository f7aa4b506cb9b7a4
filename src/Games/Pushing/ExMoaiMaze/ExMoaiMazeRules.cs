using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

public sealed class ExMoaiMazeRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on, one of the walkers is lost without the other.</summary>
    private const int TeamworkFrom = 4;

    public override string Qtype => "exmoaimaze";

    /// <summary>One of the walkers would not reach the goal if it were alone on the board.</summary>
    public static bool NeedsTeamwork(JsonMap question) =>
        "12".Any(walker =>
            new MoaiMazeBoard(
                new JsonMap { ["maze"] = question.Texts("maze").Select(object? (row) => row.Replace(walker, 's')).ToList() }
            ).Solve()
                is null
        );

    public override ExMoaiMazeBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) => ButtonSearch.Solve(Read(question), limit);

    /// <summary>Who is which makes no difference.</summary>
    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze").Select(row => row.Replace('2', '1')));

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (number >= TeamworkFrom && !NeedsTeamwork(question))
            yield return "lets each walker get there alone";
    }
}
