/*
 * Judges arrangewatermelon questions without showing them: which answer is right, which questions
 * count as the same, what is wrong with one and how hard it is. Each method reads both sides
 * afresh through SweetSide.Read, which throws on a question it cannot read. Cells are compared as
 * sets of column and row, before or after the movable sweets have gone to their markers.
 */
namespace Games.ArrangeWatermelon;

public sealed class ArrangeWatermelonRules : ChoiceRules
{
    public override string Qtype => "arrangewatermelon";

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var (left, right) = SweetSide.Read(question);
        var isEqual = left.Sweets.Count == right.Sweets.Count;
        return [new(bool.TrueString, isEqual), new(bool.FalseString, !isEqual)];
    }

    /// <summary>Both sides on each other; either may be the left one.</summary>
    public override string Form(JsonMap question)
    {
        var (left, right) = SweetSide.Read(question);
        string Write(SweetSide one, SweetSide other) =>
            Forms.OfCells([
                .. one.Sweets.Select(sweet => (sweet.Column, sweet.Row, "a")),
                .. other.Sweets.Select(sweet => (sweet.Column, sweet.Row, "b")),
            ]);
        // Taking the smaller text gives a question and its mirror image the same form. Keys and
        // markers are left out, so questions that differ only in their moves share a form too.
        return new[] { Write(left, right), Write(right, left) }.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var (left, right) = SweetSide.Read(question);
        foreach (var side in new[] { left, right })
        {
            // A set keeps one entry for a shared cell, so it comes out smaller than the list.
            if (Cells(side).Count < side.Sweets.Count)
                yield return "hides one sweet behind another";
            // Both lists of keys are sorted, as the order of sweets and markers on a side may
            // differ.
            if (
                !side
                    .Sweets.Select(sweet => sweet.Key)
                    .OfType<int>()
                    .Order()
                    .SequenceEqual(side.Markers.Select(marker => marker.Key!.Value).Order())
            )
                yield return "has a movable sweet without a marker on its own side, or the other way round";
        }
        // After the moves one side must cover the other, so that the extra sweets stand out. Cells
        // {A, B} against {A} pass; {A, B} against {A, C} do not.
        var (one, other) = (CellsAfterMoves(left), CellsAfterMoves(right));
        if (!one.IsSubsetOf(other) && !other.IsSubsetOf(one))
            yield return "has moves after which the sides are still hard to compare";
    }

    protected override double Effort(JsonMap question)
    {
        var (left, right) = SweetSide.Read(question);
        // A cell filled on one side only weighs as much as three sweets: 5 sweets on the left and
        // 2 such cells give 5 + 3 * 2 = 11. Cells count as first shown, before any move.
        return left.Sweets.Count + 3 * Cells(left).Except(Cells(right)).Concat(Cells(right).Except(Cells(left))).Count();
    }

    private static HashSet<(int, int)> Cells(SweetSide side) => [.. side.Sweets.Select(sweet => (sweet.Column, sweet.Row))];

    private static HashSet<(int, int)> CellsAfterMoves(SweetSide side) =>
        [.. side.Sweets.Where(sweet => sweet.Key is null).Concat(side.Markers).Select(item => (item.Column, item.Row))];
}
