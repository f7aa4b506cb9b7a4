namespace Brelvox.Server.Games;

/// <summary>Choices that look random but are the same each time they are made for the same reason.</summary>
public static class Seeds
{
    /// <summary>A number that depends on nothing but the text, on every computer and in every run.</summary>
    public static int Number(string text)
    {
        uint hash = 2166136261;
        foreach (char letter in text)
            hash = (hash ^ letter) * 16777619;
        // The last letters hardly reach the high bits: mix once more, or days in a row would look alike.
        hash = (hash ^ (hash >> 15)) * 2246822519;
        return (int)(hash ^ (hash >> 13));
    }

    /// <summary>Puts the ids in an order of their own for this seed. Taking one away leaves the others where they were.</summary>
    public static IEnumerable<string> Shuffled(IEnumerable<string> ids, string seed) =>
        ids.OrderBy(id => Number(seed + id)).ThenBy(id => id, StringComparer.Ordinal);

    /// <summary>The same, but half of the ids rest behind the others: those that had their turn last.</summary>
    /// <param name="before">All turns so far, the last one first.</param>
    public static IEnumerable<string> Shuffled(IReadOnlyCollection<string> ids, string seed, IEnumerable<string> before)
    {
        var resting = before.Intersect(ids).Take(ids.Count / 2).ToHashSet();
        return Shuffled(ids, seed).OrderBy(resting.Contains);
    }
}
