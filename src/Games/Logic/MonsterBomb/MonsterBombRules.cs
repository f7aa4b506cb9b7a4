/*
 * Solves and judges a bomb question without showing it, on boards read anew from the question.
 * Solve runs BombSearch with the caller's limit, while Check goes through the board's own Solve
 * and its smaller default limit.
 */
namespace Games.MonsterBomb;

public sealed class MonsterBombRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, the cell beside the most monsters must be a wrong turn somewhere.</summary>
    private const int PlanningFrom = 50;

    public override string Qtype => "monsterbomb";

    public override MonsterBombBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// Null means that no way was found, be it that none exists or that the limit was reached
    /// first.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        new BombSearch(Read(question), limit).Run() is ({ } way, var positions) ? Solution.Of(way, positions) : null;

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("board"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // With no way found the count is null, so the comparison is false and nothing is reported.
        if (board.Solve()?.Count < board.BombCount)
            yield return "has a bomb to spare";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (number >= PlanningFrom && Greed.Solves<MonsterBombBoard, int>(Read(question), board => board.LivesLeft))
            yield return "falls to always bombing the most monsters";
    }
}
