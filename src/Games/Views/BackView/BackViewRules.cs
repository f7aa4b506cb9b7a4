namespace Games.BackView;

public sealed class BackViewRules : ChoiceRules
{
    /// <summary>In points of a figure's grid: what a child can see on a card.</summary>
    private const int LeastDifference = 24,
        LeastOverlap = 14;

    /// <summary>An overlap this small shows on no card.</summary>
    private const int Touch = 2;

    private const double LeastShown = 0.5;

    public override string Qtype => "backview";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = BackViewPuzzle.Read(question);
        var back = puzzle.Model.Look();
        return
        [
            .. puzzle
                .Views.Select(view => view.Look())
                .Zip(
                    BackViewPuzzle.Suffixes,
                    (look, suffix) =>
                        new Offer(suffix, look.SequenceEqual(back)).MadeOf(look.Index().Where(point => point.Item >= 0))
                ),
        ];
    }

    /// <summary>The same in a mirror, from behind and in other colours.</summary>
    public override string Form(JsonMap question)
    {
        var model = BackViewPuzzle.Read(question).Model;
        return new[] { model, model.Mirrored, model.Reversed, model.FromBehind }
            .Select(figure => string.Join(',', figure.Parts.Select(part => part with { Colour = 0 })))
            .Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = BackViewPuzzle.Read(question);
        var parts = puzzle.Model.Parts;
        if (parts.DistinctBy(part => part.Colour).Count() < parts.Count)
            yield return "has two parts of one colour";
        var front = puzzle.Model.FromBehind.Stacks();
        if (parts.Any(part => IsHidden(part, front, ^1) || IsHidden(part, front, 0)))
            yield return "hides most of a part";
        if (!ShowsItsOrder(front))
            yield return "does not show which of two parts is in front";
        var looks = puzzle.Views.Select(view => view.Look()).ToList();
        if (!looks[0].SequenceEqual(puzzle.Model.Look()))
            yield return "has a first view that is not the one from behind";
        if (Differences(looks).Min() < LeastDifference)
            yield return "has two views that are too alike";
    }

    /// <summary>Hardest are many parts, and views that differ little.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = BackViewPuzzle.Read(question);
        return puzzle.Model.Parts.Count + 10 / Math.Sqrt(1 + Differences([.. puzzle.Views.Select(view => view.Look())]).Min());
    }

    private static IEnumerable<int> Differences(List<int[]> looks) =>
        looks.Select((look, i) => look.Zip(looks[(i + 1) % looks.Count]).Count(pair => pair.First != pair.Second));

    private static bool IsHidden(PaperPart part, int[][] stacks, Index side)
    {
        var covered = Array.FindAll(stacks, stack => stack.Contains(part.Colour));
        return covered.Count(stack => stack[side] == part.Colour) < LeastShown * covered.Length;
    }

    /// <summary>Wherever two parts meet at the back, the front must show one lying over the other.</summary>
    private static bool ShowsItsOrder(int[][] front)
    {
        var overlaps = Array.FindAll(front, stack => stack.Length > 1);
        return overlaps
            .CountBy(stack => (stack[^2], stack[^1]))
            .Where(pair => pair.Value > Touch)
            .All(pair => overlaps.Count(stack => (stack[0], stack[1]) == pair.Key) >= LeastOverlap);
    }
}
