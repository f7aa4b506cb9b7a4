namespace Games.HexagonPaint;

/// <param name="RefPanels">The panels that it counts, by their place in <see cref="HexagonPaintQuestion.Panels"/>.</param>
public sealed record Clue(Hex At, int TargetNumber, int[] RefPanels);

/// <summary>
/// A level, and which of its panels are selected; a move toggles one. The recipe's "rows" hold a number, "#" for a panel of the solution,
/// "." for another panel and "-" for a gap; every second row is pushed to the right.
/// </summary>
public sealed class HexagonPaintQuestion : Board<int>
{
    public const string Correct = "#",
        Plain = ".",
        Gap = "-";

    private CellSet selected;

    public HexagonPaintQuestion(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(HexagonPaintQuestion));
        var codes = CellCodes.ByCommas(recipe.Texts("rows"));
        var cells = codes.Grid.Cells.ToDictionary(
            cell => Hex.At(codes.Grid.Column(cell), codes.Grid.Row(cell)),
            cell => codes[cell]
        );
        List<Hex> panels = [.. cells.Keys.Where(at => cells[at] is Correct or Plain)];
        Panels = panels;
        CorrectPanels = [.. Moves().Where(panel => cells[panels[panel]] == Correct)];
        Numbers =
        [
            .. from cell in cells
            where cell.Value is not (Correct or Plain or Gap)
            let counted = cell.Key.Neighbours.Select(at => panels.IndexOf(at)).Where(panel => panel >= 0)
            select new Clue(cell.Key, int.Parse(cell.Value), [.. counted]),
        ];
        PlayHintAnimation = recipe.Flag("hint");
    }

    public IReadOnlyList<Hex> Panels { get; }

    public IReadOnlyList<int> CorrectPanels { get; }

    public IReadOnlyList<Clue> Numbers { get; }

    /// <summary>The numbers call for attention until they are first served.</summary>
    public bool PlayHintAnimation { get; }

    public override bool IsSolved =>
        CorrectPanels.All(IsSelected) && Numbers.All(number => SelectedNumber(number) <= number.TargetNumber);

    public override string Key => selected.ToString();

    public bool IsSelected(int panel) => selected.Has(panel);

    public int SelectedNumber(Clue number) => number.RefPanels.Count(IsSelected);

    public override IEnumerable<int> Moves() => Enumerable.Range(0, Panels.Count);

    public override bool Apply(int move)
    {
        selected = selected.Toggled(move);
        return true;
    }

    public override HexagonPaintQuestion Copy() => (HexagonPaintQuestion)MemberwiseClone();

    public override IReadOnlyList<int> Solve(int limit = 200_000) =>
        [.. Moves().Where(panel => IsSelected(panel) != CorrectPanels.Contains(panel))];
}
