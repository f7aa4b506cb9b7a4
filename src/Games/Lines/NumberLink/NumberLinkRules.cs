/*
 * Judges a question from its data alone, without a board on the screen. Each method reads the
 * question into a puzzle of its own, so they share no state and can be called in any order.
 */
using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>Any answer counts. A move of a solution is a whole stroke.</summary>
public sealed class NumberLinkRules : GameRules
{
    /// <summary>Up to this difficulty the circles that need all their lines are pointed out.</summary>
    public const int LastWithHelp = 39;

    private const int MostColumns = 6,
        MostRows = 4;

    public override string Qtype => "numberlink";

    public override string Form(JsonMap question) =>
        Forms.OfCells(new NumberLinkPuzzle(question).Numbers.Select(circle => (circle.Key.X, circle.Key.Y, $"{circle.Value}")));

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = new NumberLinkPuzzle(question);
        // The limit holds for each island's search separately, so the steps of all together can
        // exceed it.
        var searches = LinkSearch.OfIslands(puzzle, limit).ToList();
        // Lines is also null when a search ran out of steps before its first answer, so a null
        // result doesn't prove that there is none.
        if (searches.Exists(search => search.Lines is null))
            return null;
        var lines = searches.SelectMany(search => search.Lines!).ToList();
        var wrongTurns = (double)searches.Sum(search => search.Steps) / Math.Max(1, puzzle.Numbers.Count);
        var toThinkOut = lines.Count - new PlainLines(puzzle).Count;
        // With 10 lines, 7 of them plain, and 24 steps for 12 circles, wrongTurns is 2 and the
        // difficulty 10 + 3 * log2(4) = 16. If all lines are plain, the steps add nothing.
        return new Solution(Stroke.Fewest(lines).ConvertAll(Stroke.Write), lines.Count + toThinkOut * Math.Log2(2 + wrongTurns));
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new NumberLinkPuzzle(question), BlindChild.QuickestTouch);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = new NumberLinkPuzzle(question);
        if (puzzle.Columns > MostColumns || puzzle.Rows > MostRows)
            yield return "has too many circles for a child's finger";
    }
}
