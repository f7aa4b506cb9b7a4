namespace Games.Bongard;

/// <summary>The panels of a question, in the question's order.</summary>
public sealed record BongardPuzzle(IReadOnlyList<Plate> Plates)
{
    public const int FewPanels = 4,
        MostPanels = 6;

    public Motif Motif => Plates[0].Motif;

    /// <summary>Panels of several motifs have nothing to compare.</summary>
    public IEnumerable<Trait> Traits => Plates.All(plate => plate.Motif == Motif) ? Motif.Traits : [];

    /// <summary>The most striking trait that all panels share but one.</summary>
    public Trait? Rule => Traits.FirstOrDefault(trait => OddBy(trait) is not null);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static BongardPuzzle Read(JsonMap question)
    {
        var codes = question.Texts("panels");
        if (codes.Count is < 2 or > MostPanels)
            throw new FormatException($"\"panels\" must hold 2 to {MostPanels} codes.");
        if (!codes.Contains(question.Text("ans")))
            throw new FormatException("\"ans\" names none of the panels.");
        return new(codes.ConvertAll(Plate.Of));
    }

    /// <summary>The panel that differs in this trait while all others agree.</summary>
    public int? OddBy(Trait trait) =>
        Values(trait).Distinct().Count() == 2 && !(trait.Among is { } dial && Varies(Trait.Dial("", dial)))
            ? AloneBy(trait)
            : null;

    /// <summary>The only panel that has no partner in this trait; a child could well take it for the odd one.</summary>
    public int? AloneBy(Trait trait)
    {
        var values = Values(trait);
        var alone = Enumerable.Range(0, values.Length).Where(i => values.AsSpan().Count(values[i]) == 1).ToList();
        return alone is [var only] ? only : null;
    }

    public bool Varies(Trait trait) => Values(trait).Distinct().Count() > 1;

    private int[] Values(Trait trait) => [.. Plates.Select(plate => trait.Of(plate.Dials))];
}
