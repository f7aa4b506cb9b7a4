namespace Games.Bongard;

/// <summary>All panels but one share a trait. An answer is named by its panel's place in the question, since two may look the same.</summary>
public sealed class BongardRules : ChoiceRules
{
    public override string Qtype => "bongard";

    public override bool IsShuffled => true;

    /// <summary>An offer is made of the traits that are not asked for: these must tell nothing.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = BongardPuzzle.Read(question);
        var odd = puzzle.Traits.Select(puzzle.OddBy).ToList();
        var others = puzzle.Traits.Where(trait => puzzle.OddBy(trait) is null).ToList();
        return
        [
            .. puzzle.Plates.Select(
                (plate, i) => new Offer($"{i}", odd.Contains(i)).MadeOf(others.Select(trait => (trait, trait.Of(plate.Dials))))
            ),
        ];
    }

    public override string Form(JsonMap question) => string.Join(' ', question.Texts("panels").Order(StringComparer.Ordinal));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = BongardPuzzle.Read(question);
        var answer = question.Texts("panels").IndexOf(question.Text("ans"));
        foreach (var trait in puzzle.Traits.Where(trait => puzzle.AloneBy(trait) is { } alone && alone != answer))
            yield return $"has another panel that stands alone by its {trait.Name}";
    }

    /// <summary>Grows with the differences that lead nowhere.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = BongardPuzzle.Read(question);
        return puzzle.Plates.Count
            + Enumerable.Range(0, puzzle.Motif.Dials.Length).Count(dial => puzzle.Varies(Trait.Dial("", dial)));
    }
}
