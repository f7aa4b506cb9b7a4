/*
 * Solves, fingerprints and vets levels in which each number counts the painted panels it refers
 * to. Every method reads the question afresh; all but Form then put a new Reasoning to work on the
 * level. Reasoning counts its guesses while its solutions are drawn, so Guesses may only be read
 * after that.
 */
namespace Games.HexagonPaint;

public sealed class HexagonPaintRules : BoardRules<int>
{
    /// <summary>From these difficulty numbers on some panels stay empty, and two numbers must be read together.</summary>
    private const int EmptyPanelsFrom = 5,
        CombiningFrom = 60;

    public override string Qtype => "hexagonpaint";

    public override HexagonPaintQuestion Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var level = Read(question);
        var reasoning = new Reasoning(level);
        // Only the first solution is drawn, so Guesses counts the tries up to there. Each weighs
        // as much as three panels or numbers: 7 panels, 3 numbers and 2 guesses give 7 + 3 + 6 =
        // 16.
        return reasoning.Solutions().FirstOrDefault() is { } panels
            ? new([.. panels.Select(panel => $"{panel}")], level.Panels.Count + level.Numbers.Count + 3 * reasoning.Guesses)
            : null;
    }

    public override string Form(JsonMap question)
    {
        var level = Read(question);
        List<(Hex At, string What)> cells =
        [
            .. level.Panels.Select(at => (at, HexagonPaintQuestion.Plain)),
            .. level.Numbers.Select(number => (number.At, $"{number.TargetNumber}")),
        ];
        var forms = new List<string>();
        // Six turns, each also mirrored, give twelve texts. Taking the ordinal least gives a level
        // and its turned or mirrored twins the same form.
        for (var turn = 0; turn < 6; turn++)
        {
            cells = cells.ConvertAll(cell => (cell.At.Turned, cell.What));
            forms.Add(Forms.OfCells(cells.Select(cell => (cell.At.Q, cell.At.R, cell.What)), symmetry: 0));
            forms.Add(Forms.OfCells(cells.Select(cell => (cell.At.Mirrored.Q, cell.At.Mirrored.R, cell.What)), symmetry: 0));
        }
        return forms.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = Read(question);
        // Two solutions are enough to prove that there is more than one, so the search stops
        // there. The stored panels must also be in the order of level.Moves.
        if (new Reasoning(level).Solutions().Take(2).ToList() is not [var only] || !only.SequenceEqual(level.CorrectPanels))
            yield return "has a solution that is not the stored one";
        else if (!new Reasoning(level).YieldsToPairs())
            yield return "needs trying, or more than two numbers read together";
        if (level.Numbers.Any(number => number.TargetNumber == 0))
            yield return "has a 0";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var level = Read(question);
        var reasoning = new Reasoning(level);
        if (number >= EmptyPanelsFrom && level.CorrectPanels.Count == level.Panels.Count)
            return ["falls to tapping every panel"];
        // The search has to run before Guesses is read, or it would still be 0.
        if (number >= CombiningFrom && reasoning.Solutions().Any() && reasoning.Guesses == 0)
            return ["falls to one number at a time"];
        return base.Shortcuts(question, solution, number);
    }
}
