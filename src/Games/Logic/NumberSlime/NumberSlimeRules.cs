namespace Games.NumberSlime;

public sealed class NumberSlimeRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, a team that takes the nearest cells is in another's way.</summary>
    private const int CrowdedFrom = 20;

    private const int MostRows = 10;

    public override string Qtype => "numberslime";

    public override NumberSlimeBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var search = new TeamSearch(Read(question), limit);
        return search.Ways().FirstOrDefault() is { } drops ? Solution.Of(drops, search.Positions) : null;
    }

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Rows > MostRows)
            yield return $"has more than {MostRows} rows";
        if (board.TeamSizes.Keys.Any(main => board.GroupAt(main).Count > 1))
            yield return "has main slimes side by side";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        number >= CrowdedFrom && new TeamSearch(Read(question), 0).YieldsToNearestCells()
            ? ["falls to taking the nearest cells"]
            : base.Shortcuts(question, solution, number);
}
