namespace Games.Kit;

/// <summary>The rules of a <see cref="CountGame"/>: its offers are the numbers that look possible at a glance.</summary>
public abstract class CounterRules : ChoiceRules
{
    public sealed override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var count = Count(question);
        return [.. Plausible(question).Select(number => new Offer($"{number}", number == count))];
    }

    /// <summary>Counted from the puzzle itself.</summary>
    protected abstract int Count(JsonMap question);

    /// <summary>From the least. The maker draws each of them equally often.</summary>
    protected abstract IEnumerable<int> Plausible(JsonMap question);
}
