/*
 * Checks and rates frog count questions, reading each as a FrogCountPuzzle and asking it what the
 * views show. A frog is plainly shown when its three test spots are in sight and hidden when none
 * is, so a half-covered one is neither. Check wants the first of each frog, while Shortcuts and
 * Effort count the hidden ones.
 */
namespace Games.FrogCount;

public sealed class FrogCountRules : CounterRules
{
    /// <summary>A glance tells the number to within a band of five: 2 to 6, 7 to 11.</summary>
    public const int Fewest = 2,
        Band = 5;

    public const int MostCount = 20;

    private const int SeveralViewsFrom = 30;

    public override string Qtype => "frogcount";

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("puzzle"), Symmetry.All);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = new FrogCountPuzzle(question);
        if (puzzle.Ans != puzzle.Frogs.Count)
            yield return "names another number than it has frogs";
        if (puzzle.Frogs.Count is < 1 or > MostCount)
            yield return "has an answer that the counter can't hand in";
        // A single view must show all three spots; glimpses from different views do not add up.
        if (!puzzle.Frogs.All(frog => puzzle.Views.Any(view => puzzle.ShowsPlainly(frog, view))))
            yield return "has a frog that no view shows";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var puzzle = new FrogCountPuzzle(question);
        if (Hidden(puzzle, Direction.Down) == 0)
            yield return "shows all its frogs at a glance";
        if (number >= SeveralViewsFrom && puzzle.Views.Any(view => Hidden(puzzle, view) == 0))
            yield return "shows all its frogs in one view";
    }

    protected override int Count(JsonMap question) => new FrogCountPuzzle(question).Frogs.Count;

    /// <summary>
    /// Nine frogs give 2 + 7 / 5 * 5 = 7 in whole-number division, so the range is 7 to 11.
    /// </summary>
    protected override IEnumerable<int> Plausible(JsonMap question) =>
        Enumerable.Range(Fewest + (Count(question) - Fewest) / Band * Band, Band);

    /// <summary>What even the best view hides has to be kept in mind.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = new FrogCountPuzzle(question);
        // Nine frogs, 14 blocks and a best view that hides 2 give 9 + 7 + 6 = 22.
        return puzzle.Frogs.Count
            + puzzle.Stacks.Sum(stack => stack.Height) / 2.0
            + 3 * puzzle.Views.Min(view => Hidden(puzzle, view));
    }

    private static int Hidden(FrogCountPuzzle puzzle, Direction view) => puzzle.Frogs.Count(frog => puzzle.Hides(frog, view));
}
