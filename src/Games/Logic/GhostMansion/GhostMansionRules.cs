/*
 * Judges lamp questions without a screen, by the search of GhostMansionBoard. Solve wants any full
 * placing of the lamps, Check compares the fewest lamps needed with the number given, and
 * Shortcuts tells whether a greedy player would win.
 */
namespace Games.GhostMansion;

public sealed class GhostMansionRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, the place that lights the most must be a wrong turn somewhere.</summary>
    private const int PlanningFrom = 50;

    private const int CheckLimit = 1_000_000;

    public override string Qtype => "ghostmansion";

    public override GhostMansionBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        Read(question).Search(limit) is ({ } way, _, var positions) ? Solution.Of(way, positions) : null;

    /// <summary>
    /// The number of lamps is left out; Check holds it to the fewest that the board needs, so the
    /// rows settle it.
    /// </summary>
    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("board"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // The search tries 0 lamps, then 1 and so on, so a way found with 3 where 4 are given
        // means one to spare.
        if (board.Search(CheckLimit).Needed < board.MaxLampCount)
            yield return "has a lamp to spare";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // Greed is given the count of floors still dark as its measure, so fewer is better.
        if (number >= PlanningFrom && Greed.Solves<GhostMansionBoard, int>(Read(question), board => board.DarkFloors.Count()))
            yield return "falls to always lighting the most";
    }
}
