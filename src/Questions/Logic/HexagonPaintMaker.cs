/*
 * Draws a comb of hexagons in which numbers count the correct panels next to them. Draw gathers
 * cells around the middle, marks them correct or plain by chance and sets the numbers. It then
 * repeats a cycle: clear useless numbers, write the question, and look for a solution other than
 * the intended one. If there is one, a panel on which the two disagree becomes a number, and the
 * cycle starts again. The dictionary comb holds the state throughout, and Write turns it into the
 * form that HexagonPaintQuestion reads.
 */
using Brelvox.Engine.Storage;
using Games.HexagonPaint;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="Cells">Panels and numbers together, before those are dropped that no number counts.</param>
/// <param name="Honey">The share of the panels that belong to the solution.</param>
public sealed record HexagonPaintRecipe(int Cells, int Numbers, double Honey = 0.5, bool Hint = false);

/// <summary>Draws a comb, and turns panels that the numbers leave open into further numbers until one solution is left.</summary>
public sealed class HexagonPaintMaker() : BoardMaker<HexagonPaintRecipe>(new HexagonPaintRules())
{
    /// <summary>
    /// The loop counts from 0 up to and including MostMends, so 4 means five passes.
    /// </summary>
    private const int Columns = 8,
        Rows = 7,
        MostMends = 4;

    private const string Number = "number";

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<HexagonPaintRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(4, 1, Honey: 1, Hint: true)),
        new(2, 4, 2, 5, new(6, 2, Honey: 0.9, Hint: true)),
        new(5, 14, 2, 4, new(8, 2, Honey: 0.65)),
        new(15, 29, 3, 5, new(12, 3)),
        new(30, 44, 4, 7, new(17, 5)),
        new(45, 59, 6, 9, new(23, 7)),
        new(60, 74, 4, 7, new(18, 6)),
        new(75, 89, 6, 10, new(25, 8)),
        new(90, 100, 8, 12, new(32, 11)),
    ];

    protected override JsonMap? Draw(HexagonPaintRecipe recipe, Random random)
    {
        var middle = Hex.At(Columns / 2, Rows / 2).Place;
        var all = Enumerable.Range(0, Columns * Rows).Select(cell => Hex.At(cell % Columns, cell / Columns));
        // The cells nearest the middle win, and up to 1.2 of random extra distance makes the edge
        // ragged. The later shuffle keeps this order from deciding which cells get numbers.
        Hex[] cells = [.. all.OrderBy(at => (at.Place - middle).Length() + random.NextDouble() * 1.2).Take(recipe.Cells)];
        random.Shuffle(cells);
        // NextDouble stays below 1, so a Honey of 1 makes every cell correct at first.
        var comb = cells.ToDictionary(
            at => at,
            _ => random.NextDouble() < recipe.Honey ? HexagonPaintQuestion.Correct : HexagonPaintQuestion.Plain
        );
        // Numbers keep apart where they can, so that the comb is no wall of bees.
        for (var i = 0; i < recipe.Numbers; i++)
            comb[cells.Where(at => comb[at] != Number).MinBy(at => Around(comb, at, Number))] = Number;
        for (var mends = 0; mends <= MostMends; mends++)
        {
            // A number with no correct neighbour would read 0. This has to be done on each pass,
            // since a mend can turn the last correct neighbour of a number into a number itself.
            foreach (var at in cells.Where(at => comb[at] == Number && Around(comb, at, HexagonPaintQuestion.Correct) == 0))
                comb[at] = HexagonPaintQuestion.Plain;
            var question = Write(comb, recipe);
            var level = new HexagonPaintQuestion(question);
            // Null here means that no solution differs from the intended one. Then only the shape
            // and the reasoning are left to check, and a comb that fails them is not mended.
            if (new Reasoning(level).Solutions().FirstOrDefault(way => !way.SequenceEqual(level.CorrectPanels)) is not { } other)
                return IsFit(level) ? question : null;
            // These are the panels that belong to exactly one of the two solutions. Making one a
            // number takes it out of play and adds a count.
            int[] open = [.. level.Moves().Where(panel => other.Contains(panel) != level.CorrectPanels.Contains(panel))];
            comb[level.Panels[random.OneOf(open)]] = Number;
        }
        return null;
    }

    /// <summary>
    /// Places outside the comb give null and so match nothing.
    /// </summary>
    private static int Around(Dictionary<Hex, string> comb, Hex at, string what) =>
        at.Neighbours.Count(next => comb.GetValueOrDefault(next) == what);

    private static bool IsFit(HexagonPaintQuestion level) =>
        IsInOnePiece(level) && level.Numbers.Count <= level.Panels.Count && new Reasoning(level).YieldsToPairs();

    /// <summary>
    /// The flood spreads from one cell over panels and numbers, and reaches them all only if
    /// nothing is cut off. The counts are tested first, so First is not called on an empty set.
    /// </summary>
    private static bool IsInOnePiece(HexagonPaintQuestion level)
    {
        var cells = level.Panels.Concat(level.Numbers.Select(number => number.At)).ToHashSet();
        return level.Panels.Count > 0
            && cells.Count > 1
            && Flood.From(cells.First(), at => at.Neighbours.Where(cells.Contains)).Count == cells.Count;
    }

    private static JsonMap Write(Dictionary<Hex, string> comb, HexagonPaintRecipe recipe)
    {
        // The order of the cases matters. A panel with no number beside it is dropped as a gap,
        // but a correct panel that a number counts has that number beside it, so the written
        // counts stay true.
        string Code(Hex at) =>
            !comb.TryGetValue(at, out var what) ? HexagonPaintQuestion.Gap
            : what == Number ? $"{Around(comb, at, HexagonPaintQuestion.Correct)}"
            : Around(comb, at, Number) == 0 ? HexagonPaintQuestion.Gap
            : what;
        var rows = Enumerable
            .Range(0, Rows)
            .Select(object? (row) => string.Join(',', Enumerable.Range(0, Columns).Select(column => Code(Hex.At(column, row)))));
        return new JsonMap
        {
            [Recipes.DraftKey] = new JsonMap { ["rows"] = rows.ToList(), ["hint"] = recipe.Hint },
        };
    }
}
