namespace Games.Kit;

/// <summary>One of the answers on offer. Its name is the move; it says which answer is meant, not where a shuffle has put it.</summary>
public readonly record struct Offer(string Name, bool IsRight)
{
    /// <summary>How large or simple it looks: its cells, its outline, its number.</summary>
    public double? Size { get; init; }

    /// <summary>What its picture is made of. Two offers are the more alike the fewer parts only one of them has.</summary>
    public IReadOnlySet<object>? Parts { get; private init; }

    /// <summary>Lets the check see whether size or likeness gives the right answer away.</summary>
    /// <param name="parts">Cells, cubes, lines or features: values that are equal where two offers agree.</param>
    public Offer MadeOf<T>(IEnumerable<T> parts)
        where T : notnull
    {
        var all = parts.Cast<object>().ToHashSet();
        return this with { Parts = all, Size = Size ?? all.Count };
    }
}

/// <summary>The rules of a game whose one move is to pick the right answer.</summary>
public abstract class ChoiceRules : GameRules
{
    /// <summary>The controller mixes the answers anew each time. If not, <see cref="Offers"/> lists them in their order on the screen.</summary>
    public virtual bool IsShuffled => false;

    /// <summary>Judges each answer by the puzzle itself, never by the key that names the right one: only so can the check find a bad question.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public abstract IReadOnlyList<Offer> Offers(JsonMap question);

    /// <summary>Grows with what has to be kept in mind, and with how alike the answers are.</summary>
    protected abstract double Effort(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        Offers(question)
            .Where(offer => offer.IsRight)
            .Select(offer => new Solution([offer.Name], Effort(question)))
            .FirstOrDefault();

    public override IReadOnlyList<string>? Miss(JsonMap question) =>
        Offers(question).Where(offer => !offer.IsRight).Select(offer => new[] { offer.Name }).FirstOrDefault();

    public override int? PossibleAnswers(JsonMap question) => Offers(question).Count;

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Offers(question).Count(offer => offer.IsRight) is var right and > 1)
            yield return $"has {right} right answers";
    }
}
