using Games.Kit.Paths;

namespace Games.ByMySide;

public class ByMySideRules : PathRules
{
    private const int FewestColumns = 3,
        MostColumns = 8;

    /// <summary>From this difficulty number on the seeds ask for a detour.</summary>
    private const int DetoursFrom = 15;

    public override string Qtype => "bymyside";

    public override ByMySideBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("map"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns is < FewestColumns or > MostColumns)
            yield return $"has {board.Grid.Columns} columns";
        if (board.Goals.SelectMany(board.Neighbours).Any(board.IsSeed))
            yield return "has a seed beside the goal, so its fence never shows whether the goal is open";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        number >= DetoursFrom && NeedsNoDetour(Read(question), solution)
            ? ["needs no detour"]
            : base.Shortcuts(question, solution, number);

    private static bool NeedsNoDetour(ByMySideBoard board, Solution solution) =>
        board.Path.Count + solution.Moves.Count == 1 + board.StraightWay();
}
