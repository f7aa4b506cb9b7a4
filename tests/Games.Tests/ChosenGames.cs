namespace Brelvox.Tests;

/// <summary>Which games the tests that serve all games take in this process. Unless ./test says otherwise, all.</summary>
internal static class ChosenGames
{
    /// <summary>BREL_GAMES names some ("rivermaze piping"); BREL_SHARE ("0/4" to "3/4") deals all out to several processes.</summary>
    public static TheoryData<string> Among(IEnumerable<string> all)
    {
        if (Environment.GetEnvironmentVariable("BREL_GAMES") is { Length: > 0 } named)
            // A theory needs a game: where none of these belongs, the first that does stands in.
            return [.. all.Intersect(named.Split(' ')).DefaultIfEmpty(all.First())];
        if (Environment.GetEnvironmentVariable("BREL_SHARE")?.Split('/') is [var mine, var shares])
            return [.. all.Where((_, i) => i % int.Parse(shares) == int.Parse(mine))];
        return [.. all];
    }
}
