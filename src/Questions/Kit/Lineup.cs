namespace Brelvox.Questions;

/// <summary>The candidates of a choice question in their order, and the place of the true one.</summary>
public sealed record Lineup<T>(IReadOnlyList<T> All, int TruePlace)
{
    public T True => All[TruePlace];

    public IReadOnlyList<T> Fakes => [.. All.Where((_, place) => place != TruePlace)];
}

/// <summary>
/// Fakes that are made from the truth point back at it. So all candidates are made in the same way, only then a lot says which is true,
/// and the puzzle is built around that one.
/// </summary>
public static class Lineup
{
    private const int TriesPerCandidate = 20;

    /// <param name="make">One candidate, or null. For look-alikes, vary a parent that is not offered itself.</param>
    /// <param name="key">The same for candidates that a child could not tell apart.</param>
    /// <returns>Null when not enough different ones came.</returns>
    public static Lineup<T>? Draw<T>(Random random, int count, Func<T?> make, Func<T, object> key)
        where T : class
    {
        var all = Enumerable
            .Range(0, count * TriesPerCandidate)
            .Select(_ => make())
            .OfType<T>()
            .DistinctBy(key)
            .Take(count)
            .ToArray();
        return all.Length == count ? Of(random, all) : null;
    }

    /// <summary>For candidates that are at hand.</summary>
    public static Lineup<T> Of<T>(Random random, IEnumerable<T> candidates)
    {
        var all = candidates.ToArray();
        random.Shuffle(all);
        return new(all, random.Next(all.Length));
    }
}
